/*
 * Offers the dealership's overlay pictures as choices and applies the chosen one to the checked
 * photos, or reverts them. The records come from the overlay store and are loaded when the
 * component is created. The choice itself is written to the inventory item state, and applying
 * passes no argument because the item service works from that shared state. Applying and reverting
 * run through one guarded helper, so they cannot overlap.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { UserPermissions } from '@app/core/common/user-permissions';
import { NavService } from '@app/core/navigation/nav.service';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { PillButtonComponent } from '@app/ui/buttons/pill-button.component';
import { TextButtonComponent } from '@app/ui/buttons/text-button.component';
import { DropdownComponent } from '@app/ui/dialogs/dropdown.component';
import { SelectInputComponent } from '@app/ui/forms/inputs/select-input.component';
import { ClickOutsideDirective } from '@app/ui/inputs/click-outside.directive';
import { InventoryItemService } from '@app/vehicle/inventory-item/inventory-item.service';
import { OverlayManagerStore } from '@app/vehicle/photos/overlay-manager/overlay-manager.store';

/** Lays one of the dealership's pictures over the checked photos, or takes it off again. */
@Component({
  selector: 'inventory-photos-overlay-dropdown',
  imports: [
    ClickOutsideDirective,
    DropdownComponent,
    PillButtonComponent,
    SelectInputComponent,
    TextButtonComponent,
    TranslatePipe,
  ],
  templateUrl: './inventory-photos-overlay-dropdown.component.html',
  styles: `
    :host {
      position: relative;
    }

    .content {
      display: grid;
      gap: var(--space-3);
    }

    .links {
      display: flex;
      justify-content: space-between;
    }
  `,
})
export class InventoryPhotosOverlayDropdownComponent {
  private readonly itemService = inject(InventoryItemService);
  private readonly navService = inject(NavService);
  private readonly overlayStore = inject(OverlayManagerStore);

  protected readonly dropdownConfig = {
    width: '254px',
    padding: '20px',
    positionFromTop: '26px',
    positionFromRight: '0',
    hasArrow: false,
  };
  /**
   * Its null id matches the "nothing chosen" case of choose().
   */
  protected readonly placeholder = {
    id: null,
    label: 'inventoryPhotos.overlayDropdown.selectPlaceholder',
  };
  /**
   * Evaluated once on creation and not a signal, so a later change to the user's permissions does
   * not show until the component is created again.
   */
  protected readonly mayManageOverlays = UserPermissions.photoOverlayManagerAllowed(
    inject(VexaService).user?.profile,
  );
  protected readonly isOpen = signal(false);
  protected readonly isChanging = signal(false);
  protected readonly overlays = this.overlayStore.selectSignal((state) => state);
  protected readonly state = this.itemService.selectSignal((state) => state);
  /**
   * The ids become strings for the select input, and choose() turns them back into numbers. The
   * full record travels along as data.
   */
  protected readonly choices = computed(() =>
    this.overlays().records.map((record) => ({
      id: String(record.id),
      label: record.title,
      data: { record },
    })),
  );

  constructor() {
    void this.overlayStore.fetchRecords(null, true);
  }

  protected choose(id: string | null): void {
    // The id "12" is stored as the number 12. Null or an empty string clears the choice, which
    // keeps NaN out of the state.
    this.itemService.setPartialState({ selectedOverlayId: id ? Number.parseInt(id, 10) : null });
  }

  protected apply(): void {
    // Passes a function instead of a started call, so the guard in change() can still refuse
    // before any work begins.
    void this.change(() => this.itemService.applyOverlayToCheckedPhotos());
  }

  protected revert(): void {
    void this.change(() => this.itemService.revertOverlaysOnCheckedPhotos());
  }

  protected manageOverlays(): void {
    // Takes the present page along as a query parameter for the way back.
    void this.navService.goToPhotoOverlayManager(this.navService.currentBackUrlEncodedQueryParam);
  }

  private async change(action: () => Promise<void>): Promise<void> {
    // One flag serves both actions: while an overlay is being applied, a click on revert is
    // ignored, and the other way round.
    if (this.isChanging()) return;
    this.isChanging.set(true);
    await action();
    this.isChanging.set(false);
  }
}
