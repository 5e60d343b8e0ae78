/*
 * Lists the damages it is given, or a text when there are none. It does not read the records from
 * the store itself: the parent passes them in, and a removal goes through `DefectListService` and
 * then up to the parent.
 */
import { Component, inject, input, output } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { flagOr, or } from '@app/ui/input-transforms';
import type { DefectRecord } from '@app/vehicle/record/model/appraisal';
import { keyOf } from '@app/vehicle/record/model/entry-key';
import { DamageListItemComponent } from './damage-list-item.component';
import { DefectListService } from './defect-list.service';

/** The recorded damages of one category. */
@Component({
  selector: 'damage-list',
  imports: [DamageListItemComponent, TranslatePipe],
  template: `
    @for (defect of defects(); track keyOf(defect)) {
      <damage-list-item
        [defect]="defect"
        [type]="type()"
        [readOnly]="readOnly()"
        (defectRemoved)="remove($event)"
      />
    } @empty {
      <p>{{ 'conditionNoDamage' | translate }}</p>
    }
  `,
  styles: `
    :host {
      display: block;
    }

    p {
      padding: var(--space-3) 0;
      color: var(--color-gray);
    }
  `,
})
export class DamageListComponent {
  readonly defects = input<readonly DefectRecord[]>([]);
  readonly type = input('', { transform: or('') });
  readonly readOnly = input(true, { transform: flagOr(true) });

  readonly damageItemRemoved = output<DefectRecord>();

  /**
   * Templates reach only members of the class, so the imported function is exposed here for
   * `track`.
   */
  protected readonly keyOf = keyOf;
  private readonly defectList = inject(DefectListService);

  /**
   * The removal comes before the event, so that a listener that checks which damages are left does
   * not run ahead of it.
   */
  protected remove(defect: DefectRecord): void {
    this.defectList.remove(defect);
    this.damageItemRemoved.emit(defect);
  }
}
