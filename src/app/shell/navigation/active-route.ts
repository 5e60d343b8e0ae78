import { ActivatedRouteSnapshot, Data, Params, Router } from '@angular/router';

/** The snapshots of the page now shown, from the root to the innermost child. */
export function activeRouteChain(router: Router): ActivatedRouteSnapshot[] {
  const chain: ActivatedRouteSnapshot[] = [];
  let snapshot: ActivatedRouteSnapshot | null = router.routerState.snapshot.root;
  while (snapshot) {
    chain.push(snapshot);
    snapshot = snapshot.firstChild;
  }
  return chain;
}

/** The static data of all active routes, inner ones over outer ones. */
export function activeRouteData(router: Router): Data {
  return Object.assign({}, ...activeRouteChain(router).map((snapshot) => snapshot.data)) as Data;
}

export function activeRouteParams(router: Router): Params {
  return Object.assign({}, ...activeRouteChain(router).map((snapshot) => snapshot.params)) as Params;
}

/** Whether any active route sets the flag, such as `isPrintedReport`. */
export function routeFlag(router: Router, name: string): boolean {
  return activeRouteData(router)[name] === true;
}
