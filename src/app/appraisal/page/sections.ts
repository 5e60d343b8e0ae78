import { WidgetColumnComponent } from '@app/appraisal/widgets/sidebar/widget-column.component';
import { CustomerDetailPanelComponent } from '@app/people/customers/panel/customer-detail-panel.component';
import { ConditionDisclosuresPanelComponent } from '@app/vehicle/condition/panel/condition-disclosures-panel.component';
import type { AppraisalPageState } from '@app/vehicle/frame/page-state';
import type { Section } from '@app/vehicle/frame/section';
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

type Condition = (page: AppraisalPageState) => boolean;

const isListingShown: Condition = (page) => page.isBuyerContext() && !!page.listing();

/** Who looks at a listing reads a summary in place of the panels. */
const unlessListing = (sections: readonly Section[]): Section[] =>
  sections.map(({ isShown, ...section }) => ({
    ...section,
    isShown: (page) => !isListingShown(page) && (isShown?.(page) ?? true),
  }));

const isMobile: Condition = (page) => page.isMobile();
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
    isShown: ({ profile, mode }) => !!profile()?.enable_widgets && !!mode().isDealerMode,
  },
  ...unlessListing([
    {
      place: 'left',
      component: ConsumerOfferPanelComponent,
      isShown: (page) => isConsumerMode(page) && !!page.appraisal()?.consumerReportUrl,
    },
    {
      place: 'left',
      component: CommonProblemsPanelComponent,
      isShown: ({ profile, hasKnownProblems }) =>
        !!profile()?.settings?.enable_common_problems && hasKnownProblems(),
    },
    { place: 'left', component: OdometerPanelComponent },
    { place: 'left', component: OptionsPanelComponent, isShown: isMobile },
    {
      place: 'left',
      component: ColorsKeysComponent,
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
      isShown: ({ profile, conditionMode }) =>
        !!profile()?.settings?.enable_service_status &&
        conditionMode().mode === ConditionDisclosuresMode.DETAILED,
    },
    { place: 'below', component: ConditionDisclosuresPanelComponent },
    { place: 'below', component: CustomerDetailPanelComponent, isShown: isConsumerMode },
  ]),
  { place: 'below', component: ListingReviewedComponent, isShown: isListingShown },
];
