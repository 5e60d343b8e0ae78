import { Component, computed, ElementRef, inject, viewChild } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NavigationEnd, Router } from '@angular/router';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { AppStore } from '@app/core/state/app-store';
import { urlPath } from '@app/core/utils/urls';
import { distinctUntilChanged, filter, map, skip } from 'rxjs';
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
  private readonly main = viewChild.required<ElementRef<HTMLElement>>('main');

  protected readonly hasUser = computed(() => this.user() !== null);
  protected readonly isMaintenanceMode = inject(AppStore).selectSignal(
    (state) => state.isMaintenanceMode,
  );

  constructor() {
    inject(Router)
      .events.pipe(
        filter((event) => event instanceof NavigationEnd),
        map((event) => urlPath(event.urlAfterRedirects)),
        distinctUntilChanged(),
        skip(1),
        takeUntilDestroyed(),
      )
      .subscribe(() => this.main().nativeElement.scrollTo({ top: 0 }));
  }
}
