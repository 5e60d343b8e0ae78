/*
 * Holds one vehicle and settles changes made here with answers that come in later. A changed field
 * is shown at once, noted in unsaved and sent alone; the answer is then merged field by field,
 * leaving out what has been changed since. Photos changed in the gallery arrive through its
 * streams and are merged into the same vehicle. As another vehicle may be opened during any
 * request, vins are compared after the wait before anything is shown. A reset or another vin
 * forgets the changes noted so far.
 */
import { Injectable, inject } from '@angular/core';
import { BaseStore } from '@app/core/base/base-store';
import { Translatable } from '@app/core/common/translatable';
import { OpenVehicleService } from '@app/core/navigation/open-vehicle';
import { ChangeSender } from '@app/core/session/http/change-sender';
import { logError } from '@app/core/session/http/errors';
import {
  type Outcome,
  type Refused,
  type Unknown,
  textOfFailure,
} from '@app/core/session/http/outcome';
import { UserScope } from '@app/core/state/user-scope';
import { sameStill } from '@app/core/utils/still';
import { joinNonEmpty } from '@app/core/utils/texts';
import { UnsentFields } from '@app/ui/forms/base/unsent-fields';
import { NotificationService } from '@app/ui/notifications/notification.service';
import { InventoryPhotoGalleryService } from '@app/vehicle/photos/gallery/inventory-photo-gallery.service';
import { PhotoUtils } from '@app/vehicle/photos/gallery/photo-utils';
import { PhotoOverlaysApi } from '@app/vehicle/photos/overlay-manager/photo-overlays.api';
import { AppraisalInventoryImagesStateService } from '@app/vehicle/photos/sources/appraisal-inventory-images-state.service';
import { sameId } from '@app/vehicle/record/model/loose';
import type { Photo } from '@app/vehicle/record/model/photo';
import { omit, pick, pickBy } from 'lodash-es';
import { Observable, distinctUntilChanged, filter, map } from 'rxjs';
import { FieldsOnTheirWay } from './fields-on-their-way';
import { InventoryItem, type InventoryItemReply } from './inventory-item';
import { InventoryItemLoadingStateService } from './inventory-item-loading-state.service';
import { InventoryItemState, checkedPhotos, photoFlags } from './inventory-item-state';
import { type ImageStatusBody, InventoryItemApi } from './inventory-item.api';

type PhotoId = number | string;

/** Long enough for who looks elsewhere. */
const FAILURE_TIME = 8_000;
/** Of these, the screens that change them know more than the answer to another save. */
const SAVED_ELSEWHERE = [
  'choice_values',
  'image_count',
  'image_status',
  'image_status_note',
  'inventory_images',
  'options',
  'tags',
  'vdp_description',
] as const satisfies (keyof InventoryItem)[];

/** Holds the vehicle of the inventory whose page is open. */
@Injectable({ providedIn: 'root' })
export class InventoryItemService extends BaseStore<InventoryItemState> {
  private readonly api = inject(InventoryItemApi);
  private readonly appraisalImages = inject(AppraisalInventoryImagesStateService);
  private readonly loadingState = inject(InventoryItemLoadingStateService);
  private readonly notifications = inject(NotificationService);
  private readonly openVehicle = inject(OpenVehicleService);
  private readonly overlays = inject(PhotoOverlaysApi);
  private readonly photoGallery = inject(InventoryPhotoGalleryService);
  private readonly sender = inject(ChangeSender);

  private readonly unsaved = new FieldsOnTheirWay<InventoryItem>();
  /**
   * Both are functions, so the entered fields and the vin are looked up when they are needed, not
   * when the service is created.
   */
  private readonly unsent = new UnsentFields(() => this.unsaved.entered(), {
    name: 'vehicle in stock',
    place: () => this.state.invItem?.vin,
  });

  /** Emits only while an item is held. */
  readonly inventoryItem$: Observable<InventoryItem> = this.select$(({ invItem }) => invItem).pipe(
    filter((item) => item !== null),
  );
  /**
   * Unlike inventoryItem$ this also emits when nothing is held, with undefined.
   */
  readonly vin$: Observable<string | undefined> = this.select$(({ invItem }) => invItem?.vin);
  readonly isReadOnly$: Observable<boolean> = this.inventoryItem$.pipe(
    map(({ read_only }) => !!read_only),
    distinctUntilChanged(),
  );

  readonly item = this.selectSignal(({ invItem }) => invItem);
  readonly isReadOnly = this.selectSignal(({ invItem }) => !!invItem?.read_only);

  constructor() {
    super(InventoryItemState.create());
    // The service is provided in root and outlives the user's session, so the vehicle must be
    // dropped explicitly.
    inject(UserScope).onEnd(() => this.reset());
    // A failure for a vehicle that was left needs no read, as there is no page to correct. These
    // subscriptions last as long as the service, hence no unsubscribing.
    this.photoGallery.failed$
      .pipe(filter((vin) => vin === this.state.invItem?.vin))
      .subscribe((vin) => void this.lookAgain(vin));
    this.photoGallery.kept$.subscribe(({ vin, photo }) =>
      this.updatePhotos(vin, (photos) => PhotoUtils.withPhoto(photos, photo)),
    );
    // A look at the vehicle may have brought it back meanwhile.
    this.photoGallery.deleted$.subscribe(({ vin, photo }) =>
      this.updatePhotos(vin, (photos) =>
        photos.filter(({ imageid }) => !sameId(imageid, photo.imageid)),
      ),
    );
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

  /**
   * Derives the photo counts and flags from the state, so whoever changes the checked photos or
   * the images needn't set them too.
   */
  protected override fieldsThatFollow(state: InventoryItemState): Partial<InventoryItemState> {
    return photoFlags(state);
  }

  setInventoryItemObjectFromJson(json: Partial<InventoryItem>): void {
    this.hold(InventoryItem.fromJson(json));
  }

  /**
   * The merged vehicle passes through fromJson and hold like one that was just read. As long as
   * the partial brings no other vin, the changes on their way survive. Does nothing when no
   * vehicle is held.
   */
  setPartialInvItem(partial: Partial<InventoryItem>): void {
    const item = this.state.invItem;
    if (item) this.setInventoryItemObjectFromJson({ ...item, ...partial });
  }

  /** The back end has them already. */
  setPhotos(photos: Photo[]): void {
    // Photos without an address are dropped from this list, so it can be shorter than image_count,
    // which counts them all.
    this.appraisalImages.setImagesUrls(photos.flatMap(({ org_img }) => org_img ?? []));
    this.setPartialInvItem({ inventory_images: photos, image_count: photos.length });
  }

  /**
   * Saves what the user has changed, also of a vehicle that was left, and tells him where he then is
   * when that failed. Answers what the back end has then, or null.
   */
  async save(
    change: Partial<InventoryItem>,
    refused: string,
    item = this.state.invItem,
  ): Promise<Partial<InventoryItemReply> | null> {
    const outcome = await this.patchInventoryItem(change, item);
    if (outcome.kind === 'taken') return outcome.reply;
    // A failure is kept quiet when a newer change of the same field is still on its way, since
    // that one will report for itself. For a vehicle that was left this can't be asked: unsaved
    // only knows the open one.
    const isOvertaken = this.isOpen(item) && this.unsaved.hasAnyOf(change);
    if (!isOvertaken) this.tellNotSaved(outcome, refused, item);
    return null;
  }

  /** Shows the given fields and sends them alone. What isn't saved is shown as the back end has it. */
  async patchInventoryItem(
    change: Partial<InventoryItem>,
    item = this.state.invItem,
  ): Promise<Outcome<Partial<InventoryItemReply>>> {
    const vin = item?.vin ?? '';
    let asked = item;
    if (this.isOpen(item)) {
      // Must come before the change is shown: afterwards the held vehicle no longer has the old
      // values.
      this.unsaved.begin(change, this.state.invItem);
      this.setPartialInvItem(change);
      // Taken anew because follow compares with it. Against the vehicle from before the change,
      // the changed fields would look edited since, and the reply's values for them would be
      // dropped.
      asked = this.state.invItem;
    }
    const outcome = await this.api.patchInventoryItem(change, vin);
    const isTaken = outcome.kind === 'taken';
    if (outcome.kind === 'refused') await this.lookAgain(vin);
    // The page shows another vehicle by now, and unsaved was cleared for it, so neither may be
    // touched.
    if (!this.isOpen(item)) return outcome;
    // On success this shows the sent values again, in case a read has put older ones in their
    // place meanwhile.
    this.setPartialInvItem(this.unsaved.end(change, isTaken));
    // The back end adds the costs up.
    if (isTaken) this.follow(omit(outcome.reply, SAVED_ELSEWHERE), asked);
    return outcome;
  }

  /** Colleagues may have changed the vehicle, or begun its sale, which locks its page. */
  async lookAgain(vin = this.state.invItem?.vin): Promise<void> {
    // Kept from before the wait, so that follow can tell what was changed here while the read was
    // under way.
    const asked = this.state.invItem;
    if (!vin) return;
    // A failed read is logged, not thrown, so a caller can still go on to tell of the save that
    // failed.
    const latest = await this.api.getInventoryItem(vin).catch(logError);
    if (latest && asked?.vin === vin) this.follow(latest, asked);
  }

  /** Another try doesn't help once the sale of the vehicle has begun. */
  tellNotSaved(failure: Refused | Unknown, refused: string, item: InventoryItem | null): void {
    const { invItem } = this.state;
    // Reads the lock from the held vehicle, so after a refusal callers have to await lookAgain
    // first; otherwise a sale that has just begun would go unnoticed.
    const isLocked = failure.kind === 'refused' && item?.vin === invItem?.vin && invItem?.read_only;
    const text = isLocked ? 'inventoryItem.alert.readOnlySalePending' : refused;
    this.tellFailure(textOfFailure(failure, text), item);
  }

  /** Names the vehicle: it may have been left by the time that its user reads this. */
  tellFailure(text: string, item: InventoryItem | null = null): void {
    // If year, make and model are all missing, as with no item, the text is shown without a
    // vehicle in front.
    const vehicle = joinNonEmpty([item?.year, item?.make, item?.model], ' ');
    const outcome = new Translatable(text);
    this.notifications.showErrorMessageOnInventory(
      vehicle ? new Translatable('delivery.outcome', { vehicle, outcome }) : outcome,
      {},
      { timeoutInMs: FAILURE_TIME },
    );
  }

  async saveImageStatus(body: ImageStatusBody): Promise<boolean> {
    // Rejects when no vehicle is held. The item is fixed here, so that the message after the wait
    // names the vehicle that was meant.
    const item = this.heldItem();
    const isStillOpen = this.sameItem();
    const outcome = await this.api.saveImageStatus(body, item.vin);
    const isTaken = outcome.kind === 'taken';
    if (outcome.kind === 'refused') await this.lookAgain(item.vin);
    if (!isTaken) this.tellNotSaved(outcome, 'photoChangeNotSaved', item);
    // The message above goes out in either case, but the fields and the loader belong to whatever
    // vehicle is on the page.
    if (isStillOpen()) {
      if (isTaken) {
        // After a lost answer the reply is the whole vehicle that was read back. Picking these two
        // keeps its other fields from overwriting the page.
        const fields = ['image_status', 'image_status_note'] as const;
        this.setPartialInvItem({ ...body, ...pick(outcome.reply, fields) });
      }
      // A reset would throw the page back to its loader.
      this.loadingState.setPartialState({ isLoading: false });
    }
    return isTaken;
  }

  checkAllPhotos(): void {
    const photos = this.state.invItem?.inventory_images ?? [];
    // The record is built from the present photos alone, so entries of photos that are gone
    // disappear.
    this.setState({
      checkedPhotos: Object.fromEntries(photos.map(({ imageid }) => [String(imageid), true])),
    });
  }

  async applyOverlayToCheckedPhotos(): Promise<void> {
    const { selectedOverlayId } = this.state;
    // Compared with null and not just tested for truth, so an id of 0 would still count as a
    // choice.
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
    this.photoGallery.vin = '';
    this.unsaved.clear();
    this.setState(InventoryItemState.create());
  }

  isOpen(item: InventoryItem | null): boolean {
    // Compares vins because each change replaces the held object. No item counts as open when none
    // is held.
    return item?.vin === this.state.invItem?.vin;
  }

  /** Asked after a wait: whether the vehicle on the screen is still the same. */
  sameItem(): () => boolean {
    return sameStill(() => this.state.invItem?.vin);
  }

  /** Shows what the back end has answered. What was changed here since it was asked stays. */
  private follow(answer: Partial<InventoryItem>, asked: InventoryItem | null): void {
    const { invItem } = this.state;
    if (!asked || invItem?.vin !== asked.vin) return;
    // A field of the answer is used only if the held value is still the one from when it was
    // asked: asked at 24,000 and changed to 25,000 since, the price in the answer is left out.
    // Lists and objects are compared by reference.
    const isUnchanged = (_: unknown, field: string) =>
      invItem[field as keyof InventoryItem] === asked[field as keyof InventoryItem];
    this.setPartialInvItem(pickBy(this.unsaved.besides(answer), isUnchanged));
  }

  private hold(invItem: InventoryItem): void {
    // Has to be compared before setState replaces the held vehicle. The same vin coming in again
    // keeps its changes.
    if (invItem.vin !== this.state.invItem?.vin) this.unsaved.clear();
    this.photoGallery.vin = invItem.vin;
    this.setState({ invItem });
    // Comes after setState because unsent takes its place from the vin in the state.
    const unsent = this.unsent.fitting(invItem);
    // Saving leads back into hold through setPartialInvItem, so these fields must not be handed
    // out a second time, or this would never end.
    if (Object.keys(unsent).length > 0) void this.saveUnsent(unsent);
  }

  /** The session ended before the back end had them. */
  private async saveUnsent(change: Partial<InventoryItem>): Promise<void> {
    // When this is null, save has dealt with the failure message already; even an empty reply
    // counts as success.
    if (await this.save(change, 'inventoryItem.notSaved')) {
      this.notifications.showSuccessMessageOnInventory('inventoryItem.savedAfterLogin');
    }
  }

  private updatePhotos(vin: string, update: (photos: Photo[]) => Photo[]): void {
    const { invItem } = this.state;
    // News about a vehicle that isn't held is dropped, so photos never get into another one.
    if (invItem?.vin === vin) this.setPhotos(update(invItem.inventory_images ?? []));
  }

  private heldItem(): InventoryItem {
    if (!this.state.invItem) throw new Error('No inventory item is open.');
    return this.state.invItem;
  }

  private async changeCheckedPhotos(
    change: (vin: string, ids: PhotoId[]) => Promise<Photo[]>,
  ): Promise<void> {
    const item = this.heldItem();
    const checked = checkedPhotos(this.state);
    // Photos without an id can't be named to the back end. If none remain, nothing is sent.
    const ids = checked.flatMap(({ imageid }) => imageid ?? []);
    if (!ids.length) return;
    const isStillOpen = this.sameItem();
    const outcome = await this.sender.send({
      send: () => change(item.vin, ids),
      // Each picture that was changed has another address.
      readBack: async () => {
        const { inventory_images = [] } = await this.api.getInventoryItem(item.vin);
        // Remembers the addresses from before the change. If photo 11 had "a" and now has "b", it
        // was changed; a single checked photo that still has its old address makes the result
        // null, so the change doesn't count as taken.
        const before = new Map(checked.map(({ imageid, org_img }) => [imageid, org_img]));
        const now = inventory_images.filter(({ imageid }) => before.has(imageid));
        return now.every((photo) => photo.org_img !== before.get(photo.imageid)) ? now : null;
      },
    });
    if (outcome.kind !== 'taken') {
      if (outcome.kind === 'refused') await this.lookAgain(item.vin);
      this.tellNotSaved(outcome, 'photoChangeNotSaved', item);
      return;
    }
    if (!isStillOpen()) return;
    // Keyed by text, so that an id of 11 and one of "11" meet.
    const changed = new Map(outcome.reply.map((photo) => [String(photo.imageid), photo]));
    // Read again after the wait, so photos added or removed meanwhile are respected. Order stays,
    // and photos that the reply doesn't mention keep their fields.
    const photos = this.heldItem().inventory_images ?? [];
    this.setPartialInvItem({
      inventory_images: photos.map((photo) => ({
        ...photo,
        ...changed.get(String(photo.imageid)),
      })),
    });
  }
}
