/*
 * Writes the route of a page into the shared navigation state, once on creation and again after
 * each navigation that ends while the page lives. Only then is the event passed on through
 * `navigationEndEvents$`, so subscribers read a state that has had its update. Once its view is
 * ready, the page also scrolls to the element named in the query.
 */
import { AfterViewInit, Directive, inject } from '@angular/core';
import { ActivatedRoute, NavigationEnd, Router } from '@angular/router';
import { BaseComponent } from '@app/core/base/base-component';
import { ComponentName } from '@app/core/common/component-name';
import { distinctUntilChanged, filter, map, Observable, Subject } from 'rxjs';
import { NavQueryParam } from './nav-state';
import { NavService } from './nav.service';
import { elementOnceDrawn } from './scroll-to-element';

/** Base of routed pages: keeps the navigation state on the page that is shown. */
@Directive()
export abstract class BasePageComponent extends BaseComponent implements AfterViewInit {
  protected readonly route = inject(ActivatedRoute);
  protected readonly router = inject(Router);
  protected readonly navService = inject(NavService);

  private readonly recordedNavigations$ = new Subject<NavigationEnd>();

  /** Completed navigations, each after the navigation state describes the new route. */
  readonly navigationEndEvents$: Observable<NavigationEnd> = this.takeUntilDestroyed(
    this.recordedNavigations$,
  );

  // eslint-disable-next-line @angular-eslint/prefer-inject -- the page's own name, not a service
  constructor(name: ComponentName | null) {
    super();
    this.navService.setStateFromRouteSnapshot(this.route.snapshot, name);
    this.takeUntilDestroyed(
      this.router.events.pipe(filter((event) => event instanceof NavigationEnd)),
    ).subscribe((event) => {
      // The snapshot is read anew: the router keeps the page when only parameters change, and
      // gives its route another snapshot.
      this.navService.setStateFromRouteSnapshot(this.route.snapshot, name);
      this.recordedNavigations$.next(event);
    });
  }

  /**
   * Emits the present value first and then changes of this key alone; a key that the route lacks
   * gives undefined.
   */
  routeParamByKey$(key: string): Observable<string | undefined> {
    return this.takeUntilDestroyed(
      this.route.params.pipe(
        map((params) => params[key] as string | undefined),
        distinctUntilChanged(),
      ),
    );
  }

  ngAfterViewInit(): void {
    // Read from the state that the constructor has filled, once for the life of the page.
    const id = this.navService.queryParams[NavQueryParam.scrollToId];
    if (!id) {
      return;
    }
    this.takeUntilDestroyed(elementOnceDrawn(id)).subscribe((element) =>
      element.scrollIntoView({ block: 'start' }),
    );
  }
}
