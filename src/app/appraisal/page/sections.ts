/*
 * Builds the table of pieces that make up the appraisal page. An entry names a place, a component,
 * functions that work out its inputs from the page state and, where needed, a condition for
 * showing it. The entry panels are wrapped by unlessListing, so they vanish for a buyer, and
 * ListingReviewedComponent takes their part once the listing is there. The helpers at the top
 * serve both as inputs and as conditions.
 */
import { WidgetColumnComponent } from '@app/appraisal/widgets/sidebar/widget-column.component';
import { CustomerDetailPanelComponent } from '@app/people/customers/panel/customer-detail-panel.component';
import { ListingNotLoadedComponent } from '@app/trade/marketplace/display/listing-not-loaded.component';
import { ConditionDisclosuresPanelComponent } from '@app/vehicle/condition/panel/condition-disclosures-panel.component';
import type { AppraisalPageState } from '@app/vehicle/frame/page-state';
import { section, type Section } from '@app/vehicle/frame/section';
import { ActionsBarComponent } from '@app/vehicle/history/bar/actions-bar.component';
import { ColorsKeysComponent } from '@app/vehicle/panels/entry/colors-keys.component';
import { CommonProblemsPanelComponent } from '@app/vehicle/panels/entry/common-problems-panel.component';
import { ConsumerOfferPanelComponent } from '@app/vehicle/panels/entry/consumer-offer-panel.component';
import { OptionsPanelComponent } from '@app/vehicle/panels/entry/options-panel.component';
import { ServiceStatusPanelComponent } from '@app/vehicle/panels/entry/service-status-panel.component';
import { VehicleHistoryOwnersComponent } from '@app/vehicle/panels/entry/vehicle-history-owners.component';
import { OdometerPanelComponent } from '@app/vehicle/panels/odometer/odometer-panel.component';
import { ConditionDisclosuresMode } from '@app/vehicle/record/model/codes';
import { ObdStatusBarComponent } from '@app/vehicle/scanner/display/obd-status-bar.component';
import { ListingStatusBarComponent } from './bars/listing-status-bar.component';
import { VhrStatusBarComponent } from './bars/vhr-status-bar.component';
import { ListingReviewedComponent } from './body/listing-reviewed.component';
import { MarketplacePriceStatusComponent } from './header/marketplace-price-status.component';
import { ToolsComponent } from './tools/tools.component';

type Page = AppraisalPageState;

/**
 * This and the helpers below go into the table as functions, not as values: the array is built
 * once when the module loads, and there is no page to ask at that moment.
 */
const vehicle = (page: Page) => page.vehicle();
/**
 * Hides nothing by itself. It is passed as an input, and the panels that receive it decide what it
 * means for them.
 */
const isReadOnly = (page: Page) => page.readOnly();
/**
 * Chooses the column of the options panel, which is listed twice: in 'left' on a phone and in
 * 'right' otherwise. The two conditions have to stay exact opposites, or the panel would stand on
 * the page twice or not at all.
 */
const isMobile = (page: Page) => page.isMobile();
/**
 * Brings in the customer panel and, if the appraisal also has a consumerReportUrl, the consumer
 * offer. The notice about a listing that wasn't loaded is left out in this mode.
 */
const isConsumerMode = (page: Page) => !!page.mode().isConsumerMode;
/**
 * Enough on its own to hide the wrapped panels, whether or not a listing has arrived.
 */
const isBuyerContext = (page: Page) => page.isBuyerContext();
/**
 * Needs the listing as well. While it loads for a buyer, the panels are already hidden and this is
 * still false, so neither panels nor summary show; once page.listing() is filled, the summary
 * appears.
 */
const isListingShown = (page: Page) => isBuyerContext(page) && !!page.listing();

/** Who looks at a listing reads a summary in place of the panels, also while it loads. */
const unlessListing = (sections: readonly Section[]): Section[] =>
  sections.map((one) => ({
    ...one,
    // Adds to the section's own condition and doesn't replace it: outside the buyer context a
    // panel for consumer mode still needs consumer mode. The section is copied by the spread, so
    // the one passed in stays unchanged.
    isShown: (page) => !isBuyerContext(page) && one.isShown(page),
  }));

/** What stands on the pages of an appraisal, by place and in order. A new piece is a new line. */
export const sections: readonly Section[] = [
  section('tools', ToolsComponent, { isMarketplaceBuyerContext: isBuyerContext }),
  section('actionsBar', ActionsBarComponent, {}),
  section('listing', MarketplacePriceStatusComponent, {}),
  section('status', ObdStatusBarComponent, { menu: () => true }),
  section('status', VhrStatusBarComponent, { location: () => 'appraisal' as const }),
  section('status', ListingNotLoadedComponent, {}, (page) => !isConsumerMode(page)),
  section('status', ListingStatusBarComponent, {}),
  section('widgets', WidgetColumnComponent, {}, ({ profile }) => !!profile()?.enable_widgets),
  ...unlessListing([
    section(
      'left',
      ConsumerOfferPanelComponent,
      {},
      (page) => isConsumerMode(page) && !!page.appraisal()?.consumerReportUrl,
    ),
    section(
      'left',
      CommonProblemsPanelComponent,
      {},
      ({ profile, hasKnownProblems }) =>
        !!profile()?.settings?.enable_common_problems && hasKnownProblems(),
    ),
    section('left', OdometerPanelComponent, { readOnly: isReadOnly }),
    section('left', OptionsPanelComponent, { vehicle, readOnly: isReadOnly }, isMobile),
    section(
      'left',
      ColorsKeysComponent,
      { readOnly: isReadOnly },
      ({ profile }) => !!(profile()?.settings?.enable_color || profile()?.settings?.enable_keys),
    ),
    section(
      'left',
      VehicleHistoryOwnersComponent,
      { readOnly: isReadOnly },
      ({ profile }) =>
        !!(
          profile()?.settings?.enable_vehicle_history || profile()?.settings?.enable_original_owner
        ),
    ),
    section(
      'right',
      OptionsPanelComponent,
      { vehicle, readOnly: isReadOnly },
      (page) => !isMobile(page),
    ),
    section(
      'right',
      ServiceStatusPanelComponent,
      { readOnly: isReadOnly },
      ({ profile, conditionMode }) =>
        !!profile()?.settings?.enable_service_status &&
        conditionMode().mode === ConditionDisclosuresMode.DETAILED,
    ),
    section('below', ConditionDisclosuresPanelComponent, { readOnly: isReadOnly }),
    section('below', CustomerDetailPanelComponent, {}, isConsumerMode),
  ]),
  section('below', ListingReviewedComponent, {}, isListingShown),
];
