/*
 * Fits the general record browser to photo overlays: the base store gets its API calls, route
 * path, id parameter and message keys from here and decides when to use them. Records come in
 * through `source`, and a record is turned into a form value before it is edited. Navigation goes
 * through the base's `navService`, and the resulting promises are dropped.
 */
import { Injectable, inject } from '@angular/core';
import {
  type MoveOutcome,
  type RecordBrowserSource,
  RecordBrowserStore,
} from '@app/ui/records/record-browser.store';
import { OverlayManagerState } from './overlay-manager-state';
import { PHOTO_OVERLAYS_PATH, type PhotoOverlay } from './photo-overlay';
import { PhotoOverlayFormValue } from './photo-overlay-form-value';
import { PhotoOverlaysApi } from './photo-overlays.api';

/** The dealership's photo overlays. */
@Injectable({ providedIn: 'root' })
export class OverlayManagerStore extends RecordBrowserStore<PhotoOverlay, PhotoOverlayFormValue> {
  private readonly api = inject(PhotoOverlaysApi);

  /**
   * Field initializers run after `super()` returns, so the base constructor can't read this,
   * `path` or `texts` yet.
   */
  protected readonly source: RecordBrowserSource<PhotoOverlay, PhotoOverlayFormValue> = {
    fetch: (queryParams) => this.api.fetchMany(queryParams),
    create: (formValue) => this.api.createOne(formValue),
    save: (id, formValue) => this.api.patchOne(id, formValue),
    archive: (ids) => this.api.archiveMany(ids),
    unarchive: (ids) => this.api.unarchiveMany(ids),
  };
  protected readonly path = PHOTO_OVERLAYS_PATH;
  protected readonly idParam = 'overlayId';
  protected readonly texts = {
    saved: 'overlayManager.saved',
    notSaved: 'overlayManager.notSaved',
    notLoaded: 'overlayManager.notLoaded',
  };

  constructor() {
    super(OverlayManagerState.create());
  }

  /**
   * Failure is tested first, so a failed move gives the same text in both directions.
   */
  protected textOfMove({ isArchived, hasFailed }: MoveOutcome): string {
    if (hasFailed) return 'overlayManager.notMoved';
    return isArchived ? 'overlayManager.archived' : 'overlayManager.unarchived';
  }

  /**
   * A null record stays null instead of becoming an empty form value; `newFormValue` makes those.
   */
  protected formValueOf(record: PhotoOverlay | null): PhotoOverlayFormValue | null {
    return record && PhotoOverlayFormValue.createFromRecord(record);
  }

  protected newFormValue(): PhotoOverlayFormValue {
    return PhotoOverlayFormValue.create();
  }

  protected goTo(id: number): void {
    void this.navService.goToPhotoOverlay(id);
  }

  protected leaveRecord(): void {
    void this.navService.goToPhotoOverlayManager(this.navService.preservedBackUrlQueryParam());
  }
}
