import { Component, inject, output } from '@angular/core';
import { logError } from '@app/core/session/http/errors';
import { ModalComponent } from '@app/ui/dialogs/modal.component';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { pick } from 'lodash-es';
import { RelatedAppraisalsComponent } from './related-appraisals.component';

/** All appraisals of the open vehicle, the newest first. */
@Component({
  selector: 'related-appraisals-modal',
  imports: [ModalComponent, RelatedAppraisalsComponent],
  template: `
    <modal
      title="conditionHistory"
      padding="25px"
      [isOpen]="true"
      scrollable
      (onClose)="onClose.emit()"
    >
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

  constructor() {
    const { vin } = this.appraisalStore.getAppraisal();
    if (vin) this.appraisalStore.loadRelatedAppraisals(vin).catch(logError);
  }
}
