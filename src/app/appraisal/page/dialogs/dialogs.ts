import type { Type } from '@angular/core';
import type { BrontideModalKey } from '@app/vehicle/record/store/modals.service';

export type DialogSize =
  'small' | 'small-short' | 'small-tall' | 'large' | 'large-wide' | 'logistics';

export interface Dialog {
  key: BrontideModalKey;
  size?: DialogSize;
  /**
   * Emits `onClose`. Gets those of `html`, `url`, `fileType`, `data` and what `data` holds that it
   * declares as inputs.
   */
  load: () => Promise<Type<unknown>>;
}

/** The dialogs of an appraisal's pages. A later one lies over those before it. */
export const dialogs: readonly Dialog[] = [
  {
    key: 'recalls',
    size: 'large',
    load: () =>
      import('./vehicle-recall-modal.component').then((file) => file.VehicleRecallModalComponent),
  },
  {
    key: 'notes',
    size: 'small',
    load: () =>
      import('./appraisal-notes-modal.component').then((file) => file.AppraisalNotesModalComponent),
  },
  {
    key: 'customerInfo',
    size: 'small-tall',
    load: () =>
      import('@app/people/customers/panel/customer-info-modal.component').then(
        (file) => file.CustomerInfoModalComponent,
      ),
  },
  {
    key: 'carfaxModal',
    size: 'large',
    load: () =>
      import('@app/vehicle/history/dialogs/carfax-modal.component').then(
        (file) => file.CarfaxModalComponent,
      ),
  },
  {
    key: 'autocheckModal',
    size: 'large',
    load: () =>
      import('@app/vehicle/history/dialogs/autocheck-modal.component').then(
        (file) => file.AutocheckModalComponent,
      ),
  },
  {
    key: 'monroneyModal',
    size: 'large-wide',
    load: () =>
      import('@app/vehicle/history/sticker/monroney-modal.component').then(
        (file) => file.MonroneyModalComponent,
      ),
  },
  {
    key: 'corvaskModal',
    size: 'large',
    load: () =>
      import('@app/vehicle/history/dialogs/corvask-modal.component').then(
        (file) => file.CorvaskModalComponent,
      ),
  },
  {
    key: 'corvaskSetupInfoModal',
    size: 'small-short',
    load: () =>
      import('@app/vehicle/history/dialogs/corvask-setup-info-modal.component').then(
        (file) => file.CorvaskSetupInfoModalComponent,
      ),
  },
  {
    key: 'salesperonPicker',
    size: 'small',
    load: () =>
      import('./salesperson-picker-modal.component').then(
        (file) => file.SalespersonPickerModalComponent,
      ),
  },
  {
    key: 'logistics',
    size: 'logistics',
    load: () => import('./logistics-modal.component').then((file) => file.LogisticsModalComponent),
  },
  {
    key: 'hvmsReport',
    size: 'large',
    load: () =>
      import('./appraisal-hvms-report-modal.component').then(
        (file) => file.AppraisalHvmsReportModalComponent,
      ),
  },
  {
    key: 'shareCr',
    size: 'small',
    load: () =>
      import('@app/appraisal/condition-report/share/share-cr-modal.component').then(
        (file) => file.ShareCrModalComponent,
      ),
  },
  {
    key: 'feedback',
    size: 'small',
    load: () =>
      import('./appraisal-feedback-modal.component').then(
        (file) => file.AppraisalFeedbackModalComponent,
      ),
  },
  {
    key: 'mvdaDisclosures',
    size: 'large',
    load: () =>
      import('@app/vehicle/condition/provincial/mvda-disclosures-modal.component').then(
        (file) => file.MvdaDisclosuresModalComponent,
      ),
  },
  {
    key: 'carfaxCaConfig',
    size: 'large',
    load: () =>
      import('@app/vehicle/history/dialogs/carfax-ca-config-modal.component').then(
        (file) => file.CarfaxCaConfigModalComponent,
      ),
  },
  {
    key: 'printGuidebooks',
    size: 'small',
    load: () =>
      import('@app/vehicle/printing/guidebooks/print-guidebooks-modal.component').then(
        (file) => file.PrintGuidebooksModalComponent,
      ),
  },
  {
    key: 'auctionCrModal',
    size: 'large',
    load: () =>
      import('@app/trade/auctions/appraisal/auction-cr-modal.component').then(
        (file) => file.AuctionCrModalComponent,
      ),
  },
  {
    key: 'relatedAppraisals',
    size: 'large',
    load: () =>
      import('./related-appraisals-modal.component').then(
        (file) => file.RelatedAppraisalsModalComponent,
      ),
  },
];
