/*
 * Shows the given colours as buttons and emits the one the user picks. The choice itself stays
 * with the parent: the ring and the pressed state follow the selected input, so they move only
 * after the parent has taken over the emitted colour. The ids carry both the tracking of the list
 * and the comparison with the selection, and must differ within a list.
 */
import { Component, input, output } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { TranslationComponent } from '@app/core/translation/translation.component';
import { flag } from '../input-transforms';
import type { UiText } from '../ui-text';
import { ColorChoice, ColorPickerSwatchComponent } from './color-picker-swatch.component';

@Component({
  selector: 'color-picker',
  imports: [ColorPickerSwatchComponent, TranslatePipe, TranslationComponent],
  template: `
    @if (title()) {
      <translation class="title" [t]="title()" />
    }
    <div class="swatches" role="group" [attr.aria-label]="(label() | translate) || null">
      @for (color of colors(); track color.id) {
        <button
          type="button"
          [class.read-only]="readOnly()"
          [attr.aria-pressed]="isSelected(color)"
          [attr.aria-disabled]="readOnly() || null"
          (click)="choose(color)"
        >
          <color-picker-swatch [color]="color" [selected]="selected()" />
        </button>
      }
    </div>
  `,
  styleUrl: './color-picker.component.scss',
  host: { '[attr.title]': 'null' },
})
export class ColorPickerComponent {
  readonly colors = input<readonly ColorChoice[] | null>();
  readonly selected = input<ColorChoice | null>();
  /** Which of the vehicle's colours it is: spoken, where the title is shown. */
  readonly label = input<UiText>();
  /**
   * The host clears its own title attribute, since a title written as plain text on the tag would
   * otherwise also show as the browser's tooltip.
   */
  readonly title = input<UiText>();
  readonly readOnly = input(false, { transform: flag });

  readonly colorSelected = output<{ color: ColorChoice }>();

  protected isSelected(color: ColorChoice): boolean {
    // With nothing selected the right side is undefined, which no id equals.
    return color.id === this.selected()?.id;
  }

  protected choose(color: ColorChoice): void {
    // Read-only buttons still send clicks, as they carry only aria-disabled. A click on the chosen
    // colour emits nothing either, so a choice can be replaced here but not cleared.
    if (!this.readOnly() && !this.isSelected(color)) this.colorSelected.emit({ color });
  }
}
