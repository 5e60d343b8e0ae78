/*
 * Seeds a short exchange of messages from one dealership about one offer, covering a plain, an
 * edited and an archived message.
 */
import { hoursFromNow } from '../core/dates.ts';
import { collection } from '../core/world.ts';

/** What a dealership has written to a customer about an offer. */
export interface StoredOfferMessage {
  id: number;
  /** The code of the offer. */
  code: string;
  /** The dealership's uuid. */
  dealer: string;
  message: string;
  created: string;
  modified: string;
  archived: boolean;
}

/**
 * Must equal the uuid of the dealership that owns the offer, or the messages won't match it.
 */
const CEDAR_LEASING = 'd0000000-0000-4000-8000-000000000107';

export const offerMessages = collection<StoredOfferMessage>('offer-messages', () => {
  // Without a fourth argument the message counts as unedited, with both times the same hours ago.
  // Message 2 was written 46 hours ago and changed an hour later.
  const written = (id: number, hoursAgo: number, message: string, editedHoursAgo = hoursAgo) => ({
    id,
    code: 'C771205',
    dealer: CEDAR_LEASING,
    message,
    created: hoursFromNow(-hoursAgo).toISOString(),
    modified: hoursFromNow(-editedHoursAgo).toISOString(),
    archived: false,
  });
  return [
    written(1, 50, 'Thank you for your offer. We will look at it today.'),
    written(2, 46, 'Could you send us a photo of the odometer, with the engine running?', 45),
    { ...written(3, 30, 'Please ignore this message.'), archived: true },
    written(4, 20, 'We still need to see the tires. Two photos are enough.'),
  ];
});
