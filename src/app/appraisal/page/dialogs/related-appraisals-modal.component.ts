/*
 * Fetches the appraisals with the open one's VIN as soon as the dialog is created, and lists them.
 * The result doesn't pass through this class: `load` has the store fetch it and only keeps track
 * of progress and failure, while the template reads `relatedAppraisals` from the store. A retry
 * runs the same `load` again.
 */
import { Component, inject, output, signal } from '@angular/core';
import { ListStateComponent } from '@app/ui/display/list-state.component';
import { ModalComponent } from '@app/ui/dialogs/modal.component';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { pick } from 'lodash-es';
import { RelatedAppraisalsComponent } from './related-appraisals.component';

/** All appraisals of the open vehicle, the newest first. */
@Component({
  selector: 'related-appraisals-modal',
  imports: [ListStateComponent, ModalComponent, RelatedAppraisalsComponent],
  template: `
    <modal
      title="conditionHistory"
      padding="25px"
      [isOpen]="true"
      scrollable
      (onClose)="onClose.emit()"
    >
      <list-state
        [isEmpty]="!state().relatedAppraisals"
        [isLoading]="isLoading()"
        [hasFailed]="hasFailed()"
        (retried)="load()"
      />
      <related-appraisals
        [currentAppraisal]="state().appraisal"
        [appraisalList]="state().relatedAppraisals ?? []"
        (close)="onClose.emit()"
      />
    </modal>
  `,
  styles: `
    @media (min-width: 768px) {
      :host {
        --modal-height: fit-content;
        --modal-max-height: min(680px, 100dvh);
      }
    }
  `,
})
export class RelatedAppraisalsModalComponent {
  readonly onClose = output();

  private readonly appraisalStore = inject(AppraisalStore);
  protected readonly state = this.appraisalStore.selectSignal((state) =>
    pick(state, ['appraisal', 'relatedAppraisals']),
  );

  protected readonly isLoading = signal(false);
  protected readonly hasFailed = signal(false);

  constructor() {
    void this.load();
  }

  protected async load(): Promise<void> {
    const { vin } = this.appraisalStore.getAppraisal();
    // Without a VIN there is nothing to look up. Neither flag is touched, so the dialog shows what
    // the store holds.
    if (!vin) return;
    this.isLoading.set(true);
    // A retry has to drop the earlier failure, which would otherwise remain set while the new
    // request runs.
    this.hasFailed.set(false);
    try {
      await this.appraisalStore.loadRelatedAppraisals(vin);
    } catch {
      // The error itself isn't kept; the flag is all that the list state needs.
      this.hasFailed.set(true);
    }
    // Reached after success and failure alike, since the `catch` doesn't throw again.
    this.isLoading.set(false);
  }
}
