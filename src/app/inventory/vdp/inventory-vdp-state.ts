/*
 * Describes what InventoryVdpStore publishes about the open vehicle's page, with factories that
 * fill in empty defaults. Many of the fields are not set by hand: the store derives the lists, the
 * lookups by name, the preview and the change flags from its drafts and the vehicle.
 */
import type { VdpOption } from './vdp-option';
import type { VdpPreviewProps } from './vdp-preview-props';

export interface InventoryVdpFormValue {
  templateOneId: string | null;
  templateTwoId: string | null;
  description: string | null;
}

/**
 * Fields given in partial win over the null defaults.
 */
export const InventoryVdpFormValue = {
  create: (partial: Partial<InventoryVdpFormValue> = {}): InventoryVdpFormValue => ({
    templateOneId: null,
    templateTwoId: null,
    description: null,
    ...partial,
  }),
};

/**
 * The satisfies clause makes the compiler ask for an entry here when a field is added to the form
 * value.
 */
export const InventoryVdpFormField = {
  templateOneId: 'templateOneId',
  templateTwoId: 'templateTwoId',
  description: 'description',
} as const satisfies Record<keyof InventoryVdpFormValue, string>;

export interface InventoryVdpState {
  /** Past the dealership's own options, which are saved first. */
  isSavingInventoryItem: boolean;
  /**
   * Also on while options are created, archived or saved. A save or another fetch asked for
   * meanwhile returns at once.
   */
  isLoadingCustomOptions: boolean;
  isRenderingDescription: boolean;
  /** What the vehicle could have, by its catalogue. */
  chromeOptions: VdpOption[];
  /** The dealership's own, those archived during this edit included. */
  customOptions: VdpOption[];
  activeCustomOptions: VdpOption[];
  /** Each name once, in the order of the alphabet. */
  combinedOptions: VdpOption[];
  /**
   * Names joined by a comma, such as 'Zone climate, alarm'; an empty string when the vehicle has
   * no standard option.
   */
  standardOptionsJoinedDisplay: string | null;
  /**
   * Also true when the catalogue offers nothing, as no option is then unchecked.
   */
  allChromeOptionsAreChecked: boolean;
  /**
   * Holds only the checked names, each with true. An option may be called 'constructor', which a
   * plain lookup would find on any object, so read it through isOn.
   */
  checkedOptionsByName: Record<string, boolean>;
  /**
   * Holds false entries too. Where the vehicle and the dealership both have the name, the
   * dealership's star counts.
   */
  featuredOptionsByName: Record<string, boolean>;
  initialFormValue: InventoryVdpFormValue | null;
  previewProps: VdpPreviewProps | null;
  isEditMode: boolean;
  /** Since the edit began. */
  invItemHasChanges: boolean;
  /**
   * Counts only options that have an id.
   */
  customOptionsHaveChanges: boolean;
}

export const InventoryVdpState = {
  create: (partial: Partial<InventoryVdpState> = {}): InventoryVdpState => ({
    isSavingInventoryItem: false,
    isLoadingCustomOptions: false,
    isRenderingDescription: false,
    chromeOptions: [],
    customOptions: [],
    activeCustomOptions: [],
    combinedOptions: [],
    standardOptionsJoinedDisplay: null,
    allChromeOptionsAreChecked: false,
    checkedOptionsByName: {},
    featuredOptionsByName: {},
    initialFormValue: null,
    previewProps: null,
    isEditMode: false,
    invItemHasChanges: false,
    customOptionsHaveChanges: false,
    ...partial,
  }),
};
