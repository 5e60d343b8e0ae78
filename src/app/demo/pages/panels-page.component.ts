/*
 * Keeps the state of a demo page for dropdowns and sidebars. One signal holds the name of the open
 * panel, so at most one is open at a time, and toggle and hide are the methods that change it. The
 * other fields are position and size settings for the template, and a stub store supplies a
 * vehicle so that no appraisal has to be loaded.
 */
import { Component, signal } from '@angular/core';
import { IconButtonComponent } from '@app/ui/buttons/icon-button.component';
import { TextButtonComponent } from '@app/ui/buttons/text-button.component';
import { DropdownConfigReducer } from '@app/ui/dialogs/dropdown-config';
import { DropdownComponent } from '@app/ui/dialogs/dropdown.component';
import { MultiPageSidebarFlowComponent } from '@app/ui/dialogs/multi-page-sidebar-flow.component';
import { SidebarFlexibleStickyContainerComponent } from '@app/ui/dialogs/sidebar-flexible-sticky-container.component';
import { SidebarVehicleDisplayComponent } from '@app/vehicle/frame/sidebar-vehicle-display.component';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { DemoCaseComponent } from '../demo-case.component';
import { DemoGroupComponent } from '../demo-group.component';

const vehicle = { year: 2022, make: 'Ford', model: 'F-150', style: 'XLT SuperCrew 4x4' };

/**
 * The provider replaces AppraisalStore for this page and the components below it. The stub has
 * getState alone, and its state has only a vehicle, so a child that needs another store method or
 * another part of the state needs more added here.
 */
@Component({
  imports: [
    DemoCaseComponent,
    DemoGroupComponent,
    DropdownComponent,
    IconButtonComponent,
    MultiPageSidebarFlowComponent,
    SidebarFlexibleStickyContainerComponent,
    SidebarVehicleDisplayComponent,
    TextButtonComponent,
  ],
  templateUrl: './panels-page.component.html',
  styles: `
    .column {
      height: 100%;
      border: 1px dashed var(--color-iron);
    }
  `,
  providers: [{ provide: AppraisalStore, useValue: { getState: () => ({ vehicle }) } }],
})
export default class PanelsPageComponent {
  protected readonly shown = signal<string | null>(null);
  protected readonly step = signal(0);

  protected readonly below = {
    positionFromTop: '38px',
    positionFromLeft: '0',
    arrowPositionFromLeft: '20px',
    width: '300px',
  };
  /**
   * The const assertion keeps placement as the literal 'ABOVE'; without it the type would widen to
   * string and no longer fit a union of placements.
   */
  protected readonly above = {
    id: 'demo-above',
    placement: 'ABOVE',
    positionFromLeft: '0',
    arrowPositionFromLeft: '20px',
    arrowPositionFromRight: null,
    arrowPositionFromTop: '-16px',
    padding: '0',
    width: '300px',
  } as const;
  /**
   * Copies the position and width of below and adds two flags. Field initializers run from top to
   * bottom, so below has to stay declared before this.
   */
  protected readonly sheet = { ...this.below, isFullScreenMobile: true, hasCloseButton: true };
  /**
   * Works out the width from the screen: 400px on desktops, otherwise the same 300px that below
   * uses.
   */
  protected readonly widerOnDesktops: DropdownConfigReducer = ({ isDesktop }) => ({
    width: isDesktop ? '400px' : '300px',
  });

  /**
   * With 'a' open, toggle('a') gives null and closes it, while toggle('b') replaces it with 'b' in
   * one step.
   */
  protected toggle(name: string): void {
    this.shown.update((shown) => (shown === name ? null : name));
  }

  /**
   * Closes the panel only if it is still the open one. When 'b' has already taken the place of
   * 'a', a late hide('a') leaves 'b' open.
   */
  protected hide(name: string): void {
    if (this.shown() === name) this.shown.set(null);
  }
}
