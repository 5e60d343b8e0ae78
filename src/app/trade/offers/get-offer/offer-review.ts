/*
 * Gathers facts about the user, the mode and the open appraisal into one signal, and turns a
 * snapshot of them into a translatable text or null. The signal only reads state held elsewhere.
 * The notice is a pure function, so whoever reads the signal passes its value on together with the
 * branding.
 */
import { type Signal, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import type { DealerBranding } from '@app/core/common/branding';
import type { Translatable } from '@app/core/common/translatable';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { isEqualDeep } from '@app/core/utils/records';
import { DisclosuresStore } from '@app/vehicle/record/condition/disclosures.store';
import {
  type ReviewReasons,
  getIneligibleOfferTranslation,
} from '@app/vehicle/record/model/rules/messages';
import { ServiceStatusStateService } from '@app/vehicle/record/sections/service-status-state.service';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';

export interface IneligibleOfferProps extends ReviewReasons {
  isTavrenUser: boolean;
  isDetailedMode: boolean;
  hasId: boolean;
}

/** What decides whether a consultant has to look at the open vehicle before there is an offer. */
export function injectReviewProps(): Signal<IneligibleOfferProps> {
  // Every inject call runs before the signal is returned, so this function has to be called in an
  // injection context, such as a field initializer.
  const disclosures = inject(DisclosuresStore);
  const vexaService = inject(VexaService);
  const appraisal = inject(AppraisalStore).selectSignal((state) => state.appraisal);
  const isDetailedMode = disclosures.selectSignal(({ mode }) => mode.isDetail);
  // Undefined until the stream first emits, which the double negation below turns into false.
  const hasWorstItem = toSignal(disclosures.hasAnyIneligibleAdjustments$);
  const hasFailedInspection = toSignal(
    inject(ServiceStatusStateService).hasIneligibleForOfferAdjustments$,
  );
  // Each run builds a new object. The deep comparison keeps the old one when no field differs, so
  // dependents don't run again for nothing.
  return computed(
    () => {
      // Without an open appraisal the empty object yields an undefined id and flags of NaN, so
      // hasId and both flags come out false.
      const { id, hasManualDisclosureAdjustment, service_status } = appraisal() ?? {};
      return {
        isTavrenUser: !!vexaService.currentUser() && vexaService.isTavrenUser,
        isDetailedMode: isDetailedMode(),
        hasId: id != null,
        hasManualDisclosureAdjustment: Number(hasManualDisclosureAdjustment) === 1,
        isUnderWarranty: Number(service_status?.underWarranty) === 1,
        hasIneligibleAdjustments: !!hasWorstItem() || !!hasFailedInspection(),
      };
    },
    { equal: isEqualDeep },
  );
}

/** What its page says of it. */
export const reviewNotice = (
  props: IneligibleOfferProps,
  branding: DealerBranding | null | undefined,
): Translatable | null =>
  !props.isTavrenUser && props.isDetailedMode && props.hasId
    ? getIneligibleOfferTranslation(props, branding)
    : null;
