/*
 * Describes a scanner record as it arrives, the same record widened with display texts, and the
 * values of the form that adds or edits it. Raw records pass through KestrinDevice.fromRaw, which
 * looks up the label among the selectable choices and joins the owner's names. The form has its
 * own shape, in which module_id becomes deviceId and the account's id becomes ownerId.
 */
import { joinNonEmpty } from '@app/core/utils/texts';
import type { Choice } from '@app/ui/forms/inputs/choice';

/** What a scanner is used for. Older records carry values that nobody can choose any more. */
export const KestrinAttribution = {
  Service: 'service',
  ShowRoom: 'showroom',
  Auction: 'auction',
  Appraisal: 'appraisal',
  Inventory: 'inventory',
  None: 'none',
  Acquisition: 'acquisition',
} as const;
export type KestrinAttribution = (typeof KestrinAttribution)[keyof typeof KestrinAttribution];

export const kestrinAttributionChoices: readonly Choice<string | null>[] = [
  { id: null, label: 'none' },
  { id: KestrinAttribution.Acquisition, label: 'kestrin.attributionChoice.acquisition' },
  { id: KestrinAttribution.Service, label: 'kestrin.attributionChoice.service' },
  { id: KestrinAttribution.ShowRoom, label: 'kestrin.attributionChoice.showroom' },
];

/** A scanner as the back end has it. */
export interface RawKestrinDevice {
  id: number;
  module_id: string;
  attribution: KestrinAttribution | null;
  account: {
    id: number;
    is_archived: 0 | 1 | boolean;
    user: { first_name: string | null; last_name: string | null };
  } | null;
}

export interface KestrinDevice extends RawKestrinDevice {
  _ext: { attributionLabel: string | null; userFirstLastName: string };
}

export const KestrinDevice = {
  fromRaw(raw: RawKestrinDevice): KestrinDevice {
    // A missing attribution is matched as null and so gets the label 'none'. A stored value
    // outside the choices, such as 'auction', finds no entry, and its label becomes null.
    const choice = kestrinAttributionChoices.find(({ id }) => id === (raw.attribution ?? null));
    const user = raw.account?.user;
    return {
      ...raw,
      _ext: {
        attributionLabel: choice ? String(choice.label) : null,
        userFirstLastName: joinNonEmpty([user?.first_name, user?.last_name], ' '),
      },
    };
  },
};

export interface KestrinDeviceFormValue {
  deviceId: string | null;
  attribution: string | null;
  ownerId: number | null;
}

/**
 * Builds a new object on each call, so that no two forms share one value.
 */
export const createDeviceFormValue = (): KestrinDeviceFormValue => ({
  deviceId: null,
  attribution: null,
  ownerId: null,
});
