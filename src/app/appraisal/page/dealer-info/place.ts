import { environment } from '@app/core/platform/environment';
import { joinNonEmpty } from '@app/core/utils/texts';
import type { Appraisal, AppraisalAuction } from '@app/vehicle/record/model/appraisal';

export interface Place {
  text: string;
  /** The map at the exact position. */
  mapUrl: string | null;
}

/** Where the vehicle was appraised. */
export function placeOfAppraisal({ location }: Appraisal): Place | null {
  if (!location) return null;
  const { city, state, lat, lon } = location;
  return {
    text: joinNonEmpty([city, state], ', '),
    mapUrl: lat && lon ? `${environment.geocoding.baseUrl}/maps?q=${lat},${lon}` : null,
  };
}

export function addressOfAuction(auction: AppraisalAuction): string {
  const { address, city, state, postal_code } = auction;
  return joinNonEmpty([joinNonEmpty([address, city], ' '), state, postal_code], ', ');
}

/** Up to one digit more than `width`: 7 becomes "007". */
export const zeroPaddedNumber = (value: unknown, width = 2): string =>
  String(value ?? '').padStart(width + 1, '0');
