import { inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NavigationEnd, Router } from '@angular/router';
import { Observable, filter } from 'rxjs';

/** Completed navigations, without the one that is just opening the page. */
export function laterNavigations(): Observable<NavigationEnd> {
  const router = inject(Router);
  const opening = router.currentNavigation()?.id;
  return router.events.pipe(
    filter((event) => event instanceof NavigationEnd),
    filter(({ id }) => id !== opening),
    takeUntilDestroyed(),
  );
}
