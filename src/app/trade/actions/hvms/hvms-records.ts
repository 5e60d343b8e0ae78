/** One trim of a vehicle, as HVMS knows it. */
export interface HvmsTrim {
  ChromeStyleID: number | string;
  VINStyleName: string;
  VINDivisionName: string;
  VINModelName: string;
  Year: number | string;
}

export interface HvmsDealer {
  dealerId: number | string;
  dealerName: string;
}

export interface HvmsChoice {
  label: string;
  value: string;
  description: null;
}

export interface SendToHvmsProps {
  trim: HvmsTrim | null;
  grade: number | null;
  marketValue: number | null;
  purchasePrice: number | null;
  dealership: HvmsDealer | null;
  odometer: number | null;
}

export interface HvmsPush {
  crLink: string;
  chromeStyleId: HvmsTrim['ChromeStyleID'];
  extColor: string | null | undefined;
  grade: number;
  intColor: string | null | undefined;
  marketPrice: number | null;
  optionsList: { standardOptions: string[]; valueAddedOptions: string[] };
  purchasePrice: number | null;
  sellerId: HvmsDealer['dealerId'] | undefined;
  vinMake: string;
  /** The receiver spells it so. */
  vinModal: string;
  vinStyle: string;
  vinYear: HvmsTrim['Year'];
}

/** A new dealer, as the form gives it and the back end takes it. */
export interface HvmsDealerForm {
  address1: string | null;
  address2: string | null;
  city: string | null;
  countryCode: string | null;
  email: string | null;
  name: string | null;
  notes: string | null;
  phone: string | null;
  mobilePhone: string | null;
  postalCode: string | number | null;
  stateProvince: string | null;
  type: string | null;
}
