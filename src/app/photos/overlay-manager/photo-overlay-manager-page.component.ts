/*
 * Binds the shared record browser page to photo overlays. The base class is typed with the record
 * and its form value; this class supplies the store, the container id, the back label and the
 * navigation for opening a record and for leaving a new one. The template reads the store's whole
 * state through one signal. The store is told of the landing once for each instance of the page.
 */
import { Component, computed, inject } from '@angular/core';
import { AccountPageShellComponent } from '@app/account/shell/account-page-shell.component';
import { ContactBrowserContainerComponent } from '@app/address-book/contact-browser/contact-browser-container.component';
import { RecordBrowserPageBase } from '@app/address-book/record-browser/record-browser-page.base';
import { ComponentName } from '@app/shell/common/component-name';
import { TranslatePipe } from '@app/shell/translation/translate.pipe';
import { TextButtonComponent } from '@app/ui/buttons/text-button.component';
import { CreateOverlayButtonComponent } from './create-overlay-button.component';
import { OverlayManagerStore } from './overlay-manager.store';
import type { PhotoOverlay } from './photo-overlay';
import { PhotoOverlayBrowserRowComponent } from './photo-overlay-browser-row.component';
import { PhotoOverlayDetailViewComponent } from './photo-overlay-detail-view.component';
import { PhotoOverlayEmptyListDisplayComponent } from './photo-overlay-empty-list-display.component';
import { PhotoOverlayFormComponent } from './photo-overlay-form.component';
import type { PhotoOverlayFormValue } from './photo-overlay-form-value';

@Component({
  selector: 'photo-overlay-manager-page',
  imports: [
    AccountPageShellComponent,
    ContactBrowserContainerComponent,
    CreateOverlayButtonComponent,
    PhotoOverlayBrowserRowComponent,
    PhotoOverlayDetailViewComponent,
    PhotoOverlayEmptyListDisplayComponent,
    PhotoOverlayFormComponent,
    TextButtonComponent,
    TranslatePipe,
  ],
  templateUrl: './photo-overlay-manager-page.component.html',
  styleUrl: './photo-overlay-manager-page.component.scss',
})
export class PhotoOverlayManagerPageComponent extends RecordBrowserPageBase<
  PhotoOverlay,
  PhotoOverlayFormValue
> {
  protected readonly store = inject(OverlayManagerStore);

  protected readonly pageContainerId = 'overlayMangerPage';
  protected readonly state = this.store.selectSignal((state) => state);
  /**
   * Names the product settings when there is no back URL to return to.
   */
  protected readonly backLabel = computed(() =>
    this.hasBackUrl() ? 'common.back<' : 'common.backToProductSettings',
  );

  constructor() {
    super(ComponentName.PhotoOverlayManagerPageComponent);
    // Field initialisers run right after super returns, so the store and the state signal are in
    // place before the landing begins.
    this.store.onLanding();
  }

  protected open(id: number): Promise<unknown> {
    return this.navService.goToPhotoOverlay(id);
  }

  /**
   * The preserved back URL goes along as a query parameter; otherwise it would be lost on the way
   * from the form to the list.
   */
  protected leaveNew(): void {
    void this.navService.goToPhotoOverlayManager(this.navService.preservedBackUrlQueryParam());
  }
}
