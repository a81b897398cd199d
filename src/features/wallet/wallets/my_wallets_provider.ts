import { Config } from '@/core/config/config';
import { anInt, asFlag, asText, type JsonMap } from '@/core/json';
import { locator } from '@/core/locator';
import { readEach } from '@/core/map_parsing';
import { type ActOutcome, act } from '@/core/orbel/act';
import { KeptAnswer } from '@/core/orbel/kept_answer';
import type { Orbel } from '@/core/orbel/orbel_hub';
import { OrbelSocket } from '@/core/orbel/orbel_socket';

export interface MyWalletsItemModel {
  id: number;
  /** The payment system in the partner's catalogue; 0 where it has none. */
  paymentId: number;
  /** What the player knows the account by: an e-mail address, the end of a card's number. */
  walletId: string;
}

/** Payment systems of partners whose back-end adds 9000 to the catalogue's numbers. */
const NUMBERED = [88, 101, 102, 103, 104, 106, 107, 109, 110, 111, 112, 16_112];
const BY_NUMBER = Object.fromEntries(NUMBERED.map((id) => [id, [9000 + id]]));

/** By partner: the catalogue's number of a payment system, and the back-end's numbers of the same. */
const PAYMENT_IDS: Readonly<Record<number, Readonly<Record<number, readonly number[]>>>> = {
  1: {
    1433: [67, 731, 732, 783, 784],
    47: [91, 97, 98, 99, 60],
    367: [92, 93],
    67: [88, 89],
    1468: [575, 1052],
    70: [68, 94, 1427, 1554, 1084, 1132],
    1026: [104, 105],
    68: [95, 96],
    366: [621, 1978],
    373: [184, 192, 236, 237],
  },
  4: BY_NUMBER,
  7: BY_NUMBER,
};

export function paymentIdOf(systemId: unknown, partnerId = Config.partnerId): number {
  const known = Object.entries(PAYMENT_IDS[partnerId] ?? {});
  const [paymentId = 0] = known.find(([, ids]) => ids.includes(Number(systemId))) ?? [];
  return Number(paymentId);
}

const readWallets = ({ details }: JsonMap): readonly MyWalletsItemModel[] =>
  readEach('saved wallets', details, ({ Id, PaymentSystemId, WalletId, IsDeleted }) => {
    const id = anInt(Id);
    if (id === undefined || asFlag(IsDeleted)) return null;
    return { id, paymentId: paymentIdOf(PaymentSystemId), walletId: asText(WalletId) };
  });

/** The accounts that the player has paid with. */
export class MyWalletsProvider extends KeptAnswer<readonly MyWalletsItemModel[]> {
  constructor(orbel: Orbel) {
    super(orbel, { command: 'get_payment_wallets', params: {}, rid: 'MY_WALLETS_GET_WALLETS' }, readWallets);
  }

  async deletePaymentWallet(id: number): Promise<ActOutcome> {
    const outcome = await act(
      this.orbel,
      { command: 'delete_player_payment_wallet', params: { id }, rid: 'DELETE_PLAYER_PAYMENT_WALLET' },
      { look: () => this.look((wallets) => !wallets.some((wallet) => wallet.id === id)), mayBeDone: true },
    );
    await this.load();
    return outcome;
  }
}

locator.register(MyWalletsProvider, () => new MyWalletsProvider(OrbelSocket), 'player');
