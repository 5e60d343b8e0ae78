/*
 * Draws an option as a button with its label, status icon and arrow, and emits the option's value
 * on a click. A description, where wanted, goes into a tooltip in the compact form and under the
 * label otherwise. The tooltip stands outside the button, so a click on it chooses nothing.
 */
import { Component, OnInit, input, output } from '@angular/core';
import { TranslationComponent } from '@app/core/translation/translation.component';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { BrontTooltipComponent } from '@app/ui/icons/bront-tooltip.component';
import { flag, or } from '@app/ui/input-transforms';
import { OptionStatusIconComponent } from './option-status-icon.component';
import { SelectableOption, SelectableOptionDisplayType } from './selectable-option';

/** One row of an option list. */
@Component({
  selector: 'standard-option',
  imports: [
    BrontIconComponent,
    BrontTooltipComponent,
    OptionStatusIconComponent,
    TranslationComponent,
  ],
  template: `
    @if (option(); as shown) {
      @if (isCompact && showDescription()) {
        <bront-tooltip [tooltipText]="shown.description" [iconStyle]="{ fontSize: 20 }" />
      }
      <button
        type="button"
        class="main"
        [attr.data-qa]="shown.label"
        (click)="onSelect.emit(shown.value)"
      >
        <span class="texts">
          <span class="label">
            <translation [t]="shown.label" />
            <option-status-icon [status]="status()" />
          </span>
          @if (!isCompact && showDescription() && shown.description) {
            <translation class="description" [t]="shown.description" />
          }
        </span>
        <bront-icon class="arrow" name="keyboard_arrow_right" [style.--arrow-color]="iconColor()" />
      </button>
    }
  `,
  styleUrl: './standard-option.component.scss',
  host: { '[class]': 'displayType()' },
})
export class StandardOptionComponent implements OnInit {
  /**
   * While this is empty, no row is drawn.
   */
  readonly option = input<SelectableOption | null>();
  readonly status = input<string | null>();
  /** The colour of the arrow, unless the page wears a partner's colour. */
  readonly iconColor = input<string | null>();
  readonly displayType = input('standard', {
    transform: or<SelectableOptionDisplayType>('standard'),
  });
  /**
   * Off unless set: a description in the option isn't enough to show it, in either form.
   */
  readonly showDescription = input(false, { transform: flag });

  readonly onSelect = output<string>();

  /** Decided once: a later display type changes only the look. */
  protected isCompact = false;

  /**
   * Inputs have their values from here on. In the constructor displayType() would still give its
   * default, 'standard', and a compact row would be laid out as a standard one.
   */
  ngOnInit(): void {
    this.isCompact = this.displayType() === SelectableOptionDisplayType.COMPACT;
  }
}
