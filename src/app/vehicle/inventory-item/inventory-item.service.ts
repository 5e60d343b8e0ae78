import { Injectable, inject } from '@angular/core';
import { BaseStore } from '@app/core/base/base-store';
import { OpenVehicleService } from '@app/core/navigation/open-vehicle';
import { UserScope } from '@app/core/state/user-scope';
import { sameStill } from '@app/core/utils/still';
import { InventoryPhotoGalleryService } from '@app/vehicle/photos/gallery/inventory-photo-gallery.service';
import { PhotoUtils } from '@app/vehicle/photos/gallery/photo-utils';
import { PhotoOverlaysApi } from '@app/vehicle/photos/overlay-manager/photo-overlays.api';
import { AppraisalInventoryImagesStateService } from '@app/vehicle/photos/sources/appraisal-inventory-images-state.service';
import type { Photo } from '@app/vehicle/record/model/photo';
import { BehaviorSubject, Observable, distinctUntilChanged, filter, map } from 'rxjs';
import { InventoryItem } from './inventory-item';
import { InventoryItemLoadingStateService } from './inventory-item-loading-state.service';
import { InventoryItemState, checkedPhotos, photoFlags } from './inventory-item-state';
import { type ImageStatusBody, InventoryItemApi } from './inventory-item.api';

type PhotoId = number | string;

/** Holds the vehicle of the inventory whose page is open. */
@Injectable({ providedIn: 'root' })
export class InventoryItemService extends BaseStore<InventoryItemState> {
  private readonly api = inject(InventoryItemApi);
  private readonly appraisalImages = inject(AppraisalInventoryImagesStateService);
  private readonly loadingState = inject(InventoryItemLoadingStateService);
  private readonly openVehicle = inject(OpenVehicleService);
  private readonly overlays = inject(PhotoOverlaysApi);
  private readonly photoGallery = inject(InventoryPhotoGalleryService);
  private readonly heldItems = new BehaviorSubject<InventoryItem | null>(null);

  /** Emits only while an item is held. */
  readonly inventoryItem$: Observable<InventoryItem> = this.heldItems.pipe(
    filter((item) => item !== null),
  );
  readonly isReadOnly$: Observable<boolean> = this.inventoryItem$.pipe(
    map(({ read_only }) => !!read_only),
    distinctUntilChanged(),
  );

  constructor() {
    super(InventoryItemState.create());
    inject(UserScope).onEnd(() => this.reset());
    this.photoGallery.kept$.subscribe(({ vin, photo }) => {
      const { invItem } = this.state;
      if (invItem?.vin === vin) {
        this.setPhotos(PhotoUtils.withPhoto(invItem.inventory_images, photo));
      }
    });
  }

  /** The screens shared with appraisals take the vehicle from here. */
  get isInventoryContext(): boolean {
    return this.openVehicle.isInventoryContext();
  }

  setInventoryContext(isInventoryContext: boolean): void {
    this.openVehicle.isInventoryContext.set(isInventoryContext);
  }

  getInventoryItem(): InventoryItem | null {
    return this.state.invItem;
  }

  override setState(partial: Partial<InventoryItemState>): InventoryItemState | undefined {
    return super.setState({ ...partial, ...photoFlags(this.compileStateChange(partial)) });
  }

  setInventoryItemObjectFromJson(json: Partial<InventoryItem>): void {
    this.hold(InventoryItem.fromJson(json));
  }

  setPartialInvItem(partial: Partial<InventoryItem>): void {
    const item = this.state.invItem;
    if (item) this.hold(Object.assign(item, partial));
  }

  /** The back end has them already. */
  setPhotos(photos: Photo[]): void {
    this.appraisalImages.setImagesUrls(photos.flatMap(({ org_img }) => org_img ?? []));
    this.setPartialInvItem({ inventory_images: photos, image_count: photos.length });
  }

  /** Sends the given fields alone, so that edits not yet saved elsewhere stay where they are. */
  async patchInventoryItem(partial: Partial<InventoryItem>): Promise<void> {
    this.setPartialInvItem(partial);
    const isStillOpen = this.sameItem();
    const reply = await this.api.patchInventoryItem(partial, this.state.invItem?.vin ?? '');
    // The back end adds the costs up.
    const total_cost = reply?.total_cost;
    if (
      total_cost !== undefined &&
      total_cost !== this.state.invItem?.total_cost &&
      isStillOpen()
    ) {
      this.setPartialInvItem({ total_cost });
    }
  }

  async saveImageStatus(body: ImageStatusBody): Promise<void> {
    const isStillOpen = this.sameItem();
    try {
      const reply = await this.api.saveImageStatus(body, this.heldItem().vin);
      const { image_status, image_status_note } = { ...body, ...reply };
      if (isStillOpen()) this.setPartialInvItem({ image_status, image_status_note });
    } finally {
      // A reset would throw the page back to its loader.
      if (isStillOpen()) this.loadingState.setPartialState({ isLoading: false });
    }
  }

  checkAllPhotos(): void {
    const photos = this.state.invItem?.inventory_images ?? [];
    this.setState({
      checkedPhotos: Object.fromEntries(photos.map(({ imageid }) => [String(imageid), true])),
    });
  }

  async applyOverlayToCheckedPhotos(): Promise<void> {
    const { selectedOverlayId } = this.state;
    if (selectedOverlayId === null) return;
    await this.changeCheckedPhotos((vin, ids) =>
      this.overlays.applyOverlayToMany(vin, ids, selectedOverlayId),
    );
  }

  async revertOverlaysOnCheckedPhotos(): Promise<void> {
    await this.changeCheckedPhotos((vin, ids) => this.overlays.revertMany(vin, ids));
  }

  reset(): void {
    this.openVehicle.close('inventory');
    this.heldItems.next(null);
    this.photoGallery.vin = '';
    this.setState(InventoryItemState.create());
  }

  /** Asked after a wait: whether the vehicle on the screen is still the same. */
  sameItem(): () => boolean {
    return sameStill(() => this.state.invItem?.vin);
  }

  private hold(invItem: InventoryItem): void {
    this.photoGallery.vin = invItem.vin;
    this.setState({ invItem });
    this.heldItems.next(invItem);
  }

  private heldItem(): InventoryItem {
    if (!this.state.invItem) throw new Error('No inventory item is open.');
    return this.state.invItem;
  }

  private async changeCheckedPhotos(
    change: (vin: string, ids: PhotoId[]) => Promise<Photo[]>,
  ): Promise<void> {
    const { vin } = this.heldItem();
    const ids = checkedPhotos(this.state).flatMap(({ imageid }) => imageid ?? []);
    if (!ids.length) return;
    const isStillOpen = this.sameItem();
    const changed = new Map(
      (await change(vin, ids)).map((photo) => [String(photo.imageid), photo]),
    );
    if (!isStillOpen()) return;
    const photos = this.heldItem().inventory_images ?? [];
    this.setPartialInvItem({
      inventory_images: photos.map((photo) => ({
        ...photo,
        ...changed.get(String(photo.imageid)),
      })),
    });
  }
}
