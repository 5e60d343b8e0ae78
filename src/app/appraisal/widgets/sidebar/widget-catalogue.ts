/*
 * Ties each widget type to its title and component, and names the types a user starts with. It is
 * plain data: components are listed as classes, and whatever renders the list has to create them.
 * The guidebook list is spread in from its own file, which takes back only a type from here, so
 * the two files form no import cycle at run time.
 */
import type { Type } from '@angular/core';
import { AutocheckWidgetComponent } from '../history/autocheck-widget.component';
import { CarfaxWidgetComponent } from '../history/carfax-widget.component';
import { CorvaskWidgetComponent } from '../history/corvask-widget.component';
import { AppraisalWidgetAuctionVehiclesComponent } from '../inventory/appraisal-widget-auction-vehicles.component';
import { AppraisalWidgetInventoryPerformanceComponent } from '../inventory/appraisal-widget-inventory-performance.component';
import { AppraisalWidgetRecommendedBuyersComponent } from '../inventory/appraisal-widget-recommended-buyers.component';
import { AppraisalWidgetCustomerInformationComponent } from '../record/appraisal-widget-customer-information.component';
import { AppraisalWidgetDispositionComponent } from '../record/appraisal-widget-disposition.component';
import { AppraisalWidgetLocalMarketLatestDescriptionComponent } from '../record/appraisal-widget-local-market-latest-description.component';
import { AppraisalWidgetLocalMarketComponent } from '../record/appraisal-widget-local-market.component';
import { AppraisalWidgetLogisticsComponent } from '../record/appraisal-widget-logistics.component';
import { AppraisalWidgetNotesComponent } from '../record/appraisal-widget-notes.component';
import { ScorecardWidgetComponent } from '../scorecard/scorecard-widget.component';
import { GUIDEBOOK_WIDGETS } from './guidebook-widgets';
import { WidgetType } from './widget-type';

/**
 * Adding a widget takes an entry of this shape in the catalogue and, if it is to be there from the
 * start, its type in one of the default lists.
 */
export interface WidgetDefinition {
  /** A text key, or a finished name. */
  title: string;
  /**
   * The widget's identity, by which the default lists refer to it. Each type stands in the
   * catalogue once and should stay unique there.
   */
  type: WidgetType;
  /**
   * Typed as unknown because the widget components share no base class.
   */
  component: Type<unknown>;
  /**
   * Values by input name, such as the name that tells the table widget which book to show. The
   * keys are plain strings, so the compiler does not check them against the component's inputs.
   * Left out where a component needs none.
   */
  inputs?: Record<string, unknown>;
}

/** Every widget there is. Those that a user has not chosen are offered in this order. */
export const WIDGET_CATALOGUE: readonly WidgetDefinition[] = [
  ...GUIDEBOOK_WIDGETS,
  { title: 'scorecard', type: WidgetType.SCORECARD, component: ScorecardWidgetComponent },
  {
    title: 'localMarket',
    type: WidgetType.LOCAL_MARKET,
    component: AppraisalWidgetLocalMarketComponent,
  },
  {
    title: 'appraisalNotes',
    type: WidgetType.APPRAISAL_NOTES,
    component: AppraisalWidgetNotesComponent,
  },
  {
    title: 'customerInformation',
    type: WidgetType.CUSTOMER_INFORMATION,
    component: AppraisalWidgetCustomerInformationComponent,
  },
  {
    title: 'recommendedBuyers',
    type: WidgetType.RECOMMENDED_BUYERS,
    component: AppraisalWidgetRecommendedBuyersComponent,
  },
  {
    title: 'inventoryPerformance',
    type: WidgetType.INVENTORY_PERFORMANCE,
    component: AppraisalWidgetInventoryPerformanceComponent,
  },
  {
    title: 'disposition',
    type: WidgetType.DISPOSITION,
    component: AppraisalWidgetDispositionComponent,
  },
  { title: 'carfax', type: WidgetType.CARFAX, component: CarfaxWidgetComponent },
  { title: 'autocheck', type: WidgetType.AUTOCHECK, component: AutocheckWidgetComponent },
  {
    title: 'Halvern Logistics',
    type: WidgetType.LOGISTICS,
    component: AppraisalWidgetLogisticsComponent,
  },
  {
    title: 'localMarketDescriptionWidget.title',
    type: WidgetType.LOCAL_MARKET_MOST_RECENT_DESCRIPTION,
    component: AppraisalWidgetLocalMarketLatestDescriptionComponent,
  },
  {
    title: 'auctionVehiclesListWidget.title',
    type: WidgetType.AUCTION_VEHICLES_LIST,
    component: AppraisalWidgetAuctionVehiclesComponent,
  },
  { title: 'corvaskTitle', type: WidgetType.CORVASK, component: CorvaskWidgetComponent },
];

/**
 * Takes the members out at run time, so WidgetType must exist as an object; a const enum would not
 * compile here.
 */
const { SCORECARD, LOCAL_MARKET, RECOMMENDED_BUYERS, INVENTORY_PERFORMANCE } = WidgetType;

/** What a user begins with. */
export const DEFAULT_ACTIVE_WIDGET_TYPES: readonly WidgetType[] = [
  SCORECARD,
  LOCAL_MARKET,
  RECOMMENDED_BUYERS,
  INVENTORY_PERFORMANCE,
];

/**
 * The types that are offered at first without being active. No type stands in both lists, and one
 * that is in neither, such as a guidebook, does not become a default by being in the catalogue.
 */
export const DEFAULT_AVAILABLE_WIDGET_TYPES: readonly WidgetType[] = [
  WidgetType.APPRAISAL_NOTES,
  WidgetType.CUSTOMER_INFORMATION,
  WidgetType.CARFAX,
  WidgetType.AUTOCHECK,
];
