import { TestBed } from '@angular/core/testing';
import { ConfirmService } from '@app/ui/dialogs/confirm.service';
import { NotificationService } from '@app/ui/notifications/notification.service';
import { DisclosuresStore } from '@app/vehicle/record/condition/disclosures.store';
import type { Appraisal } from '@app/vehicle/record/model/appraisal';
import type { VehicleValuation } from '@app/vehicle/record/model/vehicle';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import {
  appraisalOf,
  setUpAppraisal,
  vehicleOf,
} from '@app/vehicle/record/testing/appraisal-test-bed';
import { type Observable, of } from 'rxjs';

/**
 * Covers both shapes of an exterior fault: `dent` has finer entries under `desc`, while `rust` has
 * only its own amount. Deductions are negative, so grade 4.80 takes off 250 and grade 5.00
 * nothing.
 */
const vehicle: Partial<VehicleValuation> = {
  book: 'A',
  condition_ext_adjustments: {
    exterioradj: {
      doors: [
        {
          fault: 'dent',
          amount: -100,
          desc: [
            { fault: 'small', amount: -90 },
            { fault: 'large', amount: -300, severity: 0 },
          ],
        },
        { fault: 'rust', amount: -400, severity: 0 },
      ],
    },
  },
  condition_int_adjustments: { interioradj: { '3rd seat std': [{ fault: 'tear', amount: -80 }] } },
  grade_adjustments: { '5.00': 0, '4.90': -100, '4.80': -250 },
};

/** An open appraisal with the real stores; `answer` is what the user says to every question. */
export function openAppraisal(fields: Partial<Appraisal> = {}) {
  const asked: unknown[] = [];
  const user = { answer: (): Observable<boolean | undefined> => of(true) };
  const toasts: string[] = [];
  const test = setUpAppraisal([
    {
      provide: NotificationService,
      useValue: {
        showError: (key: string) => toasts.push(key),
        showErrorMessageOnAppraisal: (key: string) => {
          toasts.push(key);
          // Mimics the part of a real notification on which a caller can register `onDestroy`. The
          // callback is never run.
          return { componentRef: { onDestroy: () => undefined } };
        },
        // Takes off the newest entry, so `toasts` lists what is still open rather than all that
        // was shown: after two messages and one closing, only the first is left.
        closeNotification: () => toasts.pop(),
      },
    },
    {
      provide: ConfirmService,
      useValue: {
        confirmViaModal: (question: unknown) => {
          asked.push(question);
          return user.answer();
        },
      },
    },
  ]);
  const store = TestBed.inject(AppraisalStore);
  store.init();
  // `fields` is spread last, so a test can override any of the defaults before it.
  store.setAppraisal(
    appraisalOf(1, { isDetailedCondition: 1, defect_list: [], vehicle_images: [], ...fields }),
  );
  store.setVehicle(vehicleOf(100, vehicle));
  const disclosures = TestBed.inject(DisclosuresStore);
  return { ...test, asked, toasts, disclosures, store, user };
}

/** Types into a field as a user does. */
export function type(field: HTMLInputElement | HTMLTextAreaElement, text: string): void {
  field.value = text;
  // Setting `value` from code fires no event, so the listeners have to be told. The value must be
  // set first, because they read it from the field. This event doesn't bubble, so only listeners
  // on the field itself hear it.
  field.dispatchEvent(new Event('input'));
}
