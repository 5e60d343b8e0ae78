import { Component, computed, inject } from '@angular/core';
import { AccountPageShellComponent } from '@app/account/shell/account-page-shell.component';
import { ContactBrowserContainerComponent } from '@app/address-book/contact-browser/contact-browser-container.component';
import { ContactBrowserViewType } from '@app/address-book/contact-browser/contact-browser-view-type';
import { GridActionId } from '@app/grid/model/actions';
import { ComponentName } from '@app/shell/common/component-name';
import { ActiveArchivedChoices, ActiveArchivedListId } from '@app/shell/common/constants';
import { BasePageComponent } from '@app/shell/navigation/base-page';
import { TranslatePipe } from '@app/shell/translation/translate.pipe';
import { TextButtonComponent } from '@app/ui/buttons/text-button.component';
import { CreateOverlayButtonComponent } from './create-overlay-button.component';
import { OverlayManagerStore } from './overlay-manager.store';
import { PhotoOverlayBrowserRowComponent } from './photo-overlay-browser-row.component';
import { PhotoOverlayDetailViewComponent } from './photo-overlay-detail-view.component';
import { PhotoOverlayEmptyListDisplayComponent } from './photo-overlay-empty-list-display.component';
import { PhotoOverlayFormComponent } from './photo-overlay-form.component';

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
export class PhotoOverlayManagerPageComponent extends BasePageComponent {
  protected readonly store = inject(OverlayManagerStore);

  protected readonly pageContainerId = 'overlayMangerPage';
  protected readonly tabChoices = ActiveArchivedChoices;
  protected readonly clearSelected = GridActionId.ClearSelected;
  protected readonly state = this.store.selectSignal((state) => state);
  protected readonly hasBackUrl = this.navService.selectSignal(
    ({ queryParams }) => !!queryParams['backUrl'],
  );
  protected readonly backLabel = computed(() =>
    this.hasBackUrl() ? 'common.back<' : 'common.backToProductSettings',
  );

  constructor() {
    super(ComponentName.PhotoOverlayManagerPageComponent);
    this.store.onLanding();
  }

  protected navigateBack(): void {
    if (this.hasBackUrl()) this.navService.navigateToBackUrlInQueryParams();
    else void this.navService.goToMyAccountProductSettings();
  }

  protected selectTab(id: unknown): void {
    this.store.handleBrowserTabChange(id as ActiveArchivedListId);
  }

  protected async handleRowClick(id: number): Promise<void> {
    await this.navService.goToPhotoOverlay(id);
    this.store.setPartialState({ currentMobileView: ContactBrowserViewType.Detail });
  }

  protected handleBackClick(): void {
    if (this.state().isNew) {
      void this.navService.goToPhotoOverlayManager(this.navService.preservedBackUrlQueryParam());
      return;
    }
    this.store.setPartialState({
      currentMobileView: ContactBrowserViewType.Browser,
      isEditingSelectedRecord: false,
    });
  }
}
