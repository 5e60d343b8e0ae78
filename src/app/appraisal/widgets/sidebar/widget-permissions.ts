/*
 * Pairs widget types with a condition read from the signed-in user, the session service or the
 * environment. The conditions are plain values worked out at the call, so a caller has to ask
 * again after the user changes. WidgetsStateService walks the pairs in order, offers a type whose
 * condition is truthy and drops it from its lists otherwise.
 */
import { environment } from '@app/core/platform/environment';
import type { VexaService } from '@app/core/session/vexa/vexa.service';
import { WidgetType } from './widget-type';

const TEST_ENVIRONMENTS = ['qa', 'qa2', 'qa-local', 'dev', 'dev-local'];
export const IS_TEST_ENVIRONMENT = TEST_ENVIRONMENTS.includes(environment.envName);

/**
 * Only the truthiness of the condition counts, hence unknown: an undefined flag of a missing
 * profile reads as not permitted.
 */
type Rule = [type: WidgetType, isPermitted: unknown];

/** Who may have which widget, in the order in which new ones are offered. Others are for everybody. */
export function widgetPermissions(vexa: VexaService, isBuyerContext: boolean): Rule[] {
  const profile = vexa.user?.profile;
  return [
    [WidgetType.BLACKBOOK_GUIDEBOOK, profile?.show_blackbook_valuation],
    [WidgetType.CANADIAN_BLACKBOOK_GUIDEBOOK, profile?.enable_canadian_blackbook],
    [WidgetType.NADA_GUIDEBOOK, profile?.enable_nada],
    [WidgetType.SCORECARD, profile?.show_scorecard],
    [WidgetType.LOCAL_MARKET, profile?.market_view],
    [WidgetType.LOCAL_MARKET_MOST_RECENT_DESCRIPTION, profile?.market_view],
    [WidgetType.RECOMMENDED_BUYERS, vexa.userHasDashboardAccess()],
    [WidgetType.CUSTOMER_INFORMATION, vexa.allowViewPii],
    [WidgetType.DISPOSITION, true],
    [WidgetType.CARFAX, vexa.allowCarfaxLookup],
    [WidgetType.AUTOCHECK, profile?.autocheck_allowed],
    [WidgetType.INVENTORY_PERFORMANCE, vexa.userHasDashboardAccess()],
    [WidgetType.MMR_GUIDEBOOK, profile?.show_mmr_valuation],
    [WidgetType.KBB_GUIDEBOOK, profile?.show_kbb_valuation],
    [WidgetType.LOGISTICS, profile?.settings.enable_dealer_sending_vehicles_to_halvern],
    [WidgetType.AUCTION_VEHICLES_LIST, profile?.enable_auctions && IS_TEST_ENVIRONMENT],
    [WidgetType.CORVASK, !vexa.isTavrenUser || isBuyerContext],
  ];
}
