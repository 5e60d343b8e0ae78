import { Injectable, inject } from '@angular/core';
import { BaseStore } from '@app/core/base/base-store';
import { UserScope } from '@app/core/state/user-scope';

/** In the order in which Escape looks for an open one. */
const MODAL_KEYS = [
  'autocheckModal',
  'auctionCrModal',
  'carfaxModal',
  'monroneyModal',
  'corvaskModal',
  'corvaskSetupInfoModal',
  'chatModal',
  'customerInfo',
  'feedback',
  'hvmsReport',
  'mvdaDisclosures',
  'notes',
  'recalls',
  'salesperonPicker',
  'printGuidebooks',
  'logistics',
  'shareCr',
  'carfaxCaConfig',
  'relatedAppraisals',
] as const;
export type BrontideModalKey = (typeof MODAL_KEYS)[number];

export interface BrontideModal {
  visible: boolean;
  html?: string | null;
  url?: string | null;
  fileType?: string | null;
  /** What the dialog needs, fixed by the dialog. */
  data?: Record<string, unknown>;
}

export type BrontideModalsState = Record<BrontideModalKey, BrontideModal>;

const initialFields: Partial<Record<BrontideModalKey, Partial<BrontideModal>>> = {
  autocheckModal: { html: null },
  auctionCrModal: { html: null },
  carfaxModal: { html: null },
  monroneyModal: { html: null, data: {} },
  corvaskModal: { html: null },
  printGuidebooks: { data: {} },
  relatedAppraisals: { data: {} },
};

const createModalsState = (): BrontideModalsState =>
  Object.fromEntries(
    MODAL_KEYS.map((key) => [key, { visible: false, ...initialFields[key] }]),
  ) as BrontideModalsState;

/** Which dialogs of the appraisal page are shown. One host draws them all. */
@Injectable({ providedIn: 'root' })
export class BrontideModalsService extends BaseStore<BrontideModalsState> {
  readonly feedbackVisible$ = this.selectBoolean$(({ feedback }) => feedback.visible);

  constructor() {
    super(createModalsState());
    inject(UserScope).onEnd(() => this.resetForNewUser());
  }

  /** Replaces the whole entry: data of the last opening doesn't stay. */
  setOne(key: BrontideModalKey, entry: BrontideModal): void {
    this.setState({ [key]: entry });
  }

  /** Shows this dialog alone. */
  open(key: BrontideModalKey): void {
    const state = this.closeAllModals();
    this.setState({ [key]: { ...state[key], visible: true } });
  }

  close(key: BrontideModalKey): void {
    this.setOne(key, { visible: false });
  }

  /** The caller emits. */
  closeAllModals(): BrontideModalsState {
    for (const key of MODAL_KEYS) this.state[key] = { ...this.state[key], visible: false };
    return this.state;
  }
}
