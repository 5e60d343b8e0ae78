import type { Type } from '@angular/core';

export interface GalleryPage {
  /** The last part of the address, and the page's name in the list. */
  readonly path: string;
  readonly load: () => Promise<Type<unknown>>;
}

/** Each group of controls has a page file of its own; a new one is added here. */
export const GALLERY_PAGES: readonly GalleryPage[] = [
  {
    path: 'icons',
    load: async () => (await import('./pages/icons-page.component')).IconsPageComponent,
  },
  {
    path: 'buttons',
    load: async () => (await import('./pages/buttons-page.component')).ButtonsPageComponent,
  },
  {
    path: 'choices',
    load: async () => (await import('./pages/choices-page.component')).ChoicesPageComponent,
  },
  {
    path: 'inputs',
    load: async () => (await import('./pages/inputs-page.component')).InputsPageComponent,
  },
  {
    path: 'people',
    load: async () => (await import('./pages/people-page.component')).PeoplePageComponent,
  },
  {
    path: 'dialogs',
    load: async () => (await import('./pages/dialogs-page.component')).DialogsPageComponent,
  },
  {
    path: 'panels',
    load: async () => (await import('./pages/panels-page.component')).PanelsPageComponent,
  },
  {
    path: 'tabs',
    load: async () => (await import('./pages/tabs-page.component')).TabsPageComponent,
  },
  {
    path: 'waiting',
    load: async () => (await import('./pages/waiting-page.component')).WaitingPageComponent,
  },
  {
    path: 'list-states',
    load: async () => (await import('./pages/list-states-page.component')).ListStatesPageComponent,
  },
  {
    path: 'headers',
    load: async () => (await import('./pages/headers-page.component')).HeadersPageComponent,
  },
  {
    path: 'marks',
    load: async () => (await import('./pages/marks-page.component')).MarksPageComponent,
  },
  {
    path: 'charts',
    load: async () => (await import('./pages/charts-page.component')).ChartsPageComponent,
  },
  {
    path: 'list',
    load: async () => (await import('./pages/list-page.component')).ListPageComponent,
  },
  {
    path: 'filters',
    load: async () => (await import('./pages/filters-page.component')).FiltersPageComponent,
  },
  {
    path: 'fields',
    load: async () => (await import('./pages/fields-page.component')).FieldsPageComponent,
  },
  {
    path: 'selects',
    load: async () => (await import('./pages/selects-page.component')).SelectsPageComponent,
  },
  {
    path: 'radios',
    load: async () => (await import('./pages/radios-page.component')).RadiosPageComponent,
  },
  {
    path: 'actions',
    load: async () => (await import('./pages/actions-page.component')).ActionsPageComponent,
  },
  {
    path: 'tags',
    load: async () => (await import('./pages/tags-page.component')).TagsPageComponent,
  },
  {
    path: 'form',
    load: async () => (await import('./pages/form-page.component')).FormPageComponent,
  },
  {
    path: 'marketplace',
    load: async () => (await import('./pages/marketplace-page.component')).MarketplacePageComponent,
  },
  {
    path: 'marketplace-share',
    load: async () =>
      (await import('./pages/marketplace-share-page.component')).MarketplaceSharePageComponent,
  },
];
