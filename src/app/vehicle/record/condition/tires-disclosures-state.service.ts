/*
 * Writes tread values, wheel faults and wheel photos into the open appraisal, and reads prices and
 * photo lists back from the `tires` state. Each change goes to the appraisal store first and is
 * followed by a debounced save, while the category state is recalculated from the record. A wheel
 * fault is an entry in the appraisal's common defect list, recognised by its fault and location
 * together.
 */
import { Injectable, inject } from '@angular/core';
import { firstValueFrom } from 'rxjs';
import { PhotoService } from '../api/photo.service';
import type { DefectRecord } from '../model/appraisal';
import { DefectType, TireLocation, WheelLocation } from '../model/codes';
import type { Photo } from '../model/photo';
import { DisclosureCategoryServiceBase } from './disclosure-category-service-base';
import { PHOTO_LISTS, type TireImageType, treadField } from '../pricing/condition/tires';

/** Tread and wheel damage. Photos are saved here, everything else by the editor. */
@Injectable({ providedIn: 'root' })
export class TiresDisclosuresStateService extends DisclosureCategoryServiceBase<'tires'> {
  private readonly photoService = inject(PhotoService);

  constructor() {
    super('tires');
  }

  /**
   * Deselecting stores null and ignores `value`. It can't store 0, because 0 is a stated tread
   * value and would still be counted.
   */
  setTireValue(location: TireLocation, isSelected: boolean, value: number): void {
    this.appraisalStore.setPartialAppraisal(treadField(location, isSelected ? value : null));
    this.appraisalStore.saveAppraisalDebounced();
  }

  setWheelAdjustment(
    fault: string,
    wheel: 'Front Wheel' | 'Rear Wheel',
    side: 'left' | 'right',
    add: boolean,
  ): void {
    // Gives texts such as `Rear Wheel left`. They have to match the `WheelLocation` values
    // exactly, since defects are found by comparing this text.
    const location = `${wheel} ${side}` as WheelLocation;
    const { defect_list = [] } = this.appraisalStore.getAppraisal();
    // Removal goes by identity, so just this record leaves the list. If none was found, the filter
    // keeps them all.
    const found = this.findDefect(fault, location);
    this.appraisalStore.setPartialAppraisal({
      defect_list: add
        ? [...defect_list, this.createDefect(fault, location, side)]
        : defect_list.filter((defect) => defect !== found),
    });
    this.appraisalStore.saveAppraisalDebounced();
  }

  hasWheelDefect(location: WheelLocation, fault: string): boolean {
    return !!this.findDefect(fault, location);
  }

  /**
   * An amount on the defect wins, even 0. Otherwise the vehicle's table decides: with `Scuff` at
   * -80 there, the result is -80 both before the fault is added and after, as new defects have no
   * amount.
   */
  getWheelDamageAmount(location: WheelLocation, fault: string): number {
    return this.findDefect(fault, location)?.amt ?? this.tableAmount(fault);
  }

  getPhotosArray(imageType: string): Photo[] | undefined {
    return isTireImageType(imageType) ? this.getState()[PHOTO_LISTS[imageType]] : undefined;
  }

  /** The photo belongs to the appraisal for which it was taken, whatever is open when it arrives. */
  async addPhoto(imageType: TireImageType, file: FormData): Promise<Photo[] | undefined> {
    // Taken before the upload, because another appraisal may be open once it ends. A failed upload
    // rejects here, and then nothing is added or saved.
    const { id } = this.appraisalStore.getAppraisal();
    const photo = await firstValueFrom(this.photoService.uploadPhoto(id, imageType, file));
    if (!this.appraisalStore.isOpen(id)) return undefined;
    this.appraisalStore.addPhotos([photo]);
    this.appraisalStore.saveAppraisalDebounced();
    return this.getPhotosArray(imageType);
  }

  removePhoto(photo: Photo): void {
    this.appraisalStore.deletePhotos([photo.imageid]);
    this.appraisalStore.saveAppraisalDebounced();
  }

  /**
   * The null amount leaves the price to the vehicle's table.
   */
  private createDefect(issue: string, location: WheelLocation, side: string): DefectRecord {
    return {
      amt: null,
      comment: '',
      defect: { side, pics: [] },
      location,
      issue,
      type: DefectType.Ext,
    };
  }

  private findDefect(fault: string, location: WheelLocation): DefectRecord | undefined {
    return this.appraisalStore
      .getAppraisal()
      .defect_list?.find((defect) => defect.issue === fault && defect.location === location);
  }

  /**
   * A fault that the table doesn't list costs 0.
   */
  private tableAmount(fault: string): number {
    const { wheelDamageAdjustments } = this.getState();
    return wheelDamageAdjustments.find((entry) => entry.fault === fault)?.amount ?? 0;
  }
}

const isTireImageType = (type: string): type is TireImageType => type in PHOTO_LISTS;
