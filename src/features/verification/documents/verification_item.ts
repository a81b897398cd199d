import type { IconName } from '@/components/icons/icon';
import { anInt, asText, isMap, type JsonMap } from '@/core/json';
import { readEach } from '@/core/map_parsing';
import { TimeSystem } from '@/core/time/time_system';
import { asWords } from '@/core/words';

const TYPES = 'VERIFICATION.VERIFICATION_FILE_TYPE';

/** The keys of the types of documents, by the back-end's numbers. */
const documentTypes: Readonly<Record<number, string>> = Object.fromEntries(
  [
    ...['BANK_SLIP', 'DOCUMENT', 'PASSPORT', 'DRIVE_LICENSE', 'IBAN', 'SOCIAL_CARD_ID', 'OTHER'],
    ...['CLIENT_REQUEST', 'TRADER_REPORT', 'SFM_REQUEST', 'RISK_MANAGEMENT_REPORT', 'REGISTRATION_CARD'],
    ...['UTILITY_BILL', 'PROOF_OF_PAYMENT_METHOD', 'SELFIE', 'VIDEO'],
  ].map((name, index) => [index + 1, `${TYPES}.${name}`]),
);

interface VerificationItemStatus {
  /** The key of a text. */
  text: string;
  /** Null for a new document, which has a dot instead. */
  icon: IconName | null;
  color: 'fresh' | 'success' | 'danger' | 'warning';
}

const status = (
  name: string,
  icon: IconName | null,
  color: VerificationItemStatus['color'],
): VerificationItemStatus => ({ text: `VERIFICATION.VERIFICATION_STATUS.${name}`, icon, color });

/** What has become of a document, by the back-end's number. */
const statuses: Readonly<Record<number, VerificationItemStatus>> = {
  0: status('NEW', null, 'fresh'),
  1: status('VERIFIED', 'success', 'success'),
  2: status('REJECTED', 'rejected', 'danger'),
  3: status('IN_PROGRESS', 'inProgress', 'warning'),
};

/** A document that the player has sent. */
export interface VerificationItemModel {
  id: number | undefined;
  name: string;
  /** The key of a text. */
  typeName: string;
  createdDate: Date | null;
  status: VerificationItemStatus | undefined;
}

function readDate(text: string): Date | null {
  try {
    return TimeSystem.parseUtc(text);
  } catch {
    return null;
  }
}

function readVerificationItem(map: JsonMap): VerificationItemModel {
  return {
    id: anInt(map.Id),
    name: asWords(map.Name),
    typeName: documentTypes[Number(map.TypeId)] ?? `${TYPES}.OTHER`,
    createdDate: readDate(asText(map.CreatedDate)),
    status: statuses[Number(map.Status ?? -1)],
  };
}

/** The newest first, and those without a date at the end. */
export const sortList = (items: readonly VerificationItemModel[]): readonly VerificationItemModel[] =>
  [...items].sort((a, b) => (b.createdDate?.getTime() ?? 0) - (a.createdDate?.getTime() ?? 0));

/** A single document comes without a list around it. */
export const convertVerifications = (data: unknown): readonly VerificationItemModel[] =>
  readEach('documents', isMap(data) ? [data] : data, readVerificationItem);
