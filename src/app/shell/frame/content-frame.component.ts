import { Component, computed, ElementRef, inject, viewChild } from '@angular/core';
import { NavigationEnd, Router } from '@angular/router';
import { distinctUntilChanged, filter, map, skip } from 'rxjs';
import { BaseComponent } from '../base/base-component';
import { isMobileWidth } from '../platform/device-tests';
import { SidebarComponent } from '../sidebar/sidebar.component';
import { SidebarSecondaryNavComponent } from '../sidebar/secondary-nav/sidebar-secondary-nav.component';
import { SidebarService } from '../sidebar/sidebar.service';
import { AppStore } from '../state/app-store';
import { WindowService } from '../state/window.service';
import { MaintenanceModeViewComponent } from './maintenance-mode-view.component';

/** The layout of all pages: sidebar, secondary panel and the page, or the maintenance view. */
@Component({
  selector: 'content-frame',
  imports: [MaintenanceModeViewComponent, SidebarComponent, SidebarSecondaryNavComponent],
  templateUrl: './content-frame.component.html',
  styleUrl: './content-frame.component.scss',
})
export class ContentFrameComponent extends BaseComponent {
  private readonly sidebarService = inject(SidebarService);
  private readonly appStore = inject(AppStore);
  private readonly windowState = inject(WindowService).selectSignal((state) => state);
  private readonly main = viewChild.required<ElementRef<HTMLElement>>('main');

  protected readonly sidebar = this.sidebarService.selectSignal((state) => state);
  protected readonly isMaintenanceMode = this.appStore.selectSignal(
    (state) => state.isMaintenanceMode,
  );
  protected readonly isMobileNav = computed(() => this.windowState() && isMobileWidth());
  protected readonly hasSidebar = computed(
    () => this.sidebar().showSidebar && !this.sidebar().isInBackground,
  );
  protected readonly hasPanel = computed(
    () => this.sidebar().secondaryNavVisible && !this.sidebar().isInBackground,
  );

  constructor() {
    super();
    this.sidebarService.init();
    this.takeUntilDestroyed(inject(Router).events)
      .pipe(
        filter((event) => event instanceof NavigationEnd),
        map((event) => event.urlAfterRedirects.split('?')[0]),
        distinctUntilChanged(),
        skip(1),
      )
      .subscribe(() => this.main().nativeElement.scrollTo({ top: 0 }));
  }
}
