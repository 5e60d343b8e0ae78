/*
 * Defines the state that the sidebar service writes and the sidebar component reads, together with
 * its starting values. Everything that depends on the user or the route starts closed: no
 * permissions, no sidebar, no panel. The service then fills in the parts separately, as the user,
 * the route, the mode and the window size become known.
 */
import type { Type } from '@angular/core';
import { AppraisalListTypeId } from '@app/core/common/list-ids';

export interface SidebarPermissions {
  appraisalListsEnabled: boolean;
  allowStartAnyAppraisal: boolean;
  allowStartConsumerAppraisal: boolean;
  allowStartDealerAppraisal: boolean;
  allowStartServiceLaneAppraisal: boolean;
  auctionsEnabled: boolean;
  dashboardEnabled: boolean;
  inventoryEnabled: boolean;
  marketplaceEnabled: boolean;
  marketplaceAutomationEnabled: boolean;
}

/** Loads the panel of a route on demand: the panels bring in code of their areas. */
export type SecondaryNavLoader = () => Promise<Type<unknown>>;

export interface SidebarState {
  permissions: SidebarPermissions;
  /** On phones and tablets the sidebar is slid out. */
  collapsedMobile: boolean;
  consumerModeImagePath: string | null;
  /**
   * Null makes the sidebar component fall back to its standard logo.
   */
  headerLogoPath: string | null;
  reportsPath: string | null;
  /** The appraisal lists that the user may see. */
  elements: Record<AppraisalListTypeId, boolean>;
  showSidebar: boolean;
  secondaryNavComponent: SecondaryNavLoader | null;
  /**
   * Whether the panel is open now; routeHasSecondaryNav only says that the route offers one. A
   * route may have a panel that stays closed.
   */
  secondaryNavVisible: boolean;
  /** A full-screen view covers the page. */
  isInBackground: boolean;
  routeHasSecondaryNav: boolean;
}

const NO_SIDEBAR_PERMISSIONS: SidebarPermissions = {
  appraisalListsEnabled: false,
  allowStartAnyAppraisal: false,
  allowStartConsumerAppraisal: false,
  allowStartDealerAppraisal: false,
  allowStartServiceLaneAppraisal: false,
  auctionsEnabled: false,
  dashboardEnabled: false,
  inventoryEnabled: false,
  marketplaceEnabled: false,
  marketplaceAutomationEnabled: false,
};

/**
 * Shares its name with the interface, so one import serves as both type and value.
 */
export const SidebarState = {
  // The partial is spread last and only at the top level: a passed `permissions` or `elements`
  // replaces the whole default object and must be complete. The permissions are copied so that no
  // two states share the constant.
  create: (partial: Partial<SidebarState> = {}): SidebarState => ({
    permissions: { ...NO_SIDEBAR_PERMISSIONS },
    collapsedMobile: true,
    consumerModeImagePath: null,
    headerLogoPath: null,
    reportsPath: null,
    elements: {
      [AppraisalListTypeId.ALL]: true,
      [AppraisalListTypeId.ACTIVE]: true,
      [AppraisalListTypeId.ARCHIVED]: true,
      [AppraisalListTypeId.PROSPECTS]: false,
      [AppraisalListTypeId.OFFERS]: false,
      [AppraisalListTypeId.SERVICE_DRIVE]: false,
    },
    showSidebar: false,
    secondaryNavComponent: null,
    secondaryNavVisible: false,
    isInBackground: false,
    routeHasSecondaryNav: false,
    ...partial,
  }),

  // Builds a new object on each read, so a change to one cannot leak into another.
  get default(): SidebarState {
    return SidebarState.create();
  },
};
