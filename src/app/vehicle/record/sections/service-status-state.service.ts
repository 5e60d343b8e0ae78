/*
 * Describes the vehicle's service and warranty statuses, their price and the photos that prove
 * them. The toggles merge their change into the appraisal's `service_status`, and the state
 * follows from there. Photos go through the appraisal's own list and are told apart by image type.
 * Not every setter saves: the reason for a failed inspection is left to the caller, and a warranty
 * toggle can be.
 */
import { Injectable } from '@angular/core';
import type { DisclosureKey } from '../model/disclosure-keys';
import type { Appraisal, ServiceStatusValues } from '../model/appraisal';
import { ServiceStatusKey, WarrantyKey } from '../model/codes';
import { ImageType } from '../model/image-type';
import { type Photo, photosOfType } from '../model/photo';
import { servicePrice } from '../pricing/section-prices';
import { SectionStore } from './section-store';

type StatusKey = ServiceStatusKey | WarrantyKey;

export interface ServiceStatusState {
  adjustments: Partial<Record<StatusKey, { adjustment: number }>> | null;
  allKeys: DisclosureKey[];
  /** Of these, one at a time. */
  mutexKeys: DisclosureKey[];
  warrantyKeys: DisclosureKey[];
  values: ServiceStatusValues;
  selectedKeys: DisclosureKey[];
  price: number;
  oemPhotos: Photo[];
  serviceRecordPhotos: Photo[];
  hasIneligibleForOfferAdjustments: boolean | null;
}

/**
 * Pairs each key with the translation key of its label, such as `serviceStatus.isServiced`.
 */
const toKeys = (keys: readonly StatusKey[]): DisclosureKey[] =>
  keys.map((key) => ({ key, translationKey: `serviceStatus.${key}` }));

const MUTEX_KEYS = toKeys(Object.values(ServiceStatusKey));
const WARRANTY_KEYS = toKeys(Object.values(WarrantyKey));
/**
 * Also sets the order of `selectedKeys`, which is filtered from this list.
 */
const ALL_KEYS = [...MUTEX_KEYS, ...WARRANTY_KEYS];

const createServiceStatusState = (): ServiceStatusState => ({
  adjustments: null,
  allKeys: ALL_KEYS,
  mutexKeys: MUTEX_KEYS,
  warrantyKeys: WARRANTY_KEYS,
  values: {},
  selectedKeys: [],
  price: 0,
  oemPhotos: [],
  serviceRecordPhotos: [],
  hasIneligibleForOfferAdjustments: null,
});

@Injectable({ providedIn: 'root' })
export class ServiceStatusStateService extends SectionStore<ServiceStatusState> {
  /**
   * Gives false, not null, before a vehicle is there.
   */
  readonly hasIneligibleForOfferAdjustments$ = this.selectBoolean$(
    (state) => !!state.hasIneligibleForOfferAdjustments,
  );

  constructor() {
    super(createServiceStatusState(), (appraisal, { conditionadj }) => {
      const values = appraisal.service_status ?? {};
      // The vehicle's table holds amounts for other sections as well, so just numbers under a
      // status key are kept: from `flunkedShopDeduction: -600` and `badCarfaxAdj: -1000` the first
      // remains.
      const amounts = Object.entries(conditionadj ?? {}).flatMap(([key, adjustment]) =>
        isStatusKey(key) && typeof adjustment === 'number' ? [[key, { adjustment }] as const] : [],
      );
      return {
        ...createServiceStatusState(),
        ...photosOf(appraisal),
        values,
        adjustments: Object.fromEntries(amounts),
        selectedKeys: ALL_KEYS.filter(({ key }) => values[key as StatusKey] === 1),
        price: servicePrice(values, conditionadj),
        // A vehicle that failed the shop's inspection must be looked at first.
        hasIneligibleForOfferAdjustments: values.flunkedShopDeduction === 1,
      };
    });
  }

  /** A second click takes the status back. */
  toggleMutexKey(key: ServiceStatusKey): void {
    // Read before the change, as the record and with it this state are about to follow.
    const isSet = this.state.values[key] === 1;
    const cleared = Object.fromEntries(MUTEX_KEYS.map((other) => [other.key, 0]));
    // The clicked key comes after the cleared ones and so wins. With `isServiced` set, a click on
    // `flunkedShopDeduction` gives 0 and 1; a further click gives 0 and 0.
    this.changeValues({ ...cleared, [key]: isSet ? 0 : 1 });
    this.appraisalStore.saveAppraisalDebounced();
  }

  toggleWarrantyKey(key: WarrantyKey, save = true): void {
    // Flips this key alone, since warranties don't exclude one another. With `save` false the
    // caller has to save.
    this.changeValues({ [key]: this.state.values[key] === 1 ? 0 : 1 });
    if (save) this.appraisalStore.saveAppraisalDebounced();
  }

  setFlunkedShopReason(reasonFlunkedShop: string): void {
    // Changes the record without asking for a save.
    this.changeValues({ reasonFlunkedShop });
  }

  addOemPhoto(photo: Photo): void {
    // The type decides which of the two photo lists shows the picture, so it is set here whatever
    // the photo came with.
    this.addPhoto({ ...photo, imageType: ImageType.OEM_CERTIFICATE });
  }

  deleteOemPhoto(photo: Photo): void {
    this.deletePhoto(photo);
  }

  addServiceRecordPhoto(photo: Photo): void {
    this.addPhoto({ ...photo, imageType: ImageType.SERVICE_STATUS });
  }

  deleteServiceRecordPhoto(photo: Photo): void {
    this.deletePhoto(photo);
  }

  galleryPhotoDeleted(): void {
    this.resetForAppraisalChange();
  }

  private addPhoto(photo: Photo): void {
    this.appraisalStore.addPhotos([photo]);
  }

  private deletePhoto(photo: Photo): void {
    // Goes by the photo's id, which is why both delete methods can share it.
    this.appraisalStore.deletePhotos([photo.imageid]);
  }

  private changeValues(changes: ServiceStatusValues): void {
    // Merges into the record's present values, so that a toggle doesn't lose the other group's
    // statuses or the reason. A missing `service_status` counts as empty.
    const { service_status } = this.appraisalStore.getAppraisal();
    this.change({ service_status: { ...service_status, ...changes } });
  }
}

const isStatusKey = (key: string): key is StatusKey => ALL_KEYS.some((known) => known.key === key);

const photosOf = ({ vehicle_images }: Appraisal) => ({
  oemPhotos: photosOfType(vehicle_images, ImageType.OEM_CERTIFICATE),
  serviceRecordPhotos: photosOfType(vehicle_images, ImageType.SERVICE_STATUS),
});
