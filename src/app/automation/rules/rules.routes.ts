/*
 * Maps the list page, the two editors and the global rules to their components, with the guard on
 * each of them. The empty path leads to the list whose id is `active`; it needs the full match,
 * since an empty prefix fits every address.
 */
import { Routes } from '@angular/router';
import { GlobalRulesPageComponent } from './global/global-rules-page.component';
import { RulesListPageComponent } from './list/rules-list-page.component';
import { RuleRouteParam } from './model/codes';
import { RulesRouteGuard } from './rules-route.guard';

const { LIST_ID, RULE_ID, SUB_ROUTE_ID } = RuleRouteParam;

const forBuyers = { canActivate: [RulesRouteGuard] };
/**
 * Only the editors ask on leaving; the lists hold no edits that this route setup protects.
 */
const withEdits = { ...forBuyers, canDeactivate: [RulesRouteGuard] };

/** Below marketplace-automation/rules-engine. */
export const rulesRoutes: Routes = [
  { ...forBuyers, path: `rules/:${LIST_ID}`, component: RulesListPageComponent },
  // No control leads here, but the two editors share their forms: try each change in both.
  {
    ...withEdits,
    path: `rule/v1/:${RULE_ID}/:${SUB_ROUTE_ID}`,
    // The import runs when the route is first opened.
    loadComponent: async () =>
      (await import('./editor-v1/rule-editor-page.component')).RuleEditorPageComponent,
  },
  {
    ...withEdits,
    path: `rule/v2/:${RULE_ID}/:${SUB_ROUTE_ID}`,
    loadComponent: async () =>
      (await import('./editor/rule-edit-page.component')).RuleEditPageComponent,
  },
  { ...forBuyers, path: 'global-rules', component: GlobalRulesPageComponent },
  { path: '', pathMatch: 'full', redirectTo: 'rules/active' },
];
