/*
 * Answers with a boolean signal whether the open vehicle has a finding that calls for a
 * consultant. Two marks on the appraisal and two store streams are combined, and one of the four
 * is enough.
 */
import { type Signal, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { AppraisalPageState } from '@app/vehicle/frame/page-state';
import { DisclosuresStore } from '@app/vehicle/record/condition/disclosures.store';
import { ServiceStatusStateService } from '@app/vehicle/record/sections/service-status-state.service';

/**
 * Will `IneligibleOfferService` say that a consultant has to look first? It comes with the actions,
 * long after the page.
 */
export function awaitsNotice(): Signal<boolean> {
  const page = inject(AppraisalPageState);
  // Undefined until the stream first emits; the `!!` below reads that as no finding.
  const hasWorstItem = toSignal(inject(DisclosuresStore).hasAnyIneligibleAdjustments$);
  const hasFailedInspection = toSignal(
    inject(ServiceStatusStateService).hasIneligibleForOfferAdjustments$,
  );
  return computed(() => {
    const { hasManualDisclosureAdjustment, service_status } = page.appraisal() ?? {};
    // `Number` lets 1, '1' and true all count as marked, while a missing answer becomes NaN and
    // doesn't.
    const isMarked = [hasManualDisclosureAdjustment, service_status?.underWarranty].some(
      (answer) => Number(answer) === 1,
    );
    return (
      page.conditionMode().isDetail &&
      !page.mode().isTavren &&
      (isMarked || !!hasWorstItem() || !!hasFailedInspection())
    );
  });
}
