/*
 * Presents the scan findings held by the shared scan state in a menu that can be opened and
 * closed. Whether it is open is kept in that state and not in the component, so other components,
 * such as the menu's items, can close it as well.
 */
import { Component, computed, inject } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { closeOnEscape } from '@app/ui/dialogs/escape';
import { swallowOutsideClicks } from '@app/ui/dialogs/outside-clicks';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { ClickOutsideDirective } from '@app/ui/inputs/click-outside.directive';
import { ObdStateService } from '../obd-state.service';
import { DtcResetInfoComponent } from './dtc-reset-info.component';
import { ObdMenuItemComponent } from './obd-menu-item.component';

/** The trouble codes of the open appraisal's scan. */
@Component({
  selector: 'obd-menu',
  imports: [
    BrontIconComponent,
    ClickOutsideDirective,
    DtcResetInfoComponent,
    ObdMenuItemComponent,
    TranslatePipe,
  ],
  templateUrl: './obd-menu.component.html',
  styleUrl: './obd-menu.component.scss',
})
export class ObdMenuComponent {
  protected readonly obdState = inject(ObdStateService);
  protected readonly state = this.obdState.selectSignal((state) => state);
  /**
   * A green scan lists nothing, even if its record carries items.
   */
  protected readonly items = computed(() =>
    this.state().color === 'green' ? [] : this.state().items,
  );

  constructor() {
    // Handed over as a function, so that the helpers for Escape and outside clicks can ask for the
    // present state instead of the one at creation.
    const isOpen = () => this.state().isMenuOpen;
    closeOnEscape(() => this.obdState.closeMenu(), isOpen);
    swallowOutsideClicks(isOpen);
  }

  protected toggle(): void {
    if (this.state().isMenuOpen) this.obdState.closeMenu();
    else this.obdState.openMenu();
  }
}
