import { NgComponentOutlet } from '@angular/common';
import { Component, ErrorHandler, Type, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { of, switchMap } from 'rxjs';
import { SecondaryNavLoader } from '../sidebar-state';
import { SidebarService } from '../sidebar.service';

/** Draws the panel of the current route. Two routes with the same panel share one. */
@Component({
  selector: 'sidebar-secondary-nav',
  imports: [NgComponentOutlet],
  template: `<ng-container *ngComponentOutlet="component() ?? null" />`,
})
export class SidebarSecondaryNavComponent {
  private readonly errorHandler = inject(ErrorHandler);

  protected readonly component = toSignal(
    inject(SidebarService)
      .select$((state) => state.secondaryNavComponent)
      .pipe(switchMap((load) => (load ? this.load(load) : of(null)))),
  );

  /** A panel that can't be loaded is missing only until the next page with one. */
  private async load(load: SecondaryNavLoader): Promise<Type<unknown> | null> {
    try {
      return await load();
    } catch (error) {
      this.errorHandler.handleError(error);
      return null;
    }
  }
}
