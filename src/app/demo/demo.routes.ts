import { CanDeactivateFn, Routes } from '@angular/router';
import { GalleryComponent } from './gallery.component';
import { GALLERY_PAGES } from './gallery-pages';

/** A page with unsaved work has a say in being left. */
const asksPage: CanDeactivateFn<{ canLeave?(): Promise<boolean> }> = (page) =>
  page.canLeave?.() ?? true;

export const demoRoutes: Routes = [
  {
    path: 'controls',
    component: GalleryComponent,
    children: [
      ...GALLERY_PAGES.map(({ path, load }) => ({
        path,
        loadComponent: load,
        canDeactivate: [asksPage],
      })),
      { path: '**', redirectTo: GALLERY_PAGES[0]?.path ?? '' },
    ],
  },
  { path: '**', redirectTo: 'controls' },
];
