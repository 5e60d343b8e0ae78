/** The tabs of the customer's dialog. */
export const CustomerInfoTab = {
  CUSTOMER_DETAILS: 'CUSTOMER_DETAILS',
  CUSTOMER_QA: 'CUSTOMER Q&A',
  DEALER_USE: 'DEALER USE',
} as const;
/**
 * A union of the values, such as 'CUSTOMER Q&A', not of the keys. It shares the constant's name,
 * so one import brings both.
 */
export type CustomerInfoTab = (typeof CustomerInfoTab)[keyof typeof CustomerInfoTab];

export const customerInfoTabs = [
  { id: CustomerInfoTab.CUSTOMER_DETAILS, label: 'customerInfo.tabs.customerDetails' },
  { id: CustomerInfoTab.CUSTOMER_QA, label: 'customerInfo.tabs.customerQa' },
  { id: CustomerInfoTab.DEALER_USE, label: 'customerInfo.tabs.dealerUse' },
];
