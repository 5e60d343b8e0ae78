/*
 * Lets the user pick the exterior and interior colour and shows the price adjustment of each. The
 * state is turned into blocks, one per colour that is present, and the template draws a picker for
 * each block. A pick goes back through choose, which finds the colour in the state by its id and
 * stores it. An exterior pick also triggers a pricing update; an interior pick does not.
 */
import { Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { TranslationService } from '@app/core/translation/translation.service';
import type { ColorChoice } from '@app/ui/choices/color-picker-swatch.component';
import { ColorPickerComponent } from '@app/ui/choices/color-picker.component';
import { FormattedPriceComponent } from '@app/ui/display/formatted-price.component';
import { flag } from '@app/ui/input-transforms';
import { PanelHeaderComponent } from '@app/vehicle/frame/panel-header.component';
import { GuidebookService } from '@app/vehicle/guidebooks/books/guidebook.service';
import type { VehicleColor } from '@app/vehicle/record/model/appraisal';
import { sameId } from '@app/vehicle/record/model/loose';
import { ColorsStateService } from '@app/vehicle/record/sections/colors-state.service';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { colorName, isUnknownColor } from '../color-name';

interface ColorBlock {
  name: 'exterior' | 'interior';
  title: string;
  dataQa: string;
  /**
   * Copies with translated names, meant for display. The selected colour beside them is the
   * untranslated object from the state.
   */
  colors: readonly VehicleColor[];
  selected: VehicleColor;
}

/** The colours of the vehicle, outside and inside. */
@Component({
  selector: 'colors-panel',
  imports: [ColorPickerComponent, FormattedPriceComponent, PanelHeaderComponent, TranslatePipe],
  template: `
    <panel-header [title]="'colors' | translate" [price]="state().totalAdjustment" />
    <div class="blocks">
      @for (block of blocks(); track block.name) {
        <div>
          <color-picker
            [attr.data-qa]="block.dataQa"
            [colors]="$any(block.colors)"
            [selected]="$any(block.selected)"
            [label]="block.name | translate"
            [title]="block.title | translate"
            [readOnly]="readOnly()"
            (colorSelected)="choose(block, $event.color)"
          />
          @if (!isUnknown(block.selected)) {
            <p>
              <span class="caption">{{ colorName(block.selected) | translate }}</span>
              <formatted-price [price]="block.selected.adj" />
            </p>
          }
        </div>
      }
    </div>
  `,
  styleUrl: './panel.scss',
  styles: `
    .blocks {
      display: grid;
      grid-template-columns: repeat(auto-fit, minmax(min(100%, 200px), 1fr));
      gap: var(--space-3);
    }

    p {
      display: flex;
      gap: var(--space-2);
      margin-top: var(--space-2);
    }

    .caption {
      font-family: var(--font-medium);
    }
  `,
})
export class ColorsPanelComponent {
  /**
   * Passed on to the pickers, which are what has to hold back a pick: choose does not check it.
   */
  readonly readOnly = input(false, { transform: flag });

  private readonly colors = inject(ColorsStateService);
  private readonly store = inject(AppraisalStore);
  private readonly translation = inject(TranslationService);
  private readonly guidebookService = inject(GuidebookService);
  protected readonly state = this.colors.selectSignal((state) => state);

  protected readonly blocks = computed<ColorBlock[]>(() => {
    const { exteriorColor, exteriorColors, interiorColor, interiorColors } = this.state();
    // A null colour makes the whole expression null, and the filter below then drops the block.
    // With an exterior colour and no interior one, the panel shows a single picker.
    const exterior: ColorBlock | null = exteriorColor && {
      name: 'exterior',
      title: 'exteriorColor',
      dataQa: 'Exterior',
      colors: this.named(exteriorColors),
      selected: exteriorColor,
    };
    const interior: ColorBlock | null = interiorColor && {
      name: 'interior',
      title: 'interiorColor',
      dataQa: 'Interior',
      colors: this.named(interiorColors),
      selected: interiorColor,
    };
    return [exterior, interior].filter((block) => block !== null);
  });

  protected readonly colorName = colorName;
  protected readonly isUnknown = isUnknownColor;

  /**
   * Uses the name of the block to decide which list to search and which setter to call.
   */
  protected choose({ name }: ColorBlock, { id }: ColorChoice): void {
    const { exteriorColors, interiorColors } = this.state();
    const colors = name === 'interior' ? interiorColors : exteriorColors;
    // Searches the state's own list and not the block's, because the block holds copies with
    // translated names. Storing one of those would put display text into the appraisal.
    const color = colors.find((known) => sameId(known.id, id));
    // An id that is no longer in the list changes nothing.
    if (!color) return;
    if (name === 'interior') {
      this.colors.setInteriorColor(color);
      return;
    }
    this.colors.setExteriorColor(color);
    // Comes after the setter, so the appraisal passed on is read once the new colour has been set.
    this.guidebookService.updatePricingWithSource(['color'], this.store.getAppraisal());
  }

  /**
   * Spreads each colour into a new object, so the translation does not overwrite the name held in
   * the state.
   */
  private named(colors: readonly VehicleColor[]): VehicleColor[] {
    return colors.map((color) => ({
      ...color,
      color: this.translation.translate(colorName(color)),
    }));
  }
}
