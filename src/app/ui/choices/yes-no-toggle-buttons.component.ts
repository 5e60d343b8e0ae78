/*
 * Wraps toggle-buttons for a yes/no question. The incoming value is turned into one of the ids '1'
 * and '0' or null, and a reported id is turned back into true, false or null. The choice itself
 * stays with the caller, as in the inner component.
 */
import { Component, computed, input, output } from '@angular/core';
import { BaseComponent } from '@app/core/base/base-component';
import type { ChoiceId } from '@app/core/common/choices';
import { numericToBoolean } from '@app/core/common/flags';
import { flag, or } from '../input-transforms';
import { ToggleButtonsConfig } from './toggle-buttons-config';
import { ToggleButtonsComponent } from './toggle-buttons.component';

@Component({
  selector: 'yes-no-toggle-buttons',
  imports: [ToggleButtonsComponent],
  template: `
    <toggle-buttons
      class="yes-no-toggle-buttons"
      [options]="options"
      [value]="selectedId()"
      [disabled]="disabled()"
      [config]="config()"
      [fontSize]="fontSize()"
      [lineHeight]="lineHeight()"
      [counts]="counts()"
      [canDeselect]="canDeselect()"
      (onValueChange)="report($event)"
    />
  `,
  styles: `
    :host {
      display: block;
      width: 122px;
    }
  `,
})
export class YesNoToggleButtonsComponent extends BaseComponent {
  readonly value = input<boolean | number | string | null>();
  readonly disabled = input(false, { transform: flag });
  readonly config = input(ToggleButtonsConfig.NavyAndWhite, {
    transform: or(ToggleButtonsConfig.NavyAndWhite),
  });
  readonly fontSize = input<string | null>(null);
  readonly lineHeight = input<string | number | null>(null);
  readonly counts = input({}, { transform: or<Record<string, number>>({}) });
  readonly canDeselect = input(false, { transform: flag });

  readonly onValueChange = output<boolean | null>();

  /**
   * These ids are shared by selectedId and report, so a change here must be made in both.
   */
  protected readonly options = [
    { id: '1', label: 'common.yes' },
    { id: '0', label: 'common.no' },
  ];

  /**
   * An empty text is caught before the conversion and counts as no answer. A null answer selects
   * neither button; otherwise true gives '1' and false gives '0'.
   */
  protected readonly selectedId = computed(() => {
    const answer = this.value() === '' ? null : numericToBoolean(this.value());
    return answer === null ? null : answer ? '1' : '0';
  });

  protected report(id: ChoiceId | null): void {
    // Null, a cleared choice, is kept apart from false: '1' gives true, '0' gives false.
    this.onValueChange.emit(id === null ? null : id === '1');
  }
}
