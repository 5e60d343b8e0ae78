import { Injectable, inject } from '@angular/core';
import { BaseStore } from '@app/core/base/base-store';
import { DealerBranding } from '@app/core/common/branding';
import { ValuationMode } from '@app/core/session/model/codes';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { UserScope } from '@app/core/state/user-scope';
import type { Appraisal } from '../model/appraisal';
import { DealerConsumerMode } from '../model/codes';
import { isProspect } from '../model/rules/kind';

/** Whether the screens address the dealership's staff or the customer beside them. */
export interface BrontideModeState {
  mode: DealerConsumerMode | null;
  isDealerMode: boolean | null;
  isConsumerMode: boolean | null;
  isQuorvane: boolean;
  isOmbrin: boolean;
  isPalvero: boolean;
  isSkelda: boolean;
  isFreyla: boolean;
  isTavren: boolean;
}

const createModeState = (): BrontideModeState => ({
  mode: null,
  isDealerMode: null,
  isConsumerMode: null,
  isQuorvane: false,
  isOmbrin: false,
  isPalvero: false,
  isSkelda: false,
  isFreyla: false,
  isTavren: false,
});

const ONLY_MODES: Partial<Record<ValuationMode, DealerConsumerMode>> = {
  [ValuationMode.Dealer]: DealerConsumerMode.DEALER,
  [ValuationMode.Consumer]: DealerConsumerMode.CONSUMER,
};

/** The appraisal that was turned to the customer when one of its pages was closed. */
const TURNED = 'turned-to-customer';

/** All pages of an appraisal begin with its address. */
const appraisalPath = () => /^\/appraisal\/\d+/.exec(location.pathname)?.[0] ?? null;

@Injectable({ providedIn: 'root' })
export class BrontideModeStateService extends BaseStore<BrontideModeState> {
  private readonly vexaService = inject(VexaService);

  readonly isConsumerMode$ = this.selectBoolean$(({ isConsumerMode }) => isConsumerMode);

  /** A reload, or Back, must not show the customer what the dealership sees. */
  private turnedPath = sessionStorage.getItem(TURNED);

  constructor() {
    super(createModeState());
    inject(UserScope).onEnd(() => {
      this.turnedPath = null;
      this.resetForNewUser();
    });
    window.addEventListener('pagehide', () => {
      const path = (this.state.isConsumerMode && appraisalPath()) || this.turnedPath;
      if (path) sessionStorage.setItem(TURNED, path);
      else sessionStorage.removeItem(TURNED);
    });
  }

  override setState(partial: Partial<BrontideModeState>): BrontideModeState | undefined {
    const mode = partial.mode === undefined ? this.state.mode : partial.mode;
    return super.setState({
      ...partial,
      ...(partial.mode !== undefined && {
        isConsumerMode: mode === DealerConsumerMode.CONSUMER,
        isDealerMode: mode === DealerConsumerMode.DEALER,
      }),
      ...this.brandingFlags(mode),
    });
  }

  /** Who may see one of the two views alone gets that one. */
  setMode(mode: DealerConsumerMode | null): void {
    const valuationMode = this.vexaService.user?.profile.valuation_mode;
    const only = valuationMode === undefined ? undefined : ONLY_MODES[valuationMode];
    this.setState({ mode: mode === null ? null : (only ?? mode) });
  }

  /** Only offered where both are allowed, or where the page around this one asks for it. */
  toggleMode(): void {
    const isDealerMode = this.state.mode === DealerConsumerMode.DEALER;
    this.setState({ mode: isDealerMode ? DealerConsumerMode.CONSUMER : DealerConsumerMode.DEALER });
  }

  reset(): void {
    this.turnedPath = null;
    this.setMode(null);
  }

  /** Back leads from a new appraisal to the one before, whose customer may still look on. */
  keepForReturn(): void {
    const path = appraisalPath();
    if (path) this.turnedPath = this.state.isConsumerMode ? path : null;
  }

  /** The stock has no customer's view. */
  initializeForInventory(): void {
    this.setState({ mode: DealerConsumerMode.DEALER });
  }

  /** A mode that is set already stays, unless it was set for another appraisal since. */
  initializeForAppraisal(appraisal: Appraisal | null | undefined): void {
    const isOpen = this.state.mode === null || this.wasTurned;
    this.setState(isOpen ? { mode: this.modeFor(appraisal) } : {});
    this.turnedPath = null;
  }

  /** For pages without a view of their own: what a customer looked at before stays his. */
  resume(): void {
    if (this.wasTurned) this.setMode(DealerConsumerMode.CONSUMER);
    this.turnedPath = null;
  }

  private get wasTurned(): boolean {
    return this.turnedPath !== null && this.turnedPath === appraisalPath();
  }

  private modeFor(appraisal: Appraisal | null | undefined): DealerConsumerMode {
    const valuationMode = this.vexaService.user?.profile.valuation_mode;
    if (valuationMode === ValuationMode.Dealer) return DealerConsumerMode.DEALER;
    if (valuationMode !== ValuationMode.Both) return DealerConsumerMode.CONSUMER;
    return this.wasTurned || isProspect(appraisal)
      ? DealerConsumerMode.CONSUMER
      : DealerConsumerMode.DEALER;
  }

  /** Outside consumer mode only the partner edition matters; the other flags stay as they were. */
  private brandingFlags(mode: DealerConsumerMode | null): Partial<BrontideModeState> {
    const branding = this.vexaService.user?.profile.dealer.branding;
    const isTavren = branding === DealerBranding.Tavren;
    if (mode !== DealerConsumerMode.CONSUMER) return { isTavren };
    return {
      isTavren,
      isQuorvane: branding === DealerBranding.Quorvane,
      isOmbrin: branding === DealerBranding.Ombrin,
      isPalvero: branding === DealerBranding.Palvero,
      isSkelda: branding === DealerBranding.Skelda,
      isFreyla: branding === DealerBranding.Freyla,
    };
  }
}
