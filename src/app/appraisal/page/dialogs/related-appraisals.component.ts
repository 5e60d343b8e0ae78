/*
 * Draws a card for each appraisal, marks the one whose id matches the open appraisal, and hands a
 * card's `close` on to the dialog.
 */
import { Component, input, output } from '@angular/core';
import type { RelatedAppraisal } from '@app/vehicle/record/api/replies';
import type { Appraisal } from '@app/vehicle/record/model/appraisal';
import { sameId } from '@app/vehicle/record/model/loose';
import { RelatedAppraisalCardComponent } from './related-appraisal-card.component';

/** Appraisals of one vehicle, the newest first. */
@Component({
  selector: 'related-appraisals',
  imports: [RelatedAppraisalCardComponent],
  template: `
    @for (appraisal of appraisalList(); track appraisal.id) {
      <related-appraisal-card
        [appraisal]="appraisal"
        [isCurrent]="sameId(appraisal.id, currentAppraisal()?.id)"
        (close)="close.emit()"
      />
    }
  `,
})
export class RelatedAppraisalsComponent {
  readonly currentAppraisal = input<Appraisal | null>();
  /**
   * Drawn in the order in which it arrives; nothing is sorted here. Cards are tracked by id, so an
   * id should occur only once.
   */
  readonly appraisalList = input.required<readonly RelatedAppraisal[]>();

  readonly close = output();

  protected readonly sameId = sameId;
}
