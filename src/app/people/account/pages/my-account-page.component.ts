import { Component, inject } from '@angular/core';
import { ComponentName } from '@app/core/common/component-name';
import { BasePageComponent } from '@app/core/navigation/base-page';
import { TextButtonComponent } from '@app/ui/buttons/text-button.component';
import { ToggleButtonsConfig } from '@app/ui/choices/toggle-buttons-config';
import { ToggleButtonsComponent } from '@app/ui/choices/toggle-buttons.component';
import { UnsavedWork } from '@app/ui/dialogs/leave.guard';
import { warnsBeforeClosing } from '@app/ui/dialogs/warn-before-closing';
import { AccountPageShellComponent } from '@app/ui/display/account-page-shell.component';
import { LoaderComponent } from '@app/ui/display/loader.component';
import { NoContentDisplayComponent } from '@app/ui/display/no-content-display.component';
import { SimpleVerticalTabsComponent } from '@app/ui/display/simple-vertical-tabs.component';
import { mediaSignal } from '@app/ui/media';
import { DealerProfileViewComponent } from '../dealer-profile/dealer-profile-view.component';
import { MyProfileViewComponent } from '../my-profile/my-profile-view.component';
import { SupportCodeButtonComponent } from '../my-profile/support-code-button.component';
import { VersionAndBuildComponent } from '../my-profile/version-and-build.component';
import { MyAccountRouteId, MyAccountSubRoute } from '../store/my-account-codes';
import { MyAccountStore } from '../store/my-account.store';

/** The user's own account: the sections on the left, the open one beside them. */
@Component({
  selector: 'my-account-page',
  imports: [
    AccountPageShellComponent,
    DealerProfileViewComponent,
    LoaderComponent,
    MyProfileViewComponent,
    NoContentDisplayComponent,
    SimpleVerticalTabsComponent,
    SupportCodeButtonComponent,
    TextButtonComponent,
    ToggleButtonsComponent,
    VersionAndBuildComponent,
  ],
  templateUrl: './my-account-page.component.html',
  styleUrl: './my-account-page.component.scss',
})
export class MyAccountPageComponent extends BasePageComponent {
  protected readonly store = inject(MyAccountStore);
  protected readonly state = this.store.selectSignal((state) => state);
  protected readonly sectionButtons = ToggleButtonsConfig.BlackAndWhiteWithGreyBorder;
  protected readonly RouteId = MyAccountRouteId;
  protected readonly isDesktop = mediaSignal('(min-width: 1024px)');

  constructor() {
    super(ComponentName.MyAccountPageComponent);
    const work = inject(UnsavedWork);
    warnsBeforeClosing(() => work.isPending());
  }

  protected navigateToSection(sectionId: string | number | null): void {
    void this.navService.goToMyAccountView(String(sectionId), MyAccountSubRoute.AccountDetails);
  }

  /** From a view that was opened within another one. */
  protected leaveInnerView(): void {
    const { routeId, selectedSubRouteTab } = this.state();
    if (routeId && selectedSubRouteTab) {
      void this.navService.goToMyAccountView(routeId, selectedSubRouteTab);
    }
  }
}
