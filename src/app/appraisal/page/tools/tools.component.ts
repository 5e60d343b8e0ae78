/*
 * Shows the tools icon and the menu that belongs to it, with showMenu as the only state of its
 * own. The menu is created when the browser is idle or when it is first opened, whichever comes
 * first; after that it stays in the DOM and is shown or hidden by a class. Escape and the menu's
 * close event go through closeMenu, which looks after the focus, while a click outside only clears
 * the signal.
 */
import { Component, ElementRef, computed, inject, input, signal } from '@angular/core';
import { closeOnEscape } from '@app/ui/dialogs/escape';
import { swallowOutsideClicks } from '@app/ui/dialogs/outside-clicks';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { ClickOutsideDirective } from '@app/ui/inputs/click-outside.directive';
import { MarketplaceContext } from '@app/vehicle/record/store/marketplace-context';
import { ToolsMenuComponent } from './tools-menu.component';

/** Opens the menu of everything that belongs to the open appraisal. */
@Component({
  selector: 'tools',
  imports: [BrontIconComponent, ClickOutsideDirective, ToolsMenuComponent],
  template: `
    <bront-icon
      class="tools-menu-toggle"
      name="apps"
      label="tools"
      isClickable
      [class.active]="showMenu()"
      [fontSizePx]="24"
      (onClick)="toggle()"
    />
    @defer (on idle; when showMenu()) {
      <tools-menu
        clickOutsideExclude=".tools-menu-toggle"
        [class.show]="showMenu()"
        [isMarketplaceBuyerContext]="isBuyer()"
        (clickOutside)="showMenu.set(false)"
        (close)="closeMenu()"
      />
    }
  `,
  styles: `
    :host {
      position: relative;
      display: flex;
    }

    .active {
      color: var(--color-blue);
    }
  `,
})
export class ToolsComponent {
  readonly isMarketplaceBuyerContext = input<boolean | null>();

  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly context = inject(MarketplaceContext).selectSignal((state) => state);
  /**
   * An input that is given wins, even when it is false; only null or undefined falls back to the
   * marketplace state. With false passed in and a buyer context in the state, the result is false.
   */
  protected readonly isBuyer = computed(
    () => this.isMarketplaceBuyerContext() ?? this.context().isBuyerContext,
  );
  protected readonly showMenu = signal(false);

  constructor() {
    closeOnEscape(() => this.closeMenu(), this.showMenu);
    swallowOutsideClicks(this.showMenu);
  }

  protected toggle(): void {
    this.showMenu.set(true);
  }

  /** Who went through the menu by keyboard goes on from where it was opened. */
  protected closeMenu(): void {
    this.showMenu.set(false);
    // If the focus is already elsewhere on the page, it stays there and isn't pulled back to the
    // icon.
    if (!this.element.matches(':focus-within')) return;
    // The class sits on the icon's host, while the element that takes the focus is the one with a
    // tabindex inside it.
    this.element.querySelector<HTMLElement>('.tools-menu-toggle [tabindex]')?.focus();
  }
}
