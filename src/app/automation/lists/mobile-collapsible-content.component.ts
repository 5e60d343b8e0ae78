/*
 * Shows the projected content at once on wide screens, and behind a button on phones held upright.
 * The button flips one signal, which decides on the content, the arrow and what assistive
 * technology is told. The host binding takes the `title` attribute off the element, as browsers
 * would otherwise show a title written there as a tooltip.
 */
import { Component, inject, input, signal } from '@angular/core';
import { BrontideColor } from '@app/core/common/colors';
import { WindowService } from '@app/core/state/window.service';
import { TranslationComponent } from '@app/core/translation/translation.component';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { flag } from '@app/ui/input-transforms';
import type { UiText } from '@app/ui/ui-text';

/** Content that phones show on demand, under its title. */
@Component({
  selector: 'mobile-collapsible-content',
  imports: [BrontIconComponent, TranslationComponent],
  template: `
    @if (isMobile()) {
      <button type="button" [attr.aria-expanded]="isExpanded()" (click)="toggle()">
        @if (useInfoIcon()) {
          <bront-icon name="info_outline" [fontSizePx]="16" [color]="color" />
        }
        <translation [t]="title()" />
        <bront-icon
          [name]="isExpanded() ? 'keyboard_arrow_up' : 'keyboard_arrow_down'"
          [fontSizePx]="12"
          [color]="color"
        />
      </button>
    }
    @if (!isMobile() || isExpanded()) {
      <ng-content />
    }
  `,
  styles: `
    :host {
      display: block;
    }

    button {
      display: flex;
      gap: var(--space-1);
      align-items: center;
      min-height: 40px;
      color: var(--color-blue);
      font-size: 13px;
    }
  `,
  host: { '[attr.title]': 'null' },
})
export class MobileCollapsibleContentComponent {
  readonly title = input<UiText>();
  readonly useInfoIcon = input(false, { transform: flag });

  protected readonly color = BrontideColor.Blue;
  /**
   * Starts closed, and matters only while the button shows. The choice outlives a turn of the
   * phone, as nothing resets it.
   */
  protected readonly isExpanded = signal(false);
  /**
   * Undefined counts as not mobile, so the content then stands open.
   */
  protected readonly isMobile = inject(WindowService).selectSignal(
    ({ isMobilePortrait }) => !!isMobilePortrait,
  );

  protected toggle(): void {
    this.isExpanded.update((isExpanded) => !isExpanded);
  }
}
