/*
 * Lists the addresses of the rules area with their pages and guards. The lists and the global
 * rules are guarded on entry, the two addresses of a single rule also on leaving. The empty
 * address leads to the active rules.
 */
import { Routes } from '@angular/router';
import { notBuilt } from '@app/shell/frame/not-built';
import { GlobalRulesPageComponent } from './global/global-rules-page.component';
import { RulesListPageComponent } from './list/rules-list-page.component';
import { RuleRouteParam } from './model/codes';
import { RulesRouteGuard } from './rules-route.guard';

const { LIST_ID, RULE_ID, SUB_ROUTE_ID } = RuleRouteParam;

const forBuyers = { canActivate: [RulesRouteGuard] };
/**
 * The same guard class serves both directions, so it has to implement both checks.
 */
const withEdits = { ...forBuyers, canDeactivate: [RulesRouteGuard] };

/** Below marketplace-automation/rules-engine. */
export const rulesRoutes: Routes = [
  { ...forBuyers, path: `rules/:${LIST_ID}`, component: RulesListPageComponent },
  notBuilt(`rule/v1/:${RULE_ID}/:${SUB_ROUTE_ID}`, withEdits),
  notBuilt(`rule/v2/:${RULE_ID}/:${SUB_ROUTE_ID}`, withEdits),
  { ...forBuyers, path: 'global-rules', component: GlobalRulesPageComponent },
  { path: '', pathMatch: 'full', redirectTo: 'rules/active' },
];
