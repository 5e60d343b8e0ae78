import { Routes } from '@angular/router';
import { notBuilt } from '@app/shell/frame/not-built';
import { RuleRouteParam } from './model/codes';

const { LIST_ID, RULE_ID, SUB_ROUTE_ID } = RuleRouteParam;

/** Below marketplace-automation/rules-engine. */
export const rulesRoutes: Routes = [
  notBuilt(`rules/:${LIST_ID}`),
  notBuilt(`rule/v1/:${RULE_ID}/:${SUB_ROUTE_ID}`),
  notBuilt(`rule/v2/:${RULE_ID}/:${SUB_ROUTE_ID}`),
  notBuilt('global-rules'),
  { path: '', pathMatch: 'full', redirectTo: 'rules/active' },
];
