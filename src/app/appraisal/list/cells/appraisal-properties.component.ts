/*
 * Draws a row of gray boxes, one per text, and nothing while there is no record, even if texts are
 * bound.
 */
import { Component, input } from '@angular/core';
import { BaseGridCellComponent } from '@app/ui/grid/view/table/base-grid-cell.component';
import { PropertyBoxComponent } from '@app/ui/icons/property-box.component';
import { or } from '@app/ui/input-transforms';

/** Short marks, such as "CRM" or "Low Mi". */
@Component({
  selector: 'appraisal-properties',
  imports: [PropertyBoxComponent],
  template: `
    @if (record()) {
      @for (property of properties(); track property) {
        <property-box colorClass="gray" [label]="property" />
      }
    }
  `,
  styles: `
    :host {
      display: flex;
      gap: var(--space-1);
    }
  `,
})
export class AppraisalPropertiesComponent extends BaseGridCellComponent {
  /**
   * Each text is also the track key of the loop, so equal texts in one list would give duplicate
   * keys.
   */
  readonly properties = input([], { transform: or<readonly string[]>([]) });
}
