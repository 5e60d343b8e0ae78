/*
 * Shows a text beside a switch for one boolean grid filter. The inherited value is turned into a
 * strict boolean, so an unset filter shows as off, and a toggle leaves through emitChange as an
 * array of one.
 */
import { Component, input } from '@angular/core';
import { TranslationComponent } from '@app/core/translation/translation.component';
import { ToggleSwitchComponent } from '@app/ui/choices/toggle-switch.component';
import { BaseGridFilterDirective } from '@app/ui/grid/filters/base-grid-filter.directive';
import type { UiText } from '@app/ui/ui-text';

/** A yes/no filter with a switch. */
@Component({
  selector: 'switch-filter',
  imports: [ToggleSwitchComponent, TranslationComponent],
  template: `
    <translation [t]="label()" />
    <toggle-switch
      [aria-label]="label()"
      [value]="!!value()"
      [disabled]="gridLoading()"
      (onChange)="emitChange([$event])"
    />
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      justify-content: space-between;
    }
  `,
})
export class SwitchFilterComponent extends BaseGridFilterDirective {
  /**
   * Serves both as the visible text and as the accessible name of the switch.
   */
  readonly label = input<UiText>();
}
