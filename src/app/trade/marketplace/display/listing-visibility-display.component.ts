/*
 * Draws a badge whose colour, icon and text all follow from the visibility of a listing. look
 * finds colour and icon in a fixed table, and label gets the translation key from the shared
 * choices. The template reads the label only when there is a look.
 */
import { Component, computed, input } from '@angular/core';
import { BrontideColor } from '@app/core/common/colors';
import { TranslationComponent } from '@app/core/translation/translation.component';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import type { IconName } from '@app/ui/icons/icon-names';
import { or } from '@app/ui/input-transforms';
import { MarketplaceVisibilityChoices } from '../model/choices';
import { ListingVisibility } from '../model/codes';

interface Look {
  color: string;
  icon: IconName;
}

/**
 * The Record type demands an entry for each visibility, so adding one to the enum without a look
 * here fails to compile.
 */
const LOOKS: Record<ListingVisibility, Look> = {
  [ListingVisibility.PUBLIC]: { color: BrontideColor.Sage, icon: 'business' },
  [ListingVisibility.GROUP]: { color: '#A6A0D1', icon: 'people' },
  [ListingVisibility.PRIVATE]: { color: BrontideColor.DarkGrey, icon: 'contacts' },
};

/** Who may see a listing, as a small badge. */
@Component({
  selector: 'listing-visibility-display',
  imports: [BrontIconComponent, TranslationComponent],
  template: `
    <div class="badge" [style.background-color]="look()?.color">
      @if (look(); as shown) {
        <bront-icon [name]="shown.icon" [color]="white" [fontSizePx]="iconSizePx()" />
        <translation [t]="label()" />
      }
    </div>
  `,
  styles: `
    :host {
      display: inline-block;
    }

    .badge {
      display: flex;
      align-items: center;
      gap: 3px;
      min-height: 14px;
      padding: 1px 5px;
      border-radius: 2px;
      color: var(--color-white);
      font: 7px / 12px var(--font-medium);
      letter-spacing: 0.6px;
      text-transform: uppercase;
      white-space: nowrap;
    }
  `,
})
export class ListingVisibilityDisplayComponent {
  readonly visibility = input<ListingVisibility | null>();
  readonly iconSizePx = input(9, { transform: or(9) });

  /**
   * A template can reach only members of its component, so the imported colour is exposed as a
   * field.
   */
  protected readonly white = BrontideColor.White;
  /**
   * Without a visibility this is undefined: the badge element remains, but has no background
   * colour, icon or text.
   */
  protected readonly look = computed(() => {
    const visibility = this.visibility();
    return visibility ? LOOKS[visibility] : undefined;
  });
  protected readonly label = computed(() =>
    MarketplaceVisibilityChoices.getLabelById(this.visibility()),
  );
}
