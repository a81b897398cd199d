import { asId, asMap } from '@/core/json';
import { tr } from '@/core/language/tr';
import { locator } from '@/core/locator';
import { ChangeNotifier } from '@/core/notifier';
import { act } from '@/core/orbel/act';
import { Busy } from '@/core/orbel/busy';
import { sessionWithin } from '@/core/orbel/new_session';
import type { Orbel } from '@/core/orbel/orbel_hub';
import { askOrbel } from '@/core/orbel/orbel_request';
import { OrbelSocket } from '@/core/orbel/orbel_socket';
import type { OrbelRequest } from '@/core/orbel/queries';
import type { Bets } from '../domain/bets_list';
import { bookBets, getBookingById, getBookingEvents } from './booking_requests';
import {
  type BookingEvent,
  type BookingResponseModel,
  readBooking,
  readBookingEvents,
} from './booking_response';

export interface LoadedBooking {
  booking: BookingResponseModel;
  events: readonly BookingEvent[];
}

/** The back-end's code for any document that it doesn't find. Its text speaks of payments. */
const NOT_FOUND = '2016';

/** How long a lost connection is waited for. */
const SESSION_MS = 15_000;

/** What went wrong, in words. */
export class BookingError extends Error {}

/** Turns bets into a number that others can look up, and back. */
export class BookingProvider extends ChangeNotifier {
  private readonly busy = this.handOn(new Busy<'booking' | 'loading'>());

  constructor(private readonly orbel: Orbel = OrbelSocket) {
    super();
  }

  get isCreatingBooking(): boolean {
    return this.busy.has('booking');
  }

  get isLoadingBooking(): boolean {
    return this.busy.has('loading');
  }

  /** Null while other bets are being booked. */
  bookBet = (bets: Bets): Promise<string | null> =>
    this.busy.run('booking', async () => {
      const outcome = await act(this.orbel, bookBets(bets));
      if (outcome.is === 'refused') throw new BookingError(outcome.text);
      if (outcome.is === 'notSent') throw new BookingError(tr('ACTION.NOT_SENT'));
      // Where nobody knows, it harms nobody to book the same bets again under another number.
      const text = outcome.is === 'done' && asId(asMap(outcome.data.details).Id);
      if (!text) throw new BookingError(tr('BOOKING.ERROR.NO_ID'));
      return text;
    });

  /** Null while another booking is looked up. */
  getBookBetById = (id: string): Promise<LoadedBooking | null> =>
    this.busy.run('loading', async () => {
      const booking = readBooking(await this.ask(getBookingById(id)));
      if (!booking) throw new BookingError(tr('BOOKING.ERROR.INCOMPLETE'));
      return { booking, events: readBookingEvents(booking, await this.ask(getBookingEvents(booking))) };
    });

  private async ask(request: OrbelRequest) {
    const first = await askOrbel(this.orbel, request);
    // The answer got lost with the connection. A player who came by a link has no other way to ask again.
    const isLost = first.madeUp && (await sessionWithin(this.orbel, SESSION_MS));
    const { error, errorCode, errorText, data } = isLost ? await askOrbel(this.orbel, request) : first;
    if (errorCode === NOT_FOUND) throw new BookingError(tr('BOOKING.ERROR.UNKNOWN_CODE'));
    if (error) throw new BookingError(errorText);
    return data;
  }
}

locator.register(BookingProvider, () => new BookingProvider(), 'player');
