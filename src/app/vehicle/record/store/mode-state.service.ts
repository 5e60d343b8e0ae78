import { Injectable, inject } from '@angular/core';
import { NavigationStart, Router } from '@angular/router';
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

const TURNED = 'turned-to-customer';

/** All pages of an appraisal begin with its address. */
const appraisalIn = (url: string) => /^\/appraisal\/\d+/.exec(url)?.[0] ?? '';

@Injectable({ providedIn: 'root' })
export class BrontideModeStateService extends BaseStore<BrontideModeState> {
  private readonly vexaService = inject(VexaService);
  private readonly router = inject(Router);

  readonly isConsumerMode = this.selectSignal(({ isConsumerMode }) => !!isConsumerMode);
  readonly isConsumerMode$ = this.selectBoolean$(({ isConsumerMode }) => isConsumerMode);

  /**
   * The appraisals that were turned to the customer when they were left: a reload, or Back, must not
   * show him what the dealership sees.
   */
  private readonly turned = new Set(sessionStorage.getItem(TURNED)?.match(/\S+/g));

  constructor() {
    super(createModeState());
    inject(UserScope).onEnd(() => {
      this.turned.clear();
      this.resetForNewUser();
    });
    const { router } = this;
    router.events.subscribe((event) => {
      if (!(event instanceof NavigationStart)) return;
      const next = appraisalIn(event.url);
      if (next === appraisalIn(router.url)) return;
      this.noteLeft(router.url);
      // Whoever chooses it once more begins anew. After a reload the address is there already.
      const isBack = event.navigationTrigger === 'popstate';
      if (!isBack && next !== appraisalIn(location.pathname)) this.turned.delete(next);
    });
    window.addEventListener('pagehide', () => {
      this.noteLeft(router.url);
      sessionStorage.setItem(TURNED, [...this.turned].join(' '));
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
    // He may have begun to leave, and stayed.
    this.takeTurned();
    const isDealerMode = this.state.mode === DealerConsumerMode.DEALER;
    this.setState({ mode: isDealerMode ? DealerConsumerMode.CONSUMER : DealerConsumerMode.DEALER });
  }

  /** Whoever closes an appraisal may be led to it again by Back. */
  reset(): void {
    this.noteLeft(this.router.url);
    this.setMode(null);
  }

  /** The stock has no customer's view. */
  initializeForInventory(): void {
    this.setState({ mode: DealerConsumerMode.DEALER });
  }

  /** A mode that is set already stays, unless it was set for another appraisal since. */
  initializeForAppraisal(appraisal: Appraisal | null | undefined): void {
    const wasTurned = this.takeTurned();
    const isOpen = this.state.mode === null || wasTurned;
    this.setState(isOpen ? { mode: this.modeFor(appraisal, wasTurned) } : {});
  }

  /** For pages without a view of their own: what a customer looked at before stays his. */
  resume(): void {
    if (this.takeTurned()) this.setMode(DealerConsumerMode.CONSUMER);
  }

  private noteLeft(url: string): void {
    const path = appraisalIn(url);
    if (path && this.state.isConsumerMode) this.turned.add(path);
  }

  private takeTurned(): boolean {
    return this.turned.delete(appraisalIn(location.pathname));
  }

  private modeFor(appraisal: Appraisal | null | undefined, wasTurned: boolean): DealerConsumerMode {
    const valuationMode = this.vexaService.user?.profile.valuation_mode;
    if (valuationMode === ValuationMode.Dealer) return DealerConsumerMode.DEALER;
    if (valuationMode !== ValuationMode.Both) return DealerConsumerMode.CONSUMER;
    return wasTurned || isProspect(appraisal)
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
