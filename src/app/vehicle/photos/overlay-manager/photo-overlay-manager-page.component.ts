/*
 * Connects the overlay store, the list, the detail view and the form into one page. The template
 * reads the store's whole state through a signal, and the base page class supplies the shared
 * browsing behaviour. Opening a record or leaving a new one happens by navigation, not by setting
 * state here.
 */
import { Component, computed, inject } from '@angular/core';
import { ComponentName } from '@app/core/common/component-name';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { EmptyRecordListComponent } from '@app/ui/records/empty-record-list.component';
import { NewRecordButtonComponent } from '@app/ui/records/new-record-button.component';
import { RecordBrowserFrameComponent } from '@app/ui/records/record-browser-frame.component';
import { RecordBrowserPageBase } from '@app/ui/records/record-browser-page.base';
import { RecordBrowserRowComponent } from '@app/ui/records/record-browser-row.component';
import { OverlayManagerStore } from './overlay-manager.store';
import type { PhotoOverlay } from './photo-overlay';
import { PhotoOverlayDetailViewComponent } from './photo-overlay-detail-view.component';
import type { PhotoOverlayFormValue } from './photo-overlay-form-value';
import { PhotoOverlayFormComponent } from './photo-overlay-form.component';

@Component({
  selector: 'photo-overlay-manager-page',
  imports: [
    EmptyRecordListComponent,
    NewRecordButtonComponent,
    PhotoOverlayDetailViewComponent,
    PhotoOverlayFormComponent,
    RecordBrowserFrameComponent,
    RecordBrowserRowComponent,
    TranslatePipe,
  ],
  templateUrl: './photo-overlay-manager-page.component.html',
  styleUrl: '../../../ui/records/record-browser-page.scss',
})
export class PhotoOverlayManagerPageComponent extends RecordBrowserPageBase<
  PhotoOverlay,
  PhotoOverlayFormValue
> {
  /**
   * Must stay above `state`, whose initializer already uses it.
   */
  protected readonly store = inject(OverlayManagerStore);

  protected readonly state = this.store.selectSignal((state) => state);
  /**
   * Without a back URL the button names the product settings.
   */
  protected readonly backLabel = computed(() =>
    this.hasBackUrl() ? 'common.back<' : 'common.backToProductSettings',
  );

  constructor() {
    super(ComponentName.PhotoOverlayManagerPageComponent, 'photo-overlay-form');
    // The fields are set between `super` and this line, so the store is ready here but not yet
    // inside the base constructor.
    this.store.onLanding();
  }

  /**
   * Returns the navigation's promise so that the caller can wait for it, unlike `leaveNew`.
   */
  protected open(id: number): Promise<unknown> {
    return this.navService.goToPhotoOverlay(id);
  }

  /**
   * Passes the preserved back URL parameter along, so it isn't lost on the way to the list.
   */
  protected leaveNew(): void {
    void this.navService.goToPhotoOverlayManager(this.navService.preservedBackUrlQueryParam());
  }
}
