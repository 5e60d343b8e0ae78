/**
 * Shapes the consumer fields that the photo request form edits; create fills whatever is left out
 * with null.
 */
export interface ConsumerPhotoRequestForm {
  firstName: string | null;
  lastName: string | null;
  phone: string | null;
}

export const ConsumerPhotoRequestForm = {
  create: (partial: Partial<ConsumerPhotoRequestForm> = {}): ConsumerPhotoRequestForm => ({
    firstName: null,
    lastName: null,
    phone: null,
    ...partial,
  }),
};
