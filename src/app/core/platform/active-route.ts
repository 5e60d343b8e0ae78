import { ActivatedRouteSnapshot, Data, Params, Router } from '@angular/router';

/** The route and its active children, from the outermost to the innermost. */
function routeChain(root: ActivatedRouteSnapshot): ActivatedRouteSnapshot[] {
  const chain = [root];
  for (let child = root.firstChild; child; child = child.firstChild) {
    chain.push(child);
  }
  return chain;
}

/** The parameters of a whole chain; inner routes go before outer ones. */
export function chainParams(root: ActivatedRouteSnapshot): Params {
  return Object.assign({}, ...routeChain(root).map((route) => route.params));
}

/** The static data of a whole chain; inner routes go before outer ones. */
export function chainData(root: ActivatedRouteSnapshot): Data {
  return Object.assign({}, ...routeChain(root).map((route) => route.data));
}

/** The static data of the page now shown and of all routes around it. */
export function activeRouteData(router: Router): Data {
  return chainData(router.routerState.snapshot.root);
}

/** Whether any active route sets the flag, such as `isPrintedReport`. */
export function routeFlag(router: Router, name: string): boolean {
  return activeRouteData(router)[name] === true;
}
