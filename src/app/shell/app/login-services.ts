import { Injector } from '@angular/core';
import type { VexaUser } from '@app/session/model/user';
import { ServiceStatusStateService } from '@app/appraisal/sections/service-status-state.service';
import { AppraisalDataService } from '@app/appraisal/store/appraisal-data.service';
import { BrontideModeStateService } from '@app/appraisal/store/mode-state.service';
import { AppraisalReadOnlyService } from '@app/appraisal/store/read-only.service';
import { VexaService } from '@app/session/vexa/vexa.service';
import { NavService } from '../navigation/nav.service';
import { AppcuesService } from '../onboarding/appcues.service';
import { GoogleTagManagerService } from '../onboarding/google-tag-manager.service';
import { LanguageFiles } from '../translation/language-files';

/** Each area adds its own services here. The order is fixed: later ones rely on earlier ones. */
export function startLoginServices(injector: Injector, user: VexaUser): void {
  injector.get(AppraisalReadOnlyService).init();
  injector.get(NavService).onLogin();
  injector.get(AppcuesService).init();
  injector.get(ServiceStatusStateService).init();
  injector.get(AppraisalDataService).init();
  injector.get(BrontideModeStateService).reset();
  injector.get(GoogleTagManagerService).setUp();
  void startScanner(injector, user);
  void startMyAccount(injector);
  void startPhotoSources(injector);
  void askAboutContactRequests(injector, user);
}

export function stopLoginServices(injector: Injector): void {
  injector.get(NavService).onLogout();
  injector.get(AppcuesService).tearDown();
  injector.get(GoogleTagManagerService).tearDown();
}

/** Its area loads apart, by which time the user may be gone. It stops by itself at the logout. */
async function startScanner(injector: Injector, user: VexaUser): Promise<void> {
  const { CorvaskPluginService } = await import('@app/new-appraisal/obd/plugin.service');
  if (injector.get(VexaService).user === user) injector.get(CorvaskPluginService).setUp(user);
}

async function askAboutContactRequests(injector: Injector, user: VexaUser): Promise<void> {
  const vexaService = injector.get(VexaService);
  if (!vexaService.userCanActivateAddressBook()) return;
  const { AddressBookService } = await import('@app/address-book/data/address-book.service');
  // The question may come before the first page behind the login.
  await injector.get(LanguageFiles).loadAll();
  if (vexaService.user !== user) return;
  injector.get(AddressBookService).askToNavigateToRequestsPageIfHasPending();
}

/** Follows whoever is logged in from then on, so it doesn't matter when its area has loaded. */
async function startMyAccount(injector: Injector): Promise<void> {
  const { MyAccountStore } = await import('@app/account/store/my-account.store');
  injector.get(MyAccountStore).init();
}

/** Looks for further photos of each vehicle that is opened, the one already open included. */
async function startPhotoSources(injector: Injector): Promise<void> {
  const { AdditionalImagesStateService } =
    await import('@app/photos/sources/additional-images-state.service');
  injector.get(AdditionalImagesStateService).init();
}
