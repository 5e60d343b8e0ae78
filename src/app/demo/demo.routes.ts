import { Routes } from '@angular/router';
import { GalleryComponent } from './gallery.component';
import { GALLERY_PAGES } from './gallery-pages';

export const demoRoutes: Routes = [
  {
    path: 'controls',
    component: GalleryComponent,
    children: [
      ...GALLERY_PAGES.map(({ path, load }) => ({ path, loadComponent: load })),
      { path: '**', redirectTo: GALLERY_PAGES[0]?.path ?? '' },
    ],
  },
  { path: '**', redirectTo: 'controls' },
];
