import { Route } from '@angular/router';

const missing = new Set<string>();

/** Links lead only to what is there: `path` as the table of routes has it. */
export const isBuilt = (path: string): boolean => !missing.has(path);

/** An address that the application already links to, of an area that isn't there yet. */
export function notBuilt(path: string, route: Route = {}): Route {
  missing.add(path);
  const loadComponent = () =>
    import('./not-built-page.component').then((file) => file.NotBuiltPageComponent);
  return { ...route, path, children: [{ path: '**', loadComponent }] };
}
