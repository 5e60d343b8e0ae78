export const StickerAvailability = { Unavailable: 0, Free: 1, Paid: 2 } as const;
export type StickerAvailability = (typeof StickerAvailability)[keyof typeof StickerAvailability];

/** What can be had of a vehicle's window sticker. */
export interface StickerLookup {
  /** The back end refused. */
  error: boolean;
  isAvailable: boolean;
  availability: StickerAvailability;
  /** It comes through the user's account at the sticker provider, not from the car maker. */
  isMonroney: boolean;
  /** The document to show. */
  url: string | null;
  /** The maker's own address of it. */
  directUrl?: string;
}
