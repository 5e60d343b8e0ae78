/*
 * Shows the name of a buyer in a grid cell, as a link in a new tab if there is a website and as
 * plain text if not. The grid creates it by its class name, and the record comes from the base
 * cell. The name is cut after two lines, so the host carries it in full as its title.
 */
import { Component } from '@angular/core';
import { ExternalLinkDirective } from '@app/core/platform/external-link.directive';
import { BaseGridCellComponent } from '@app/ui/grid/view/table/base-grid-cell.component';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';

interface Buyer {
  /**
   * Only the first name is used. A missing or empty list leaves the cell blank and the title
   * attribute off.
   */
  names?: string[];
  /**
   * Null, undefined and an empty text all lead to the plain name without a link.
   */
  website?: string | null;
}

/** A dealership that is likely to buy the vehicle, with its website. */
@Component({
  selector: 'recommended-buyer-dealer',
  imports: [BrontIconComponent, ExternalLinkDirective],
  template: `
    @if (record()?.website; as address) {
      <a target="_blank" [href]="address">
        <span>{{ record()?.names?.[0] }}<bront-icon name="open_in_new" [fontSizePx]="13" /></span>
      </a>
    } @else {
      <span>{{ record()?.names?.[0] }}</span>
    }
  `,
  styles: `
    // Two lines: most of the row belongs to the figures.
    span {
      display: -webkit-box;
      overflow: hidden;
      line-height: 13px;
      white-space: normal;
      -webkit-box-orient: vertical;
      -webkit-line-clamp: 2;
    }

    a {
      display: grid;
      align-content: center;
    }

    @media (pointer: coarse) {
      a {
        min-height: 40px;
      }
    }

    bront-icon {
      margin-left: 2px;
    }
  `,
  host: { '[attr.title]': 'record()?.names?.[0]' },
})
export class RecommendedBuyerDealerComponent extends BaseGridCellComponent<Buyer> {}
