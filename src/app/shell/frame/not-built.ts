import { Route } from '@angular/router';

/** An address that the application already links to, of an area that isn't there yet. */
export function notBuilt(path: string, route: Route = {}): Route {
  const loadComponent = () =>
    import('./not-built-page.component').then((file) => file.NotBuiltPageComponent);
  return { ...route, path, children: [{ path: '**', loadComponent }] };
}
