/*
 * Works out what an appraisal still lacks before an action may run, and words it for display. Each
 * small check looks at the appraisal and returns either a text for what is missing or false. A
 * table gives some actions a heading and a list of such checks, and findMissingItems runs that
 * list and returns heading and errors together. An action outside the table, or a call without an
 * appraisal, gets no errors and so counts as complete here.
 */
import { DealerBranding } from '@app/core/common/branding';
import { Translatable } from '@app/core/common/translatable';
import type { Appraisal } from '@app/vehicle/record/model/appraisal';
import { getConsumerOfferTranslationKey } from '@app/vehicle/record/model/branding';
import { ConditionDisclosuresMode } from '@app/vehicle/record/model/codes';
import { isArchived } from '@app/vehicle/record/model/rules/kind';
import { CtaActionValue } from './cta-action-value';
import { isTaken } from './page-actions';

/** What an action still lacks, under its heading. Without errors it may run. */
export interface MissingItems {
  label: Translatable | null;
  errors: Translatable[];
}

/**
 * False stands for "nothing missing", and findMissingItems drops exactly that value from its
 * results.
 */
type Check = (appraisal: Appraisal) => Translatable | false;

/** What buyers and consultants need to see of a vehicle. */
export const REQUIRED_PHOTOS = 11;

const item = (name: string): Translatable => new Translatable(`cta.requiredItems.${name}`);

const vin: Check = (appraisal) => !appraisal.vin && item('vin');
/**
 * A reading of 0 counts as missing, just like null.
 */
const odometer: Check = (appraisal) => !appraisal.odometer && item('odometer');
/**
 * One of the two names is enough. Names of blanks alone count as empty, hence the trim.
 */
const customerName: Check = ({ firstname, lastname }) =>
  !firstname?.trim() && !lastname?.trim() && item('customerName');
const customerContact: Check = ({ email, phone }) => !email && !phone && item('customerContact');
const detailedCondition: Check = ({ isDetailedCondition }) =>
  isDetailedCondition !== ConditionDisclosuresMode.DETAILED && item('detailedCondition');

const photos: Check = ({ vehicle_images: images }) => {
  // With 4 photos, 11 - 4 = 7 are missing, and the text asks for 7 more. Without any, the other
  // text asks for all 11. With 12 the result is -1, which passes.
  const missing = REQUIRED_PHOTOS - (images?.length ?? 0);
  if (missing <= 0) return false;
  const key = images?.length ? 'uploadMorePhotos' : 'uploadPhotos';
  return new Translatable(key, { count: missing });
};

const heading = 'cta.failedValidationLabel';
const forBuyers = [vin, odometer, detailedCondition, photos];

const checks: Partial<Record<CtaActionValue, { label: string; needs: readonly Check[] }>> = {
  [CtaActionValue.SendToCrm]: {
    label: `${heading}.pushToCrm`,
    needs: [customerName, customerContact],
  },
  [CtaActionValue.SendToHvms]: { label: `${heading}.sendToHvms`, needs: [vin, odometer] },
  [CtaActionValue.SendToSims]: { label: `${heading}.sendToSims`, needs: [vin, odometer] },
  [CtaActionValue.SendToVauto]: { label: `${heading}.sendToVAuto`, needs: [vin, odometer] },
  [CtaActionValue.GetOffer]: { label: `${heading}.getOffer`, needs: forBuyers },
  [CtaActionValue.ShareOnMarketplace]: {
    label: `${heading}.shareOnMarketplace.minShareRequirements`,
    needs: forBuyers,
  },
  [CtaActionValue.MarketplaceAutomationCompleteSale]: {
    label: 'ma.selling.error.minSellingRequirements',
    needs: forBuyers,
  },
};

export function findMissingItems(
  value: CtaActionValue,
  appraisal: Appraisal | null | undefined,
  branding?: DealerBranding | null,
): MissingItems {
  const check = checks[value];
  if (!check || !appraisal) return { label: null, errors: [] };

  const params = { offerTitle: new Translatable(getConsumerOfferTranslationKey(branding)) };
  // An accepted offer can't be cured by adding data, so this one reason replaces the whole list of
  // missing items.
  if (value === CtaActionValue.ShareOnMarketplace && isTaken(appraisal)) {
    const reason = new Translatable(`${heading}.shareOnMarketplace.acceptedOffer`, params);
    return { label: null, errors: [reason] };
  }
  // That edition appraises by estimates alone.
  const needs = check.needs.filter(
    (need) => need !== detailedCondition || branding !== DealerBranding.Tavren,
  );
  // Errors keep the order of the needs in the table.
  const errors = needs.map((need) => need(appraisal)).filter((missing) => missing !== false);
  // In the archive, nobody can add the rest.
  if (errors.length && isArchived(appraisal)) errors.unshift(item('unarchive'));
  // The heading comes back even when nothing is missing, so only the errors tell whether the
  // action may run.
  return { label: new Translatable(check.label, params), errors };
}
