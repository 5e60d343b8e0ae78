import { parseDate } from '@app/core/utils/dates';

type Id = number | string;

/** A message as the offer service keeps it. */
export interface OfferMessageRecord {
  id: Id;
  message: string;
  created: string;
  modified: string;
  archived?: boolean;
}

export interface OfferMessage extends OfferMessageRecord {
  _ext: { isModified: boolean };
}

export const toOfferMessage = (record: OfferMessageRecord): OfferMessage => ({
  ...record,
  _ext: { isModified: secondOf(record.modified) !== secondOf(record.created) },
});

/** The service writes both times one after the other when a message is new. */
const secondOf = (time: string): number => Math.round((parseDate(time)?.getTime() ?? 0) / 1000);

export interface OfferMessageProps {
  code: string | null | undefined;
  dealerUuid: string | null | undefined;
  messageId?: Id | null;
  messageText?: string | null;
}
