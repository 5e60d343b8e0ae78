/*
 * Draws the title above the auction sales lists, with the toggler of the sidebar beside it. The
 * window service decides between two layouts: a compact bar on narrow screens and a row with a
 * gavel icon on wider ones.
 */
import { Component, inject, input } from '@angular/core';
import { BrontideColor } from '@app/core/common/colors';
import { WindowService } from '@app/core/state/window.service';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { SidebarTogglerComponent } from '@app/shell/sidebar/sidebar-toggler.component';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { or } from '@app/ui/input-transforms';

/**
 * The bar has three grid columns but two children. The toggler takes the first and the title the
 * second, and the empty third column keeps the title in the middle.
 */
@Component({
  selector: 'auction-sales-header',
  imports: [BrontIconComponent, SidebarTogglerComponent, TranslatePipe],
  template: `
    @if (isNarrow()) {
      <div class="bar">
        <sidebar-toggler />
        <h1>{{ title() | translate }}</h1>
      </div>
    } @else {
      <div class="row">
        <sidebar-toggler />
        <bront-icon
          name="gavel"
          [fontSizePx]="22"
          [lineHeightPx]="28"
          [color]="BrontideColor.Blue"
        />
        <h1>{{ title() | translate }}</h1>
      </div>
    }
  `,
  styles: `
    :host {
      display: block;
    }

    h1 {
      font: 22px / 28px var(--font-medium);
    }

    .row {
      display: flex;
      gap: var(--space-2);
      padding: 14px 0;
    }

    /* As high as the header of a list, so that the tabs below stay in place. */
    .bar {
      display: grid;
      grid-template-columns: 33% 34% 33%;
      align-items: center;
      height: 48px;
      padding: 0 var(--space-3);

      h1 {
        font-size: 14px;
        text-align: center;
      }
    }
  `,
})
export class AuctionSalesHeaderComponent {
  /**
   * A translation key, not the text itself: the template sends it through the translate pipe.
   */
  readonly title = input('auctions', { transform: or('auctions') });

  /**
   * Templates can read members of the class but not imports, so the colors are exposed here.
   */
  protected readonly BrontideColor = BrontideColor;
  /**
   * Kept uncalled; the template calls it, so the layout can follow a change of the window.
   */
  protected readonly isNarrow = inject(WindowService).isMobileLandscapeDown;
}
