/*
 * Turns a raw manual bid into the record that a list shows: the raw fields stay as they are, and
 * the texts made from them go under `_ext`.
 */
import { Translatable } from '@app/core/common/translatable';
import { dateTimeDisplay } from '@app/core/utils/dates';
import { dollarDisplay } from '@app/core/utils/numbers';
import type { RawManualBid } from '../api/replies';
import { manualBidStateLabel } from './offer-state-labels';
import { expiryOf, vehicleDisplay } from './vehicle-display';

/** A bid that the dealership placed by hand. */
export type MaManualBidRecord = ReturnType<typeof MaManualBidRecord.fromRaw>;

/**
 * The record type is inferred from `fromRaw`, so a change to `_ext` changes the type for all its
 * users.
 */
export const MaManualBidRecord = {
  fromRaw(raw: RawManualBid, isCanadaUser: boolean) {
    // Formatted once for two uses: bare, and as the value inside the translatable text.
    const price = dollarDisplay(raw.offer_price);
    return {
      ...raw,
      _ext: {
        ...vehicleDisplay(raw, isCanadaUser),
        priceDisplay: price,
        offerPriceDisplay: new Translatable('marketplaceAutomationList.bidValue', { value: price }),
        offerStatusDisplay: manualBidStateLabel(raw.state),
        offerDateTimeDisplay: dateTimeDisplay(raw.offer_time),
        expires: expiryOf(raw.seconds_remaining),
      },
    };
  },
};
