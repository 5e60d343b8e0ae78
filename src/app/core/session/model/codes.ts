import { joinNonEmpty } from '@app/core/utils/texts';

// The local back ends load `user-codes.ts` as it stands, so that file imports nothing.
export * from './user-codes';
export { Country } from '@app/core/common/country';
export {
  MarketplaceAccess,
  MarketplaceAutomationAccess,
} from '@app/core/common/marketplace-access';

export interface ContactAddress {
  contact_address?: string | null;
  contact_city?: string | null;
  contact_province?: string | null;
  contact_postal?: string | null;
}

export function toAddressDisplay(record: ContactAddress, separator = ' '): string {
  return joinNonEmpty(
    [record.contact_address, record.contact_city, record.contact_province, record.contact_postal],
    separator,
  );
}
