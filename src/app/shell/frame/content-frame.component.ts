import {
  afterNextRender,
  Component,
  computed,
  ElementRef,
  inject,
  Injector,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NavigationEnd, Router } from '@angular/router';
import { Translatable } from '@app/core/common/translatable';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { AppStore } from '@app/core/state/app-store';
import { excerpt } from '@app/core/utils/texts';
import { urlPath } from '@app/core/utils/urls';
import { handOnFocus } from '@app/ui/hand-on-focus';
import { giveUpRefused, holdPress, lostEntries } from '@app/ui/hold-press';
import { NotificationService } from '@app/ui/notifications/notification.service';
import { distinctUntilChanged, filter, map, scan, skip } from 'rxjs';
import { MaintenanceModeViewComponent } from './maintenance-mode-view.component';
import { SideNavigationComponent } from './side-navigation.component';

/** The layout of all pages: the navigation beside the page, or the maintenance view alone. */
@Component({
  selector: 'content-frame',
  imports: [MaintenanceModeViewComponent, SideNavigationComponent],
  template: `
    @if (isMaintenanceMode()) {
      <maintenance-mode-view />
    } @else {
      <!-- Only for signed-in users: the login page stays light. -->
      @defer (when hasUser()) {
        <side-navigation />
      }
    }
    <main #main [hidden]="isMaintenanceMode()"><ng-content /></main>
  `,
  styleUrl: './content-frame.component.scss',
})
export class ContentFrameComponent {
  private readonly user = inject(VexaService).currentUser;
  private readonly injector = inject(Injector);
  private readonly main = viewChild.required<ElementRef<HTMLElement>>('main');

  protected readonly hasUser = computed(() => this.user() !== null);
  protected readonly isMaintenanceMode = inject(AppStore).selectSignal(
    (state) => state.isMaintenanceMode,
  );

  constructor() {
    handOnFocus();
    holdPress();
    const notifications = inject(NotificationService);
    lostEntries
      .pipe(takeUntilDestroyed())
      .subscribe((text) =>
        notifications.showError(new Translatable('entryNotSaved', { text: excerpt(text) })),
      );
    inject(Router)
      .events.pipe(
        filter((event) => event instanceof NavigationEnd),
        map((event) => urlPath(event.urlAfterRedirects)),
        distinctUntilChanged(),
        scan<string, string[]>((paths, path) => [path, ...paths.slice(0, 2)], []),
        skip(1),
        takeUntilDestroyed(),
      )
      .subscribe(([path, , former]) => this.beginPage(path === former));
  }

  /** The keyboard goes on in the new page, not in the menu that led to it. Who comes back stays. */
  private beginPage(isReturn: boolean): void {
    giveUpRefused();
    const main = this.main().nativeElement;
    // The pages of one vehicle change within its frame, which scrolls by itself.
    for (const area of [main, main.querySelector('.route-container')]) area?.scrollTo({ top: 0 });
    // What a screen reader says of the page that begins: the window's title is the same everywhere.
    const name = () => (main.ariaLabel = main.querySelector('h1')?.textContent?.trim() || null);
    afterNextRender(name, { injector: this.injector });
    const { activeElement, body } = document;
    const isInMenu = !!activeElement?.closest('nav') && !main.contains(activeElement);
    if (activeElement !== body && (!isInMenu || isReturn)) return;
    // The steps of a dialog have addresses, too.
    if (main.querySelector('[aria-modal]')) return;
    // Only for now: else a click beside a dialog would lead the keyboard out of it.
    main.tabIndex = -1;
    main.addEventListener('blur', () => main.removeAttribute('tabindex'), { once: true });
    main.focus({ preventScroll: true });
  }
}
