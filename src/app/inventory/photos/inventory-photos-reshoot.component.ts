import { Component, computed, inject, signal } from '@angular/core';
import { isManagerRole } from '@app/core/common/roles';
import { Translatable } from '@app/core/common/translatable';
import { environment } from '@app/core/platform/environment';
import { ExternalLinkDirective } from '@app/core/platform/external-link.directive';
import { logError } from '@app/core/session/http/errors';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { PillButtonComponent } from '@app/ui/buttons/pill-button.component';
import { InventoryItemLoadingStateService } from '@app/vehicle/inventory-item/inventory-item-loading-state.service';
import { InventoryItemService } from '@app/vehicle/inventory-item/inventory-item.service';
import { InventoryPhotoStatus } from '@app/vehicle/inventory-item/inventory-photo-status';
import { InventoryPhotosConfirmReshootComponent } from './inventory-photos-confirm-reshoot.component';
import { InventoryPhotosReshootPendingComponent } from './inventory-photos-reshoot-pending.component';

const { NO_PHOTOS, NOT_ENOUGH_PHOTOS, NEED_PHOTOS_ACTION, NEED_PHOTOS_APPROVAL } =
  InventoryPhotoStatus;

const TOO_FEW: unknown[] = [NO_PHOTOS, NOT_ENOUGH_PHOTOS];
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

  protected readonly examplesUrl = `${environment.website.help}vehicle-photos`;
  protected readonly isReadOnly = this.itemService.selectSignal(
    ({ invItem }) => !!invItem?.read_only,
  );
  protected readonly isLoading = this.loadingState.selectSignal(({ isLoading }) => isLoading);
  protected readonly isConfirming = signal(false);

  protected readonly errorMessage = computed(() => {
    const { count, status } = this.photos();
    const minimum = this.profile()?.dealer?.dealer_inventory_min_photos ?? 0;
    if (status === NEED_PHOTOS_ACTION) return 'inventoryPhotos.errors.flaggedForReshoot';
    if (!TOO_FEW.includes(status) || (count ?? 0) >= minimum) return null;
    return new Translatable('inventoryPhotos.errors.minimumPhotos', { numPhotos: minimum });
  });
  protected readonly reshootPendingVisible = computed(() => PENDING.includes(this.photos().status));
  protected readonly flagButtonVisible = computed(
    () =>
      isManagerRole(this.profile()?.user_role) &&
      !this.isConfirming() &&
      !this.reshootPendingVisible() &&
      !!this.photos().count,
  );

  protected async confirmReshoot(note: string | null): Promise<void> {
    this.loadingState.setPartialState({ isLoading: true });
    try {
      await this.itemService.saveImageStatus({
        image_status_note: note,
        image_status: NEED_PHOTOS_ACTION,
      });
    } catch (error) {
      logError(error);
    }
    this.isConfirming.set(false);
  }

  protected logState(): void {
    console.log(this.errorMessage(), this.photos(), this.isConfirming());
  }
}
