/*
 * Puts the title and the vehicle's header above the routed page, unless the state hides them.
 * After each finished navigation the new address goes to `ValuationStateService`, whose
 * `navElementsVisible` decides on the headers, and the title is read again from the child route.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { ActivatedRoute, NavigationEnd, Router, RouterOutlet } from '@angular/router';
import { BaseComponent } from '@app/core/base/base-component';
import { ValuationStateService } from '@app/core/state/valuation-state.service';
import { NotificationOutletComponent } from '@app/ui/notifications/notification-outlet.component';
import { AppraisalSubpageNavComponent } from '@app/vehicle/frame/subpage-nav.component';
import { VehicleHeaderSimpleComponent } from '@app/vehicle/frame/vehicle-header-simple.component';
import { filter } from 'rxjs';

/** The frame of the market data pages; their photo gallery takes all of it. */
@Component({
  selector: 'app-valuation',
  imports: [
    AppraisalSubpageNavComponent,
    NotificationOutletComponent,
    RouterOutlet,
    VehicleHeaderSimpleComponent,
  ],
  template: `
    <notification-outlet />
    @if (hasHeaders()) {
      <appraisal-subpage-nav [title]="title()" />
      <vehicle-header-simple />
    }
    <router-outlet />
  `,
  styles: `
    :host {
      display: block;
      background: var(--color-white);
    }

    vehicle-header-simple {
      padding-inline: var(--space-4);
    }
  `,
})
export class ValuationComponent extends BaseComponent {
  private readonly route = inject(ActivatedRoute);
  private readonly valuationState = inject(ValuationStateService);
  private readonly state = this.valuationState.selectSignal((state) => state);

  /**
   * The title of the child that is already there; later ones come through the subscription below.
   */
  protected readonly title = signal(this.currentTitle());
  protected readonly hasHeaders = computed(() => this.state().navElementsVisible);

  constructor() {
    super();
    const ends$ = inject(Router).events.pipe(filter((event) => event instanceof NavigationEnd));
    // A snapshot isn't reactive, so a computed title would never notice a change of child; it is
    // set by hand at the end of each navigation.
    this.takeUntilDestroyed(ends$).subscribe(({ urlAfterRedirects }) => {
      this.valuationState.evaluateElementVisibility(urlAfterRedirects);
      this.title.set(this.currentTitle());
    });
  }

  private currentTitle(): string | undefined {
    // Undefined without a child route or where its data has no `titleString`.
    return this.route.snapshot.firstChild?.data['titleString'] as string | undefined;
  }
}
