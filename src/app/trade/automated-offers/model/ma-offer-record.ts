/*
 * Turns a raw offer into a list record, keeping the raw fields for logic and adding display texts
 * under `_ext`. The texts are made once, in `fromRaw`, and don't follow later changes to the raw
 * fields.
 */
import { Translatable } from '@app/core/common/translatable';
import { dateTimeDisplay } from '@app/core/utils/dates';
import { dollarDisplay, percentDisplay } from '@app/core/utils/numbers';
import type { RawOffer } from '../api/replies';
import { sellingOfferStateLabel } from './offer-state-labels';
import { expiryOf, vehicleDisplay } from './vehicle-display';

/** A row of the selling or the buying list. */
export type MaOfferRecord = ReturnType<typeof MaOfferRecord.fromRaw>;

export const MaOfferRecord = {
  // Serves both lists: without a third argument the states get the selling labels, so a caller
  // that needs other wording must pass its own label function.
  fromRaw: (raw: RawOffer, isCanadaUser: boolean, stateLabel = sellingOfferStateLabel) => ({
    ...raw,
    _ext: {
      ...vehicleDisplay(raw, isCanadaUser),
      retailPriceDisplay: dollarDisplay(raw.retail_price),
      offerPriceDisplay: dollarDisplay(raw.offer_price),
      costDisplay: dollarDisplay(raw.cost),
      profitDisplay: dollarDisplay(raw.profit),
      labelledOfferValue: new Translatable('marketplaceAutomationList.offerValue', {
        value: dollarDisplay(raw.offer_price),
      }),
      offerStatusDisplay: stateLabel(raw.state),
      offerPercentageDisplay: percentDisplay(raw.offer_percentage),
      offerDateTimeDisplay: dateTimeDisplay(raw.offer_time),
      expires: expiryOf(raw.seconds_remaining),
    },
  }),
};
