/*
 * Frames the pages about one user with tabs, a name, a spinner and a message for failed loading.
 * The route drives it: the view id and the user id are passed to the management store, and the
 * store's state then decides which component is placed in the outlet. The placed views get no
 * inputs, so they must take their data from the store themselves. Opening a tab navigates, and the
 * change comes back through the route.
 */
import { NgComponentOutlet } from '@angular/common';
import { Component, Type, computed, inject } from '@angular/core';
import { ComponentName } from '@app/core/common/component-name';
import { BasePageComponent } from '@app/core/navigation/base-page';
import { UserDetailView, UserManagementRouteParam } from '@app/people/users/model/codes';
import { ViewTabsComponent } from '@app/people/users/view-tabs.component';
import { TextButtonComponent } from '@app/ui/buttons/text-button.component';
import { NoContentDisplayComponent } from '@app/ui/display/no-content-display.component';
import { SimpleSpinnerComponent } from '@app/ui/display/simple-spinner.component';
import { type Observable, filter } from 'rxjs';
import { UserManagementService } from '../store/user-management.service';
import { ProductSettingsViewComponent } from './product-settings-view.component';
import { UserAccountDetailsViewComponent } from './user-account-details-view.component';
import { UserAddOnsViewComponent } from './user-add-ons-view.component';
import { UserIntegrationsViewComponent } from './user-integrations-view.component';
import { UserLocationAndLanguageViewComponent } from './user-location-and-language-view.component';
import { UserPricebarViewComponent } from './user-pricebar-view.component';
import { UserSettingsViewComponent } from './user-settings-view.component';

/**
 * The Record type requires an entry for each view, so a new one in UserDetailView won't compile
 * until it has a component here.
 */
const views: Record<UserDetailView, Type<unknown>> = {
  [UserDetailView.AccountDetails]: UserAccountDetailsViewComponent,
  [UserDetailView.AddOns]: UserAddOnsViewComponent,
  [UserDetailView.ProductSettings]: ProductSettingsViewComponent,
  [UserDetailView.LocationAndLanguage]: UserLocationAndLanguageViewComponent,
  [UserDetailView.Pricebar]: UserPricebarViewComponent,
  [UserDetailView.Integrations]: UserIntegrationsViewComponent,
  [UserDetailView.Settings]: UserSettingsViewComponent,
};

/** One user, in the view that the route names. */
@Component({
  selector: 'user-detail-container',
  imports: [
    NgComponentOutlet,
    NoContentDisplayComponent,
    SimpleSpinnerComponent,
    TextButtonComponent,
    ViewTabsComponent,
  ],
  template: `
    @let page = state();
    <view-tabs
      label="userManagement.detailViews.view"
      [tabs]="page.tabs"
      [selectedTab]="page.tab"
      [view]="page.view"
      [disabled]="page.isEditing"
      [open]="openView"
    />
    @if (page.name) {
      <h2>{{ page.name }}</h2>
    }
    <div class="view">
      @if (page.isMissing) {
        <div class="failed">
          <no-content-display text="userManagement.alert.userNotLoaded" />
          <text-button height="unset" label="common.tryAgain" (onClick)="users.fetchFullUser()" />
        </div>
      } @else {
        <div><ng-container *ngComponentOutlet="view()" /></div>
      }
      @if (page.isLoading) {
        <div class="busy"><simple-spinner hasOverlay /></div>
      }
    </div>
  `,
  styleUrl: './user-detail-container.component.scss',
})
export class UserDetailContainerComponent extends BasePageComponent {
  protected readonly users = inject(UserManagementService);

  /**
   * Gathers what the frame needs into one signal. The name comes from the list entry if there is
   * one, otherwise from the full user. A user counts as missing only when no details are held and
   * none are being loaded, so the message and its retry button don't appear during a request; the
   * view stays in place under the spinner instead.
   */
  protected readonly state = this.users.selectSignal((state) => ({
    tabs: state.availableDetailTabs,
    view: state.selectedDetailView,
    tab: state.selectedDetailViewTab,
    // The account details begin with it, too; the list may not show it.
    name:
      state.selectedDetailView === UserDetailView.AccountDetails
        ? null
        : (state.selectedUser ?? state.selectedUserFull)?._ext.fullNameOrEmail,
    isEditing: state.isEditingSelectedUser,
    isLoading: state.isLoadingFullUser,
    isMissing: !state.selectedUserFull && !state.isLoadingFullUser,
  }));
  protected readonly view = computed(() => {
    const { view } = this.state();
    // Without a view, or with an id from the route that has no component, the outlet gets null and
    // stays empty.
    return (view && views[view]) ?? null;
  });

  constructor() {
    super(ComponentName.UserDetailContainerComponent);
    // The cast checks nothing: whatever text the route holds reaches the store.
    this.routeParam$(UserManagementRouteParam.viewId).subscribe((view) =>
      this.users.setSelectedDetailView(view as UserDetailView),
    );
    // The id serves only as a signal to load, since fetchFullUser takes no argument. The retry
    // button calls the same method.
    this.routeParam$(UserManagementRouteParam.userId).subscribe(() => this.users.fetchFullUser());
  }

  /** Of the state that the store reads too, which follows the router a little later. */
  private routeParam$(key: string): Observable<unknown> {
    const param$ = this.navService.select$(({ routeParams }) => routeParams[key]);
    // A missing parameter is dropped, so a route without it neither clears the view nor starts a
    // load. The subscriptions end with the component.
    return this.takeUntilDestroyed(param$.pipe(filter((param) => !!param)));
  }

  /**
   * An arrow function because it is handed to the tabs as an input and called from there; a plain
   * method would lose its "this".
   */
  protected readonly openView = (view: string): Promise<boolean> =>
    this.users.navigateToView(view as UserDetailView);
}
