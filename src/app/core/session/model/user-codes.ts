export const ValuationMode = { Both: 0, Dealer: 1, Consumer: 2 } as const;
export type ValuationMode = (typeof ValuationMode)[keyof typeof ValuationMode];

export const EmailFrequency = { None: null, Daily: 1, Weekly: 7 } as const;
export type EmailFrequency = (typeof EmailFrequency)[keyof typeof EmailFrequency];

export const LanguageId = { ENGLISH: 0, FRENCH: 1, ENGLISH_CANADIAN: 3 } as const;
export type LanguageId = (typeof LanguageId)[keyof typeof LanguageId];

export const LanguageCode = { ENGLISH: 'en', FRENCH: 'fr', ENGLISH_CANADIAN: 'en_ca' } as const;
export type LanguageCode = (typeof LanguageCode)[keyof typeof LanguageCode];

export const languageCodeById: Record<LanguageId, LanguageCode> = {
  [LanguageId.ENGLISH]: LanguageCode.ENGLISH,
  [LanguageId.ENGLISH_CANADIAN]: LanguageCode.ENGLISH_CANADIAN,
  [LanguageId.FRENCH]: LanguageCode.FRENCH,
};

export const languageChoices: { id: LanguageId; label: string }[] = [
  { id: LanguageId.ENGLISH, label: 'language.english' },
  { id: LanguageId.ENGLISH_CANADIAN, label: 'language.englishCanadian' },
  { id: LanguageId.FRENCH, label: 'language.french' },
];

export const JobTitle = {
  ACCOUNTS_PAYABLE: 10,
  SALES_PERSON: 12,
  BUYER: 15,
  CONTROLLER: 20,
  CORPORATE_CONTACT: 30,
  DEALER_PRINCIPAL: 40,
  DIRECTOR_BUSINESS_DEVELOPMENT: 50,
  FINANCE_MANAGER: 60,
  GENERAL_MANAGER: 70,
  GENERAL_SALES_MANAGER: 80,
  INTERNET_SALES_DIRECTOR: 90,
  INTERNET_SALES_MANAGER: 100,
  IT_ADMIN: 110,
  NEW_CAR_MANAGER: 120,
  OFFICE_MANAGER: 130,
  SALES_ASSOCIATE: 140,
  USED_CAR_MANAGER: 150,
  VPP_CONTACT: 160,
  SALES_MANAGER: 170,
  BDC_MANAGER: 180,
  BDC_REPRESENTATIVE: 190,
  DIGITAL_MARKETING_DIRECTOR: 200,
  OWNER: 210,
} as const;
export type JobTitle = (typeof JobTitle)[keyof typeof JobTitle];

const jobTitleLabels: Record<JobTitle, string> = {
  [JobTitle.ACCOUNTS_PAYABLE]: 'userAccountJobTitle.accountsPayable',
  [JobTitle.SALES_PERSON]: 'salesPerson',
  [JobTitle.BUYER]: 'userAccountJobTitle.buyer',
  [JobTitle.CONTROLLER]: 'userAccountJobTitle.controller',
  [JobTitle.CORPORATE_CONTACT]: 'userAccountJobTitle.corporateContact',
  [JobTitle.DEALER_PRINCIPAL]: 'userAccountJobTitle.dealerPrincipal',
  [JobTitle.DIRECTOR_BUSINESS_DEVELOPMENT]: 'userAccountJobTitle.directorBusinessDevelopment',
  [JobTitle.FINANCE_MANAGER]: 'userAccountJobTitle.financeManager',
  [JobTitle.GENERAL_MANAGER]: 'userAccountJobTitle.generalManager',
  [JobTitle.GENERAL_SALES_MANAGER]: 'userAccountJobTitle.generalSalesManager',
  [JobTitle.INTERNET_SALES_DIRECTOR]: 'userAccountJobTitle.internetSalesDirector',
  [JobTitle.INTERNET_SALES_MANAGER]: 'userAccountJobTitle.internetSalesManager',
  [JobTitle.IT_ADMIN]: 'userAccountJobTitle.itAdmin',
  [JobTitle.NEW_CAR_MANAGER]: 'userAccountJobTitle.newCarManager',
  [JobTitle.OFFICE_MANAGER]: 'userAccountJobTitle.officeManager',
  [JobTitle.SALES_ASSOCIATE]: 'userAccountJobTitle.salesAssociate',
  [JobTitle.USED_CAR_MANAGER]: 'userAccountJobTitle.usedCarManager',
  [JobTitle.VPP_CONTACT]: 'userAccountJobTitle.vppContact',
  [JobTitle.SALES_MANAGER]: 'userAccountJobTitle.salesManager',
  [JobTitle.BDC_MANAGER]: 'userAccountJobTitle.bdcManager',
  [JobTitle.BDC_REPRESENTATIVE]: 'userAccountJobTitle.bdcRepresentative',
  [JobTitle.DIGITAL_MARKETING_DIRECTOR]: 'userAccountJobTitle.digitalMarketingDirector',
  [JobTitle.OWNER]: 'userAccountJobTitle.owner',
};

export const jobTitleChoices: { id: JobTitle; label: string }[] = Object.values(JobTitle).map(
  (id) => ({ id, label: jobTitleLabels[id] }),
);

export function jobTitleLabel(id: number | null | undefined): string | null {
  return jobTitleLabels[id as JobTitle] ?? null;
}

/** The condition in which a guidebook value shows before the user picks one. */
export const DefaultGuidebookCondition = {
  'black-book-trade-in': 'Average',
  'black-book-wholesale': 'Average',
  'black-book-retail': 'Average',
  'black-book-equip-retail': '',
  'canadian-black-book-trade-in': 'Average',
  'canadian-black-book-wholesale': 'Average',
  'canadian-black-book-retail': 'Average',
  'canadian-black-book-equip-retail': '',
  'kbb-trade-in': 'Good',
  'kbb-auction': 'Good',
  'kbb-retail': 'Typical Listing Price',
  mmr: '',
  'nada-trade-in': 'Average',
  'nada-auction': 'Average',
  'nada-loan': '',
  'nada-retail': '',
} as const;
export type DefaultGuidebookCondition = keyof typeof DefaultGuidebookCondition;

export const DomainIdentifier = { Tavren: 'Tavren' } as const;
export type DomainIdentifier = (typeof DomainIdentifier)[keyof typeof DomainIdentifier];
