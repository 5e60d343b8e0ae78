/*
 * Declares the frame that a guidebook's content is placed in, as MmrWidgetComponent does with its
 * own parts. It holds no logic or state of its own: values come in as inputs, and area choice, zip
 * code change, print and open go out as events for the surrounding widget to act on.
 */
import { Component, input, output } from '@angular/core';
import {
  MaskedSelectComponent,
  type MaskedSelectOption,
} from '@app/ui/choices/masked-select.component';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { flag, or } from '@app/ui/input-transforms';
import { GuidebookWidgetZipcodeFieldComponent } from './guidebook-widget-zipcode-field.component';

/** The card of a guidebook: whose it is, for which area, and the ways to print and to open it. */
@Component({
  selector: 'guidebook-widget',
  imports: [BrontIconComponent, GuidebookWidgetZipcodeFieldComponent, MaskedSelectComponent],
  templateUrl: './guidebook-widget.component.html',
  styleUrl: './guidebook-widget.component.scss',
  host: { '[attr.title]': 'null' },
})
export class GuidebookWidgetComponent {
  /**
   * The host binding sets the title attribute to null, as a title written on the element would
   * otherwise also show as the browser's tooltip.
   */
  readonly title = input<string | null>();
  readonly logo = input<string | null>();
  readonly options = input([], { transform: or<readonly MaskedSelectOption[]>([]) });
  /**
   * May be a number, although onOptionSelect emits strings.
   */
  readonly selectedOption = input<string | number | null>();
  readonly useZipcode = input(false, { transform: flag });
  readonly zipcode = input<string | null>();
  readonly readOnly = input(false, { transform: flag });
  readonly isError = input(false, { transform: flag });

  readonly onOptionSelect = output<string>();
  readonly onZipcodeChange = output<string>();
  readonly print = output<void>();
  readonly open = output<void>();
}
