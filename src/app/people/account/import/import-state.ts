/*
 * Defines the state of the import form: what the user chooses, who is importing, and how the
 * upload stands. The types and the objects of the same name go together, the type describing the
 * shape and the object's create function supplying defaults that a partial can override.
 */
import type { Choice } from '@app/core/common/choices';
import { Translatable } from '@app/core/common/translatable';
import type { TolvanUserCreds } from '@app/core/session/tolvan/endpoints';
import {
  APPRAISAL_DISPOSITION,
  AppraisalAttribution,
  type AppraisalDisposition,
} from '@app/vehicle/record/model/codes';

/**
 * The values are sent to the back end as the destination parameter, so they are more than internal
 * names.
 */
export const ImportDestination = { ACTIVE_APPRAISALS: 'active', INVENTORY: 'inventory' } as const;
export type ImportDestination = (typeof ImportDestination)[keyof typeof ImportDestination];

export const ImportDestinationChoice = {
  ACTIVE_APPRAISALS: {
    id: ImportDestination.ACTIVE_APPRAISALS,
    label: 'appraisalListType.appraisals.plural',
  },
  INVENTORY: { id: ImportDestination.INVENTORY, label: 'inventory' },
} satisfies Record<string, Choice<ImportDestination>>;

/**
 * One instance shared by all failures for which the back end gives no reason.
 */
export const IMPORT_START_ERROR = new Translatable('Error starting import.');

/** What the user chooses for an import. */
export interface ImportFormData {
  file: File | null;
  destination: ImportDestination;
  attribution: AppraisalAttribution;
  /** Stands for the attribution when that is "custom". */
  attributionCustomValue: string | null;
  /**
   * Chosen by the user for a custom attribution; for the others the service derives it or sends
   * null.
   */
  disposition: AppraisalDisposition;
  notes: string | null;
  serviceDate: string;
  serviceOrderNumber: string;
  serviceReason: string;
}

/**
 * The partial is spread last and wins over the defaults, even where it holds an explicit
 * undefined.
 */
export const ImportFormData = {
  create: (partial: Partial<ImportFormData> = {}): ImportFormData => ({
    file: null,
    destination: ImportDestination.ACTIVE_APPRAISALS,
    attribution: AppraisalAttribution.Acquisition,
    attributionCustomValue: null,
    disposition: APPRAISAL_DISPOSITION.Prospect,
    notes: null,
    serviceDate: '',
    serviceOrderNumber: '',
    serviceReason: '',
    ...partial,
  }),
};

export interface ImportState {
  formData: ImportFormData;
  userFullName: string | null;
  userRegion: string | null;
  /** Told when the import is complete. */
  notifyEmail: string | null;
  /**
   * Derived from formData by ImportService. False is the right start, as a form without a file is
   * not valid.
   */
  formValid: boolean;
  creds: TolvanUserCreds | null;
  errors: Translatable[];
  isLoading: boolean;
}

/**
 * Builds new formData and errors on each call, so two states never share them by default.
 */
export const ImportState = {
  create: (partial: Partial<ImportState> = {}): ImportState => ({
    formData: ImportFormData.create(),
    userFullName: null,
    userRegion: null,
    notifyEmail: null,
    formValid: false,
    creds: null,
    errors: [],
    isLoading: false,
    ...partial,
  }),
};
