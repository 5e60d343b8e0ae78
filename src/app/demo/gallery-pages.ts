/**
 * Each group of controls has a page file of its own; a new one is added here, by the last part of its
 * address, which is also its name in the list.
 */
export const GALLERY_PAGES = {
  icons: () => import('./pages/icons-page.component'),
  buttons: () => import('./pages/buttons-page.component'),
  choices: () => import('./pages/choices-page.component'),
  inputs: () => import('./pages/inputs-page.component'),
  people: () => import('./pages/people-page.component'),
  dialogs: () => import('./pages/dialogs-page.component'),
  panels: () => import('./pages/panels-page.component'),
  tabs: () => import('./pages/tabs-page.component'),
  waiting: () => import('./pages/waiting-page.component'),
  'list-states': () => import('./pages/list-states-page.component'),
  headers: () => import('./pages/headers-page.component'),
  marks: () => import('./pages/marks-page.component'),
  charts: () => import('./pages/charts-page.component'),
  list: () => import('./pages/list-page.component'),
  filters: () => import('./pages/filters-page.component'),
  fields: () => import('./pages/fields-page.component'),
  selects: () => import('./pages/selects-page.component'),
  radios: () => import('./pages/radios-page.component'),
  actions: () => import('./pages/actions-page.component'),
  tags: () => import('./pages/tags-page.component'),
  form: () => import('./pages/form-page.component'),
  marketplace: () => import('./pages/marketplace-page.component'),
  'marketplace-share': () => import('./pages/marketplace-share-page.component'),
};
