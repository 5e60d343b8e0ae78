/*
 * Says for each modal key which component is shown, at what size and with which inputs. Building
 * the table loads none of the components: each row's `load` wraps a dynamic `import`, which runs
 * when an outlet calls it. Rows are made by `dialog`, which knows the component's type while it
 * checks the inputs and then gives out a plain `Dialog`, so that rows of different components fit
 * in one array.
 */
import type { OutputRef, Type } from '@angular/core';
import { toNumberOrNull } from '@app/core/utils/numbers';
import type { InputsOf } from '@app/vehicle/frame/section';
import type { BookToPrint } from '@app/vehicle/printing/guidebooks/print-guidebooks-setup.component';
import type { BrontideModal, BrontideModalKey } from '@app/vehicle/record/store/modals.service';

/**
 * The name becomes the CSS class of the `dialog-outlet` element, so a size that is added or
 * renamed here needs the same change in the styles.
 */
export type DialogSize =
  'small' | 'small-short' | 'small-tall' | 'large' | 'large-wide' | 'logistics';

/**
 * Goes by the names of the component's inputs. The table is built once, before any dialog is
 * opened, so it holds functions and not values; the outlet calls them with the entry it has at
 * that moment.
 */
type Inputs = Record<string, (entry: BrontideModal) => unknown>;

/**
 * A row whose component type has been widened to `unknown`. That `inputs` fits what `load` brings
 * is checked only where a row is made through `dialog`; an object written out by hand, as in the
 * outlet's spec, passes without that check.
 */
export interface Dialog {
  key: BrontideModalKey;
  size: DialogSize;
  inputs: Inputs;
  load: () => Promise<Type<unknown>>;
}

/** One line of the table. The compiler compares `inputs` with what the component declares. */
const dialog = <Component extends { onClose: OutputRef<void> }>(
  key: BrontideModalKey,
  size: DialogSize,
  load: () => Promise<Type<Component>>,
  inputs: InputsOf<Component, BrontideModal>,
): Dialog => ({ key, size, load, inputs });

/**
 * Carfax, Autocheck and Corvask reports share one component and differ in key and title. The
 * `html` is read from the entry, so it follows the state, whereas the title is fixed by the row:
 * for `report('carfaxModal', 'carfaxReport')` the reader ignores the entry and returns
 * 'carfaxReport' each time.
 */
const report = (key: BrontideModalKey, title: string): Dialog =>
  dialog(
    key,
    'large',
    () =>
      import('@app/vehicle/history/dialogs/report-modal.component').then(
        (file) => file.ReportModalComponent,
      ),
    { html: (entry) => entry.html, title: () => title },
  );

/** The dialogs of an appraisal's pages. A later one lies over those before it. */
export const dialogs: readonly Dialog[] = [
  dialog(
    'recalls',
    'large',
    () =>
      import('./vehicle-recall-modal.component').then((file) => file.VehicleRecallModalComponent),
    {},
  ),
  dialog(
    'notes',
    'small',
    () =>
      import('./appraisal-notes-modal.component').then((file) => file.AppraisalNotesModalComponent),
    {},
  ),
  dialog(
    'customerInfo',
    'small-tall',
    () =>
      import('@app/people/customers/panel/customer-info-modal.component').then(
        (file) => file.CustomerInfoModalComponent,
      ),
    {},
  ),
  report('carfaxModal', 'carfaxReport'),
  report('autocheckModal', 'autocheckReport'),
  dialog(
    'monroneyModal',
    'large-wide',
    () =>
      import('@app/vehicle/history/sticker/monroney-modal.component').then(
        (file) => file.MonroneyModalComponent,
      ),
    {
      url: ({ url }) => url,
      // Null and undefined are levelled here, so the component has a single form of "no file type"
      // to deal with.
      fileType: ({ fileType }) => fileType ?? '',
      // Only a stored `false` turns this off. Without `data`, or with `data` that lacks the key,
      // the comparison is `undefined !== false` and gives true.
      isMonroney: ({ data }) => data?.['isMonroney'] !== false,
    },
  ),
  report('corvaskModal', 'corvaskTitle'),
  dialog(
    'corvaskSetupInfoModal',
    'small-short',
    () =>
      import('@app/vehicle/history/dialogs/corvask-setup-info-modal.component').then(
        (file) => file.CorvaskSetupInfoModalComponent,
      ),
    {},
  ),
  dialog(
    'salesperonPicker',
    'small',
    () =>
      import('./salesperson-picker-modal.component').then(
        (file) => file.SalespersonPickerModalComponent,
      ),
    {},
  ),
  dialog(
    'logistics',
    'logistics',
    () => import('./logistics-modal.component').then((file) => file.LogisticsModalComponent),
    {},
  ),
  dialog(
    'hvmsReport',
    'large',
    () =>
      import('./appraisal-hvms-report-modal.component').then(
        (file) => file.AppraisalHvmsReportModalComponent,
      ),
    {},
  ),
  dialog(
    'shareCr',
    'small',
    () =>
      import('@app/appraisal/condition-report/share/share-cr-modal.component').then(
        (file) => file.ShareCrModalComponent,
      ),
    { selectedTabIndex: ({ data }) => toNumberOrNull(data?.['selectedTabIndex']) },
  ),
  dialog(
    'feedback',
    'small',
    () =>
      import('./appraisal-feedback-modal.component').then(
        (file) => file.AppraisalFeedbackModalComponent,
      ),
    {},
  ),
  dialog(
    'mvdaDisclosures',
    'large',
    () =>
      import('@app/vehicle/condition/provincial/mvda-disclosures-modal.component').then(
        (file) => file.MvdaDisclosuresModalComponent,
      ),
    {},
  ),
  dialog(
    'carfaxCaConfig',
    'large',
    () =>
      import('@app/vehicle/history/dialogs/carfax-ca-config-modal.component').then(
        (file) => file.CarfaxCaConfigModalComponent,
      ),
    {},
  ),
  dialog(
    'printGuidebooks',
    'small',
    () =>
      import('@app/vehicle/printing/guidebooks/print-guidebooks-modal.component').then(
        (file) => file.PrintGuidebooksModalComponent,
      ),
    { data: ({ data }) => data as BookToPrint | undefined },
  ),
  dialog(
    'auctionCrModal',
    'large',
    () =>
      import('@app/trade/auctions/appraisal/auction-cr-modal.component').then(
        (file) => file.AuctionCrModalComponent,
      ),
    {},
  ),
  dialog(
    'relatedAppraisals',
    'large',
    () =>
      import('./related-appraisals-modal.component').then(
        (file) => file.RelatedAppraisalsModalComponent,
      ),
    {},
  ),
];
