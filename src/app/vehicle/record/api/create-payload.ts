/*
 * Turns an appraisal into the body of the request that creates it, by leaving out some fields and
 * resetting others.
 */
import { deepClone, omitKeys } from '@app/core/utils/records';
import type { Appraisal } from '../model/appraisal';

/** The back end fills these itself. */
const LEFT_OUT = [
  'appraisaldate',
  'archived',
  'contact_email',
  'contact_name',
  'contact_phone',
  'dealer',
  'dealer_address',
  'gid',
  'isStartedAppraisal',
  'report_id',
  'salesPersonImgUrl',
  'sales_person',
  'sales_person_name',
  'tradeDeskStatus',
  'updated',
  // These go with the first save, by `allFieldsOf`.
  'vehicle_images',
] as const;

export function adjustAppraisalPayloadForCreate(appraisal: Appraisal): Partial<Appraisal> {
  // The order matters: the values after the spread replace the copied ones. The deep clone keeps
  // the body from sharing nested objects with the appraisal on screen.
  return {
    ...omitKeys(deepClone(appraisal), LEFT_OUT),
    damagePanels: null,
    repairedPanels: null,
    hasAfterMarketAdj2: null,
    hasDisclosuresAdj2: null,
    hasLightsAdjustment2: null,
    hasMechanicalIssues2: null,
    kbbVehicleId: null,
    pricingType: null,
    originalOffer: appraisal.vehicleBasePrice,
  };
}
