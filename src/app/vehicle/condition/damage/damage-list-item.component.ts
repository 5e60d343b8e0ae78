/*
 * Shows one recorded damage as a line with its amount, comment and photos. Edits of the amount and
 * the comment go straight to `DefectListService`, but a removal is only reported, and the parent
 * list carries it out.
 */
import { Component, computed, inject, input, output } from '@angular/core';
import { TranslationService } from '@app/core/translation/translation.service';
import { isFrench } from '@app/core/utils/page-language';
import { flagOr, or } from '@app/ui/input-transforms';
import type { DefectRecord } from '@app/vehicle/record/model/appraisal';
import { damageAmount } from '@app/vehicle/record/pricing/tables';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { DisclosureLineComponent } from '../parts/disclosure-line.component';
import { DefectListService } from './defect-list.service';

/** One damage, as the appraisal now has it. */
@Component({
  selector: 'damage-list-item',
  imports: [DisclosureLineComponent],
  template: `
    <disclosure-line
      closedIcon="chevron_right"
      [name]="description()"
      [amount]="amount()"
      [comment]="defect().comment"
      [imageLabel]="type()"
      [images]="defect().defect.pics"
      [readOnly]="readOnly()"
      (amountChanged)="defects.setAmount(defect(), $event)"
      (commentChanged)="defects.change(defect(), { comment: $event })"
      (remove)="defectRemoved.emit(defect())"
    />
  `,
  styles: `
    :host {
      display: block;
    }
  `,
})
export class DamageListItemComponent {
  readonly defect = input.required<DefectRecord>();
  /** Under which its photos are stored. */
  readonly type = input('', { transform: or('') });
  /**
   * Read-only unless the parent says otherwise, so a forgotten binding cannot open a record for
   * editing.
   */
  readonly readOnly = input(true, { transform: flagOr(true) });

  readonly defectRemoved = output<DefectRecord>();

  private readonly texts = inject(TranslationService);
  protected readonly defects = inject(DefectListService);
  /**
   * Depends on the damage and on the vehicle, so the amount is worked out again when either
   * changes.
   */
  protected readonly amount = inject(AppraisalStore).selectSignal(({ vehicle }) =>
    damageAmount(this.defect(), vehicle),
  );
  /**
   * `generateDefect` puts a space between location and side, so an empty side leaves one at the
   * end. It is trimmed because the location serves as the translation key.
   */
  protected readonly description = computed(() => {
    const { location, issue } = this.defect();
    const text = `${this.texts.translate(location.trim())} ${issue}`;
    return isFrench() ? text : capitalizeWords(text);
  });
}

/**
 * Each match is a word's first character with the space before it, if any: `dent - large` becomes
 * `Dent - Large`.
 */
const capitalizeWords = (text: string): string =>
  text.replace(/(^|\s)\S/g, (start) => start.toUpperCase());
