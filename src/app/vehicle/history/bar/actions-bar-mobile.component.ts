/*
 * Unfolds a small menu that copies the VIN or follows the `mmrUrl` of the bar's state. One signal,
 * `showMenu`, drives the arrow, `aria-expanded` and the menu itself, and is also handed to the
 * helpers for Escape and outside clicks. Both menu entries close the menu as they act.
 */
import { Component, inject, signal } from '@angular/core';
import { ExternalLinkDirective } from '@app/core/platform/external-link.directive';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { closeOnEscape } from '@app/ui/dialogs/escape';
import { swallowOutsideClicks } from '@app/ui/dialogs/outside-clicks';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { ClickOutsideDirective } from '@app/ui/inputs/click-outside.directive';
import { ActionsBarStateService } from '@app/vehicle/record/sections/actions-bar-state.service';

/** The tools that have no room of their own on a phone. */
@Component({
  selector: 'actions-bar-mobile',
  imports: [BrontIconComponent, ClickOutsideDirective, ExternalLinkDirective, TranslatePipe],
  template: `
    <button
      type="button"
      class="toggle"
      [attr.aria-label]="'moreTools' | translate"
      [attr.aria-expanded]="showMenu()"
      (click)="toggleMenu()"
    >
      <bront-icon [name]="showMenu() ? 'keyboard_arrow_up' : 'keyboard_arrow_down'" />
    </button>
    @if (showMenu()) {
      <div class="menu" clickOutsideExclude="actions-bar-mobile" (clickOutside)="hideMenu()">
        <button type="button" (click)="copyVin()">
          <bront-icon name="content_copy" [fontSizePx]="16" />
          {{ 'copyVin' | translate }}
        </button>
        <a target="_blank" [href]="state().mmrUrl" (click)="hideMenu()">
          <img alt="" src="assets/images/logos/mmr-white.svg" />
          {{ 'mmrReport' | translate }}
        </a>
      </div>
    }
  `,
  styleUrl: './actions-bar-mobile.component.scss',
})
export class ActionsBarMobileComponent {
  private readonly barState = inject(ActionsBarStateService);

  protected readonly state = this.barState.selectSignal((state) => state);
  protected readonly showMenu = signal(false);

  constructor() {
    // The signal is passed uncalled, here and below, so the helpers can read whether the menu is
    // open at the time of a key press or click, not at construction.
    closeOnEscape(() => this.hideMenu(), this.showMenu);
    swallowOutsideClicks(this.showMenu);
  }

  protected toggleMenu(): void {
    this.showMenu.update((isShown) => !isShown);
  }

  /**
   * Escape, a click outside and the link all end here. Setting false instead of flipping keeps a
   * second call from opening the menu again.
   */
  protected hideMenu(): void {
    this.showMenu.set(false);
  }

  protected copyVin(): void {
    // Not awaited: the menu closes at once, without waiting for the copy to finish.
    void this.barState.copyVin();
    // The button exists only inside the open menu, so flipping closes it.
    this.toggleMenu();
  }
}
