/*
 * Draws a book's logo as a button that reports clicks and leaves it to the parent to open the page
 * and to mark the tile as active. A loader covers the logo until the image has loaded or failed,
 * so a broken file doesn't leave it spinning.
 */
import { Component, input, linkedSignal, output } from '@angular/core';
import { LoaderComponent } from '@app/ui/display/loader.component';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { flag } from '@app/ui/input-transforms';

/** The logo of a book, to open its page. */
@Component({
  selector: 'guidebook-tile',
  imports: [BrontIconComponent, LoaderComponent],
  template: `
    <button
      type="button"
      [class.active]="active()"
      [class.locked]="locked()"
      [disabled]="locked()"
      [attr.aria-pressed]="active()"
      (click)="onSelect.emit()"
    >
      <img
        [class.small]="small()"
        [alt]="name()"
        [src]="src()"
        (load)="isLoading.set(false)"
        (error)="isLoading.set(false)"
      />
      @if (locked()) {
        <bront-icon class="lock" name="lock" [fontSizePx]="14" />
      }
      @if (isLoading()) {
        <loader cover="container" [size]="20" />
      }
    </button>
  `,
  styles: `
    :host {
      display: block;
      min-width: 0;
    }

    button {
      position: relative;
      display: flex;
      align-items: center;
      justify-content: center;
      width: 100%;
      height: 48px;
      padding: 0 var(--space-2);
      border: 1px solid var(--color-athens-gray);
      border-radius: 4px;
      background: var(--color-white);
      cursor: pointer;
    }

    .active {
      border-color: var(--color-blue);
      background: var(--color-aquahaze);
    }

    img {
      max-width: 100%;
      height: 22px;
      object-fit: contain;
    }

    img.small {
      max-width: 90px;
      height: 15px;
    }

    :host(.kbb) img {
      height: 24px;
    }

    /* Fills the tile; the word mark itself is as high as the others. */
    :host(.jdp) img {
      height: 100%;
      padding: 12px 0;
    }

    .locked img {
      opacity: 0.4;
    }

    .lock {
      position: absolute;
      top: 4px;
      right: 4px;
    }
  `,
})
export class GuidebookTileComponent {
  readonly src = input.required<string>();
  readonly name = input('');
  /**
   * Changes only the look and `aria-pressed`; a click on the active tile still emits `onSelect`.
   */
  readonly active = input(false, { transform: flag });
  /**
   * Disables the button, so `onSelect` stays silent, and shows a lock over the dimmed logo.
   */
  readonly locked = input(false, { transform: flag });
  /**
   * Lowers the logo from 22px to 15px and its width to 90px at most. On a host with the class
   * `kbb` the more specific rule keeps the height at 24px, and only the width limit holds.
   */
  readonly small = input(false, { transform: flag });

  readonly onSelect = output<void>();

  /**
   * Writable, yet tied to `src`: the image's events set it to false, and another `src` makes it
   * true again for the new logo. A plain signal would miss that second load.
   */
  protected readonly isLoading = linkedSignal(() => !!this.src());
}
