/*
 * Shows one labelled fact of the vehicle in one of three ways. In reading mode it is text, or a
 * remark that nothing was recorded; in edit mode it is the control placed inside, or a disabled
 * input if the fact can't be changed. The mode comes from the shared workflow state, so the items
 * on a page switch together without being told by their parent.
 */
import { Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { toStringOrNull } from '@app/core/utils/texts';
import { TextInputComponent } from '@app/ui/forms/inputs/text-input.component';
import { flagOr } from '@app/ui/input-transforms';
import { InventoryWorkflowStateService } from '../workflow/inventory-workflow-state.service';

/** A fact of the vehicle to be read or, with the control placed inside, to be changed. */
@Component({
  selector: 'inventory-overview-item',
  imports: [TextInputComponent, TranslatePipe],
  template: `
    <span class="label">{{ label() }}</span>
    @if (isReading()) {
      @if (displayValue()) {
        <!-- The framework leaves formatting and takes out whatever could run. -->
        <span class="value" [innerHTML]="text()"></span>
      } @else {
        <span class="value none">{{ 'inventoryItem.notRecorded' | translate }}</span>
      }
    } @else {
      <div class="control">
        @if (hasEditControl()) {
          <ng-content />
        } @else {
          <text-input disabled [aria-label]="label()" [value]="text()" />
        }
      </div>
    }
  `,
  styles: `
    :host {
      display: flex;
      gap: var(--space-4);
      align-items: center;
      justify-content: space-between;
      min-height: 32px;
      padding: var(--space-1) 0;
      border-bottom: 1px solid var(--color-athens-gray);
    }

    .label {
      flex: none;
      max-width: 50%;
      color: var(--color-dark-grey);
    }

    .value {
      min-width: 0;
      overflow-wrap: anywhere;
      text-align: right;
      white-space: pre-line;
    }

    .none {
      color: var(--color-gray);
    }

    .control {
      width: 60%;
    }
  `,
})
export class InventoryOverviewItemComponent {
  readonly label = input.required<string>();
  /**
   * Reading mode tests whether the value is truthy, so the number 0, false and an empty string
   * appear as not recorded. A caller that wants a zero to be seen has to pass it as text, such as
   * 0 km.
   */
  readonly displayValue = input<unknown>();
  /**
   * Set to false for facts that have no control; otherwise edit mode would show an empty space.
   * Content placed inside is created by the parent even while it isn't displayed.
   */
  readonly hasEditControl = input(true, { transform: flagOr(true) });

  protected readonly isReading = inject(InventoryWorkflowStateService).selectSignal(
    (state) => state.vehicleDetailsReadOnly,
  );
  /**
   * Used in both modes but not in the same way: when reading, markup in the text is rendered,
   * while the disabled input shows it as plain characters.
   */
  protected readonly text = computed(() => toStringOrNull(this.displayValue()));
}
