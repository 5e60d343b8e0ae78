/*
 * Draws up to three parts, a logo, a label and an info button, and leaves out whichever is empty.
 * The label takes the full width and comes last in the flex order, so it stands on a line of its
 * own below the other two, and its `title` holds the text that the ellipsis may cut. A click on
 * the button toggles the tooltip and stops there, so that it doesn't also trigger whatever
 * surrounds the caption.
 */
import { Component, input } from '@angular/core';
import { MatTooltip } from '@angular/material/tooltip';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';

/** The caption of a guidebook's value: whose it is, and for which market and condition. */
@Component({
  selector: 'pricebar-item-logo-header',
  imports: [BrontIconComponent, MatTooltip],
  template: `
    @if (logo(); as logo) {
      <img alt="" [src]="logo" />
    }
    @if (label()) {
      <span class="label" [title]="label()">{{ label() }}</span>
    }
    @if (tooltip(); as tooltip) {
      <button
        #disclaimer="matTooltip"
        type="button"
        matTooltipPosition="above"
        matTooltipClass="pricebar-item-tooltip"
        matTooltipTouchGestures="on"
        [matTooltip]="tooltip"
        [attr.aria-label]="tooltip"
        (click)="$event.stopPropagation(); disclaimer.toggle()"
      >
        <bront-icon name="info" [fontSizePx]="12" />
      </button>
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      align-self: end;
      gap: 0 var(--space-1);
      align-items: center;
      justify-content: flex-end;
      min-width: 0;
      line-height: 16px;
    }

    img {
      flex: none;
      max-width: 64px;
      height: 12px;
      object-fit: contain;
    }

    .label {
      order: 1;
      width: 100%;
      overflow: hidden;
      color: var(--color-dark-grey);
      font-size: var(--text-small);
      text-overflow: ellipsis;
      white-space: nowrap;
    }

    button {
      position: relative;
      z-index: 1;
      display: flex;
      flex: none;
      cursor: help;
    }

    /* Beside the edge, and above the choice of trims. */
    @media (pointer: coarse) {
      button::before {
        inset: -7px -8px -23px -20px;
      }
    }
  `,
})
export class PricebarItemLogoHeaderComponent {
  readonly logo = input<string | null>();
  readonly label = input<string | null>();
  /**
   * Serves as the button's accessible name too, because the button holds only an icon. Without a
   * text there is no button at all.
   */
  readonly tooltip = input<string | null>();
}
