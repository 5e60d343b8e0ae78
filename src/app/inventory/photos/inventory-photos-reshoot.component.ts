/*
 * Decides what to say about the photos of the open vehicle and which step is open to the user.
 * Status and count come from the item service, the role from the current user, and the missing
 * number from the shared helper. A manager first opens the note form and then confirms, which
 * stores the note together with the status asking for action. That status in turn brings up the
 * pending banner and takes away the flag button.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { isManagerRole } from '@app/core/common/roles';
import { Translatable } from '@app/core/common/translatable';
import { environment } from '@app/core/platform/environment';
import { ExternalLinkDirective } from '@app/core/platform/external-link.directive';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { PillButtonComponent } from '@app/ui/buttons/pill-button.component';
import { isFormUnsent } from '@app/ui/forms/base/unsent-fields';
import { InventoryItemLoadingStateService } from '@app/vehicle/inventory-item/inventory-item-loading-state.service';
import { InventoryItemService } from '@app/vehicle/inventory-item/inventory-item.service';
import { InventoryPhotoStatus } from '@app/vehicle/inventory-item/inventory-photo-status';
import { injectMissingPhotos } from './inject-missing-photos';
import { InventoryPhotosConfirmReshootComponent } from './inventory-photos-confirm-reshoot.component';
import { InventoryPhotosReshootPendingComponent } from './inventory-photos-reshoot-pending.component';

const { NEED_PHOTOS_ACTION, NEED_PHOTOS_APPROVAL } = InventoryPhotoStatus;
/**
 * Typed as unknown so that includes() accepts the null used when no status is held.
 */
const PENDING: unknown[] = [NEED_PHOTOS_ACTION, NEED_PHOTOS_APPROVAL];

/** Says what is wrong with the photos, and lets a manager ask for better ones. */
@Component({
  selector: 'inventory-photos-reshoot',
  imports: [
    ExternalLinkDirective,
    InventoryPhotosConfirmReshootComponent,
    InventoryPhotosReshootPendingComponent,
    PillButtonComponent,
    TranslatePipe,
  ],
  templateUrl: './inventory-photos-reshoot.component.html',
  styleUrl: './inventory-photos-reshoot.component.scss',
})
export class InventoryPhotosReshootComponent {
  private readonly itemService = inject(InventoryItemService);
  private readonly loadingState = inject(InventoryItemLoadingStateService);
  private readonly user = inject(VexaService).currentUser;
  private readonly profile = computed(() => this.user()?.profile);
  private readonly photos = this.itemService.selectSignal(({ invItem }) => ({
    count: invItem?.image_count ?? null,
    status: invItem?.image_status ?? null,
  }));

  protected readonly missingPhotos = injectMissingPhotos();
  protected readonly examplesUrl = `${environment.website.help}vehicle-photos`;
  protected readonly isReadOnly = this.itemService.isReadOnly;
  protected readonly isLoading = this.loadingState.selectSignal(({ isLoading }) => isLoading);
  /**
   * Starts open if a note was left unsent, so the user finds the form again instead of just the
   * flag button.
   */
  protected readonly isConfirming = signal(isFormUnsent('inventory-photos-confirm-reshoot'));

  protected readonly errorMessage = computed(() => {
    // A flag set by a manager outranks a shortage: if both apply, only the flagged message is
    // given.
    if (this.photos().status === NEED_PHOTOS_ACTION) {
      return 'inventoryPhotos.errors.flaggedForReshoot';
    }
    const numPhotos = this.missingPhotos();
    // When no photos are missing, the null is passed through as "no message". With a minimum of 8
    // and 3 photos, the message names 8, the number wanted, not the 5 still lacking.
    return numPhotos && new Translatable('inventoryPhotos.errors.minimumPhotos', { numPhotos });
  });
  protected readonly reshootPendingVisible = computed(() => PENDING.includes(this.photos().status));
  /**
   * Needs a manager, no open note form, no reshoot already pending and at least one photo. A count
   * of 0 and an unknown count both hide the button.
   */
  protected readonly flagButtonVisible = computed(
    () =>
      isManagerRole(this.profile()?.user_role) &&
      !this.isConfirming() &&
      !this.reshootPendingVisible() &&
      !!this.photos().count,
  );

  protected async confirmReshoot(note: string | null): Promise<void> {
    this.loadingState.setPartialState({ isLoading: true });
    // Note and status go in one call, so the flag is not stored without its reason.
    const isSaved = await this.itemService.saveImageStatus({
      image_status_note: note,
      image_status: NEED_PHOTOS_ACTION,
    });
    // The form closes only after a successful save; otherwise it stays open with the note still in
    // it, ready for another try.
    if (isSaved) this.isConfirming.set(false);
  }

  protected logState(): void {
    console.log(this.errorMessage(), this.photos(), this.isConfirming());
  }
}
