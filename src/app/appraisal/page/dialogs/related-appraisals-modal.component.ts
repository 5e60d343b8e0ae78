import { Component, computed, inject, output } from '@angular/core';
import { logError } from '@app/core/session/http/errors';
import { ModalComponent } from '@app/ui/dialogs/modal.component';
import { sameId } from '@app/vehicle/record/model/loose';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { RelatedAppraisalCardComponent } from './related-appraisal-card.component';

/** All appraisals of the open vehicle, the newest first. */
@Component({
  selector: 'related-appraisals-modal',
  imports: [ModalComponent, RelatedAppraisalCardComponent],
  template: `
    <modal
      title="conditionHistory"
      padding="25px"
      [isOpen]="true"
      scrollable
      (onClose)="onClose.emit()"
    >
      @for (appraisal of appraisals(); track appraisal.id) {
        <related-appraisal-card
          [appraisal]="appraisal"
          [isCurrent]="isCurrent(appraisal.id)"
          (close)="onClose.emit()"
        />
      }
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
  private readonly related = this.appraisalStore.selectSignal((state) => state.relatedAppraisals);
  protected readonly appraisals = computed(() => this.related() ?? []);

  constructor() {
    const { vin } = this.appraisalStore.getAppraisal();
    if (vin) this.appraisalStore.loadRelatedAppraisals(vin).catch(logError);
  }

  protected isCurrent(id: number): boolean {
    return sameId(this.appraisalStore.getAppraisal().id, id);
  }
}
