import { DestroyRef, Injector, Type } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NavigationEnd, Router } from '@angular/router';
import { NavService } from '@app/core/navigation/nav.service';
import { loadAhead } from '@app/core/platform/load-ahead';
import type { VexaUser } from '@app/core/session/model/user';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { SessionState } from '@app/core/state/session-state';
import { UserScope } from '@app/core/state/user-scope';
import { LanguageFiles } from '@app/core/translation/language-files';
import { whileSame } from '@app/core/utils/still';
import { ServiceStatusStateService } from '@app/vehicle/record/sections/service-status-state.service';
import { AppraisalDataService } from '@app/vehicle/record/opening/appraisal-data.service';
import { BrontideModeStateService } from '@app/vehicle/record/store/mode-state.service';
import { AppraisalReadOnlyService } from '@app/vehicle/record/store/read-only.service';
import { filter, firstValueFrom, map, startWith, timer } from 'rxjs';
import { AppcuesService } from '../onboarding/appcues.service';
import { GoogleTagManagerService } from '../onboarding/google-tag-manager.service';

/** Each area adds its own services here. */
export async function startLoginServices(injector: Injector, user: VexaUser): Promise<void> {
  injector.get(AppraisalReadOnlyService).init();
  injector.get(NavService).onLogin();
  injector.get(AppcuesService).init();
  injector.get(ServiceStatusStateService).init();
  injector.get(AppraisalDataService).init();
  // The view stays as it was before a reload; its brand comes with the user.
  injector.get(BrontideModeStateService).setState({});
  injector.get(GoogleTagManagerService).setUp();
  await Promise.all(startAreas(injector, user));
}

export function stopLoginServices(injector: Injector): void {
  injector.get(NavService).onLogout();
  injector.get(AppcuesService).tearDown();
  injector.get(GoogleTagManagerService).tearDown();
}

/** These end with each dealership, so a user who switches to another one needs them anew. */
export function startDealershipServices(injector: Injector, user: VexaUser): Promise<void> {
  const start = starterFor(injector, user);
  const userScope = injector.get(UserScope);
  // Conversations come with all their messages: they must not keep the first page waiting.
  timer(4_000)
    .pipe(
      takeUntilDestroyed(injector.get(DestroyRef)),
      whileSame(() => userScope.current),
    )
    .subscribe(() => {
      const texts = injector.get(LanguageFiles);
      loadAhead(
        () => import('@app/appraisal/list/appraisal-list.routes'),
        () => import('@app/appraisal/page/appraisal-page.routes'),
        () => texts.loadAll(),
      );
      void start(
        import('@app/people/chat/notifications/user-notifications.service').then(
          (file) => file.UserNotificationsService,
        ),
        (service) => service.setUp(user),
      );
      if (!user.profile.settings.enable_chat) return;
      void start(
        import('@app/people/chat/store/chat.service').then((file) => file.ChatService),
        (service) => service.init(),
      );
    });
  return start(
    import('@app/signed-in').then((file) => file.CorvaskPluginService),
    (service) => service.setUp(user),
  );
}

/** Each follows from then on whoever is logged in. */
function startAreas(injector: Injector, user: VexaUser): Promise<void>[] {
  const start = starterFor(injector, user);
  const started = [
    startDealershipServices(injector, user),
    start(
      import('@app/signed-in').then((file) => file.MyAccountStore),
      (service) => service.init(),
    ),
  ];
  // Only pages of a vehicle know of listings and of others' photos: the first page does without.
  void firstVisit(injector, /\/(appraisal|inventory|marketplace)\//).then(() => {
    void start(
      import('@app/vehicle/photos/sources/additional-images-state.service').then(
        (file) => file.AdditionalImagesStateService,
      ),
      (service) => service.init(),
    );
    void start(
      import('@app/trade/marketplace/store/marketplace.service').then(
        (file) => file.MarketplaceService,
      ),
      (service) => service.init(),
    );
  });
  if (injector.get(VexaService).userCanActivateAddressBook()) {
    started.push(
      start(
        import('@app/signed-in').then((file) => file.AddressBookRequestsService),
        (service) => service.askToNavigateToRequestsPageIfHasPending(),
      ),
    );
  }
  return started;
}

/** Loads a service and starts it, unless the user is gone by then. */
function starterFor(injector: Injector, user: VexaUser) {
  return async <Service>(
    load: Promise<Type<Service>>,
    action: (service: Service) => void,
  ): Promise<void> => {
    const type = await load;
    const isSameUser = injector.get(VexaService).user?.id === user.id;
    if (isSameUser && injector.get(SessionState).isLoggedIn()) action(injector.get(type));
  };
}

/** Settles at once when the user is there already. */
function firstVisit(injector: Injector, pages: RegExp): Promise<string> {
  const router = injector.get(Router);
  const urls$ = router.events.pipe(
    filter((event) => event instanceof NavigationEnd),
    map(() => router.url),
    startWith(router.url),
  );
  return firstValueFrom(urls$.pipe(filter((url) => pages.test(url))));
}
