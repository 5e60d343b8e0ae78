/*
 * Shows a banner with the note on why photos must be taken again, and gives managers a button to
 * finish the matter. The note comes from the held item, the role from the current user, and the
 * button stores the approved status through the item service. The component does not hide itself;
 * the reshoot component works out from the photo status whether the banner is due.
 */
import { Component, computed, inject, input } from '@angular/core';
import { isManagerRole } from '@app/core/common/roles';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { PillButtonComponent } from '@app/ui/buttons/pill-button.component';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { flag } from '@app/ui/input-transforms';
import { InventoryItemService } from '@app/vehicle/inventory-item/inventory-item.service';
import { InventoryPhotoStatus } from '@app/vehicle/inventory-item/inventory-photo-status';

/** Photos are to be taken again, or wait for a manager's look. */
@Component({
  selector: 'inventory-photos-reshoot-pending',
  imports: [BrontIconComponent, PillButtonComponent, TranslatePipe],
  template: `
    <bront-icon name="photo_camera" color="#ffffff" [fontSizePx]="20" />
    <span>{{ 'inventoryPhotos.reshootPending.label' | translate: { note: note() } }}</span>
    @if (isManager()) {
      <pill-button
        label="inventoryPhotos.completeReshoot.label"
        flavorKey="cancel"
        isBoxy
        minWidth="122px"
        height="26px"
        data-qa="inventory-photos-complete-reshoot-button"
        [disabled]="isLoading() || disabled()"
        (onClick)="completeReshoot()"
      />
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      gap: var(--space-2);
      align-items: center;
      padding: var(--space-2) var(--space-3);
      border-radius: 4px;
      background: var(--color-red);
      color: var(--color-white);
    }

    span {
      flex: 1 1 180px;
      overflow-wrap: anywhere;
    }
  `,
})
export class InventoryPhotosReshootPendingComponent {
  /**
   * Either of these inputs disables the button. They have no effect on the text, which stays
   * readable during loading.
   */
  readonly isLoading = input(false, { transform: flag });
  readonly disabled = input(false, { transform: flag });

  private readonly itemService = inject(InventoryItemService);
  private readonly user = inject(VexaService).currentUser;

  /**
   * A signal, so the button comes or goes if the current user changes. Without a user the role
   * passed on is undefined.
   */
  protected readonly isManager = computed(() => isManagerRole(this.user()?.profile.user_role));
  /**
   * Falls back to an empty string, so the translated label never receives null or undefined for
   * its placeholder.
   */
  protected readonly note = this.itemService.selectSignal(
    ({ invItem }) => invItem?.image_status_note ?? '',
  );

  protected completeReshoot(): void {
    // Sends the status without a note, unlike flagging, which sends both. The result is not
    // awaited: what the page shows next follows from the status held by the item service.
    void this.itemService.saveImageStatus({ image_status: InventoryPhotoStatus.PHOTOS_APPROVED });
  }
}
