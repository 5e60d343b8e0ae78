/** Finished texts of the two steps and of the e-mail to the customer. */
export interface IncreaseOfferTexts {
  offer: string;
  expiredMessage: string;
  updatedOffer: string;
  agreement: string;
  emailToDisplay: string;
  emailAddressDisplay: string;
  emailMessagePlaceholder: string;
  staticMessageOne: string;
  inspectionMessageOne: string;
  ymmt: string;
  inspectionMessageTwo: string;
}

export interface IncreaseOfferState {
  /** Dollars on top of the target trade; null for what is no number. */
  amount: number | null;
  numDays: number | null;
  agreeToTerms: boolean;
  pricingFormValid: boolean;
  updatedOffer: number;
  expirationDateMmDdYy: string;
  emailSubject: string;
  emailMessage: string;
  text: IncreaseOfferTexts;
}

export const createIncreaseOfferState = (): IncreaseOfferState => ({
  amount: 0,
  numDays: 3,
  agreeToTerms: false,
  pricingFormValid: false,
  updatedOffer: 0,
  expirationDateMmDdYy: '',
  emailSubject: '',
  emailMessage: '',
  text: {
    offer: '',
    expiredMessage: '',
    updatedOffer: '',
    agreement: '',
    emailToDisplay: '',
    emailAddressDisplay: '',
    emailMessagePlaceholder: '',
    staticMessageOne: '',
    inspectionMessageOne: '',
    ymmt: '',
    inspectionMessageTwo: '',
  },
});
