/** Conversations as the Vexa back end sends them. */

export interface VexaMember {
  identity: string;
  friendly_name: string | null;
  title?: string | null;
  email?: string | null;
  avatar?: string | null;
}

export interface VexaMessage {
  sid: string;
  message_index: number;
  message_body: string | null;
  message_date: string | null;
  message_from: VexaMember | null;
  /**
   * Like the two fields below, this may come as a number or as text, so it needs converting before
   * arithmetic.
   */
  adjustment?: number | string | null;
  note_id?: number | string | null;
  offer_value?: number | string | null;
}

export interface VexaChannel {
  sid: string;
  unique_name: string;
  members?: VexaMember[] | null;
  /** All messages, the oldest first. */
  active_messages?: VexaMessage[] | null;
  latest_message?: VexaMessage | null;
  thumbnail?: string | null;
  vin?: string | null;
  year?: number | string | null;
  make?: string | null;
  model?: string | null;
  style?: string | null;
  /**
   * Ids come as numbers or as text: 12 and '12' can mean the same record, and a strict comparison
   * would miss that.
   */
  tolvan_id?: number | string | null;
  marketplace_id?: number | string | null;
  quillon_id?: number | string | null;
  offer_code?: string | null;
  chat_type?: string | null;
  is_archived_for_current_user?: boolean;
  last_consumed_message_for_current_user?: number | null;
  updated_date?: string | null;
  appraisal_has_transportation_pickup?: boolean | null;
}

/** A text that is no date counts as none. */
export function toDate(text: string | null | undefined): Date | null {
  // Missing text is sorted out first, since `new Date(null)` would give the start of 1970 instead
  // of no date.
  const date = text ? new Date(text) : null;
  // Text that cannot be parsed makes a Date whose time is NaN, which would otherwise pass as a
  // real object.
  return date && !Number.isNaN(date.getTime()) ? date : null;
}
