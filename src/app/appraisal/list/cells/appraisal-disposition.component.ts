/*
 * Draws a blue box for the disposition of an appraisal and, for prospects, a second box for the
 * outcome. The three inputs flow into one computed list, which the template loops over by label.
 * An unknown or missing disposition empties the list, whatever the outcome is.
 */
import { Component, computed, input } from '@angular/core';
import { BaseGridCellComponent } from '@app/ui/grid/view/table/base-grid-cell.component';
import { PropertyBoxColor, PropertyBoxComponent } from '@app/ui/icons/property-box.component';
import type { LooseFlag } from '@app/vehicle/record/model/appraisal';
import { APPRAISAL_DISPOSITION, AppraisalOutcome } from '@app/vehicle/record/model/codes';

interface DispositionBox {
  colorClass: PropertyBoxColor;
  label: string;
  icon?: string | null;
}

const CONQUESTED_IMAGE = 'assets/images/conquested.svg';

/**
 * Shared by all instances of the cell, so entries are copied before an icon is added.
 */
const outcomes: Record<number, DispositionBox> = {
  [AppraisalOutcome.OPEN]: { colorClass: 'blue', label: 'open' },
  [AppraisalOutcome.WON]: { colorClass: 'green', label: 'won' },
  [AppraisalOutcome.LOST]: { colorClass: 'red', label: 'lost' },
  [AppraisalOutcome.PENDING]: { colorClass: 'gray', label: 'pending' },
};
/**
 * Typed as unknown so that includes accepts whatever the input holds, null and undefined among
 * them.
 */
const dispositions: readonly unknown[] = Object.values(APPRAISAL_DISPOSITION);

/** What became, or is to become, of the vehicle; for prospects also how it ended. */
@Component({
  selector: 'appraisal-disposition',
  imports: [PropertyBoxComponent],
  template: `
    @for (box of boxes(); track box.label) {
      <property-box [colorClass]="box.colorClass" [label]="box.label" [icon]="box.icon" />
    }
  `,
  styles: `
    :host {
      display: flex;
      gap: var(--space-1);
    }
  `,
})
export class AppraisalDispositionComponent extends BaseGridCellComponent {
  readonly appraisalStatus = input<AppraisalOutcome | null>();
  readonly appraisalDisposition = input<APPRAISAL_DISPOSITION | null>();
  readonly isConquested = input<LooseFlag>();

  protected readonly boxes = computed((): DispositionBox[] => {
    const disposition = this.appraisalDisposition();
    if (!dispositions.includes(disposition)) return [];
    // The value becomes part of the translation key: a disposition of 2 would give
    // "appraisalDisposition.2.label".
    const label = `appraisalDisposition.${disposition}.label`;
    return [{ colorClass: 'blue', label }, ...this.outcomeBoxes()];
  });

  private outcomeBoxes(): DispositionBox[] {
    const outcome = this.appraisalStatus();
    // A missing status cannot index the table, so -1 stands in for it. A number without an entry
    // yields undefined at run time, although the type promises a box; the next line needs its
    // check for that.
    const box = outcomes[outcome ?? -1];
    if (!box || this.appraisalDisposition() !== APPRAISAL_DISPOSITION.Prospect) return [];
    // The conquest flag counts for lost appraisals; with any other outcome it changes nothing.
    const isConquest = outcome === AppraisalOutcome.LOST && this.isConquested();
    return [{ ...box, icon: isConquest ? CONQUESTED_IMAGE : null }];
  }
}
