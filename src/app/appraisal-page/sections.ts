/*
 * Lists which component stands at which place of the appraisal pages, and under which condition.
 * Entries of the same place keep the order of the list, so moving a line moves the piece on the
 * page. The conditions get the page state and read its signals when they are called, so a caller
 * that evaluates them reactively follows changes of profile, mode or listing. The entry panels
 * pass through unlessListing, which hides them where the listing's summary takes their place.
 */
import { ConditionDisclosuresMode } from '@app/appraisal/record/codes';
import { ColorsKeysComponent } from '@app/appraisal-panels/entry/colors-keys.component';
import { CommonProblemsPanelComponent } from '@app/appraisal-panels/entry/common-problems-panel.component';
import { ConsumerOfferPanelComponent } from '@app/appraisal-panels/entry/consumer-offer-panel.component';
import { OptionsPanelComponent } from '@app/appraisal-panels/entry/options-panel.component';
import { ServiceStatusPanelComponent } from '@app/appraisal-panels/entry/service-status-panel.component';
import { VehicleHistoryOwnersComponent } from '@app/appraisal-panels/entry/vehicle-history-owners.component';
import { OdometerPanelComponent } from '@app/appraisal-panels/odometer/odometer-panel.component';
import { ConditionDisclosuresPanelComponent } from '@app/condition/panel/condition-disclosures-panel.component';
import { CustomerDetailPanelComponent } from '@app/customers/panel/customer-detail-panel.component';
import { ObdStatusBarComponent } from '@app/new-appraisal/obd/display/obd-status-bar.component';
import { ActionsBarComponent } from '@app/vehicle-history/bar/actions-bar.component';
import { VhrStatusBarComponent } from '@app/vehicle-history/status/vhr-status-bar.component';
import { WidgetColumnComponent } from '@app/widgets/sidebar/widget-column.component';
import { ListingStatusBarComponent } from './bars/listing-status-bar.component';
import { MarketplacePriceStatusComponent } from './header/marketplace-price-status.component';
import { ListingReviewedComponent } from './page/listing-reviewed.component';
import type { AppraisalPageState } from './page-state';
import type { Section } from './section';
import { ToolsComponent } from './tools/tools.component';

/**
 * Must stay a plain read of the page state without side effects, because it may be evaluated any
 * number of times.
 */
type Condition = (page: AppraisalPageState) => boolean;

/**
 * Both parts are needed: a listing outside a buyer context leaves the panels in place.
 */
const isListingShown: Condition = (page) => page.isBuyerContext() && !!page.listing();

/** Who looks at a listing reads a summary in place of the panels. */
const unlessListing = (sections: readonly Section[]): Section[] =>
  sections.map(({ isShown, ...section }) => ({
    ...section,
    // With a listing shown the result is false whatever the section's own condition says. Without
    // one that condition decides, and a section that has none is shown.
    isShown: (page) => !isListingShown(page) && (isShown?.(page) ?? true),
  }));

/**
 * Used straight and negated for the options panel, which is listed twice: on the left for mobile,
 * on the right otherwise. The two conditions exclude each other, so it never stands on the page
 * twice.
 */
const isMobile: Condition = (page) => page.isMobile();
/**
 * The double negation makes a missing flag false, as Condition has to return a boolean.
 */
const isConsumerMode: Condition = (page) => !!page.mode().isConsumerMode;

/** What stands on the pages of an appraisal, by place and in order. A new piece is a new line. */
export const sections: readonly Section[] = [
  { place: 'tools', component: ToolsComponent },
  { place: 'actionsBar', component: ActionsBarComponent },
  { place: 'status', component: ObdStatusBarComponent },
  { place: 'status', component: VhrStatusBarComponent },
  {
    place: 'status',
    component: ListingStatusBarComponent,
    isShown: (page) => !page.isBuyerContext(),
  },
  { place: 'listing', component: MarketplacePriceStatusComponent },
  {
    place: 'widgets',
    component: WidgetColumnComponent,
    // The members are taken off the page and called on their own, which only works for members
    // that don't need this, such as signals. A profile that isn't there yet hides the widgets.
    isShown: ({ profile, mode }) => !!profile()?.enable_widgets && !!mode().isDealerMode,
  },
  ...unlessListing([
    {
      place: 'left',
      component: ConsumerOfferPanelComponent,
      // Needs a report address as well as the mode, so consumer mode alone doesn't bring up the
      // panel.
      isShown: (page) => isConsumerMode(page) && !!page.appraisal()?.consumerReportUrl,
    },
    {
      place: 'left',
      component: CommonProblemsPanelComponent,
      // The setting is asked first; while it is off, hasKnownProblems isn't called at all.
      isShown: ({ profile, hasKnownProblems }) =>
        !!profile()?.settings?.enable_common_problems && hasKnownProblems(),
    },
    { place: 'left', component: OdometerPanelComponent },
    { place: 'left', component: OptionsPanelComponent, isShown: isMobile },
    {
      place: 'left',
      component: ColorsKeysComponent,
      // One of the two settings is enough to show the panel that colors and keys share.
      isShown: ({ profile }) =>
        !!(profile()?.settings?.enable_color || profile()?.settings?.enable_keys),
    },
    {
      place: 'left',
      component: VehicleHistoryOwnersComponent,
      isShown: ({ profile }) =>
        !!(
          profile()?.settings?.enable_vehicle_history || profile()?.settings?.enable_original_owner
        ),
    },
    { place: 'right', component: OptionsPanelComponent, isShown: (page) => !isMobile(page) },
    {
      place: 'right',
      component: ServiceStatusPanelComponent,
      // Shown only while the condition is entered in detail; a change of conditionMode removes the
      // panel even though the setting stays on.
      isShown: ({ profile, conditionMode }) =>
        !!profile()?.settings?.enable_service_status &&
        conditionMode().mode === ConditionDisclosuresMode.DETAILED,
    },
    { place: 'below', component: ConditionDisclosuresPanelComponent },
    { place: 'below', component: CustomerDetailPanelComponent, isShown: isConsumerMode },
  ]),
  { place: 'below', component: ListingReviewedComponent, isShown: isListingShown },
];
