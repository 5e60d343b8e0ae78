/*
 * Lays out the sidebar, its secondary panel and the chat, and decides which of them show. What is
 * visible is derived from the state of the sidebar service together with the window's width. On
 * small screens a backdrop lies behind whatever is out; a click on it or Escape asks the service
 * to slide it out, and the changed state then hides it here.
 */
import { NgComponentOutlet } from '@angular/common';
import { Component, computed, inject } from '@angular/core';
import { isMobileWidth } from '@app/core/platform/device-tests';
import { WindowService } from '@app/core/state/window.service';
import { closeOnEscape } from '@app/ui/dialogs/escape';
import { SidebarSecondaryNavComponent } from '../sidebar/secondary-nav/sidebar-secondary-nav.component';
import { SidebarComponent } from '../sidebar/sidebar.component';
import { SidebarService } from '../sidebar/sidebar.service';
import { LateParts } from './late-parts';

/** The sidebar and the secondary panel, which floats over the page on small screens. */
@Component({
  selector: 'side-navigation',
  imports: [NgComponentOutlet, SidebarComponent, SidebarSecondaryNavComponent],
  template: `
    @if (isSlidIn()) {
      <button
        class="backdrop"
        type="button"
        tabindex="-1"
        aria-hidden="true"
        (click)="sidebarService.slideOut()"
      ></button>
    }
    <sidebar [hidden]="!hasSidebar()" />
    <aside
      [hidden]="!hasPanel()"
      [class.floating]="isMobileNav()"
      [class.beside-sidebar]="!state().collapsedMobile"
    >
      <sidebar-secondary-nav />
    </aside>
    <ng-container *ngComponentOutlet="chat()" />
  `,
  styleUrl: './side-navigation.component.scss',
  // It is drawn once before its bindings hold.
  host: { hidden: '', '[hidden]': 'false' },
})
export class SideNavigationComponent {
  protected readonly sidebarService = inject(SidebarService);
  private readonly windowState = inject(WindowService).selectSignal((state) => state);

  protected readonly chat = inject(LateParts).chat;
  protected readonly state = this.sidebarService.selectSignal((state) => state);
  /**
   * Reading the window's state makes this compute again when that changes; the width is then
   * tested anew.
   */
  protected readonly isMobileNav = computed(() => this.windowState() && isMobileWidth());
  /**
   * Being in the background wins over `showSidebar`. On a small screen without the panel, a shown
   * sidebar gets a backdrop only while `collapsedMobile` is false.
   */
  protected readonly hasSidebar = computed(
    () => this.state().showSidebar && !this.state().isInBackground,
  );
  protected readonly hasPanel = computed(
    () => this.state().secondaryNavVisible && !this.state().isInBackground,
  );

  /** A tap beside what is out only closes it, and reaches nothing of the page. */
  protected readonly isSlidIn = computed(
    () =>
      this.isMobileNav() &&
      (this.hasPanel() || (this.hasSidebar() && !this.state().collapsedMobile)),
  );

  constructor() {
    this.sidebarService.init();
    // Escape does what a tap on the backdrop does. The signal itself is passed, not its present
    // value, so that later changes count.
    closeOnEscape(() => this.sidebarService.slideOut(), this.isSlidIn, this.isSlidIn);
  }
}
