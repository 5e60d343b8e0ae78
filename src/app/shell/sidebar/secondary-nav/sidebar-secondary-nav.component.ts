import { NgComponentOutlet } from '@angular/common';
import { Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { of, switchMap } from 'rxjs';
import { SidebarService } from '../sidebar.service';

/** Draws the panel of the current route. Two routes with the same panel share one. */
@Component({
  selector: 'sidebar-secondary-nav',
  imports: [NgComponentOutlet],
  template: `<ng-container *ngComponentOutlet="component() ?? null" />`,
})
export class SidebarSecondaryNavComponent {
  protected readonly component = toSignal(
    inject(SidebarService)
      .select$((state) => state.secondaryNavComponent)
      .pipe(switchMap((load) => (load ? load() : of(null)))),
  );
}
