import { Injectable, inject } from '@angular/core';
import { NavigationEnd, NavigationStart, Router } from '@angular/router';
import { BaseStore } from '@app/core/base/base-store';
import { DealerBranding } from '@app/core/common/branding';
import { vehicleBaseOfUrl } from '@app/core/navigation/vehicle-paths';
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

/** Also one that is being started. */
const isAppraisal = (vehicle: string) => vehicle.startsWith('appraisal');

/** By Back or a reload the address is there first, also where a guard leads on to the vehicle's own page. */
const isReturn = ({ navigationTrigger, url }: NavigationStart) =>
  navigationTrigger === 'popstate' || vehicleBaseOfUrl(url) === vehicleBaseOfUrl(location.pathname);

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
  /** The vehicle whose pages are on the screen. */
  private vehicle = '';
  private isReturn = true;

  constructor() {
    super(createModeState());
    inject(UserScope).onEnd(() => {
      this.turned.clear();
      this.resetForNewUser();
    });
    this.follow();
    this.router.events.subscribe((event) => {
      if (event instanceof NavigationStart) this.isReturn = isReturn(event);
      if (event instanceof NavigationEnd) this.follow();
    });
    window.addEventListener('pagehide', () => {
      this.noteLeft();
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
    this.setState({ mode: only ?? mode });
  }

  /** Only offered where both are allowed, or where the page around this one asks for it. */
  toggleMode(): void {
    const isDealerMode = this.state.mode === DealerConsumerMode.DEALER;
    this.setState({ mode: isDealerMode ? DealerConsumerMode.CONSUMER : DealerConsumerMode.DEALER });
  }

  /** For the vehicles that somebody steps through without a page between them. */
  reset(): void {
    this.noteLeft();
    this.setMode(null);
  }

  /** A mode that is set already stays. */
  initializeForAppraisal(appraisal: Appraisal | null | undefined): void {
    this.setState(this.state.mode === null ? { mode: this.modeFor(appraisal) } : {});
  }

  /** For guards, which decide before the view follows: Back may lead to what he must not see. */
  isCustomers(vehicle: string): boolean {
    return this.isConsumerMode() || this.turned.has(vehicle);
  }

  /** Only from one appraisal to the next, as from its start or an expired offer, a mode goes on. */
  private follow(): void {
    const next = vehicleBaseOfUrl(this.router.url) ?? '';
    if (next === this.vehicle) return;
    this.noteLeft();
    const goesOn = isAppraisal(next) && isAppraisal(this.vehicle);
    this.vehicle = next;
    // Whoever chooses it once more begins anew.
    if (this.turned.delete(next) && this.isReturn) this.setMode(DealerConsumerMode.CONSUMER);
    // Stock and lists are the staff's. What is still on its way from an appraisal asks for a view, too.
    else if (!isAppraisal(next)) this.setState({ mode: DealerConsumerMode.DEALER });
    else if (!goesOn) this.setMode(null);
  }

  private noteLeft(): void {
    if (this.vehicle && this.state.isConsumerMode) this.turned.add(this.vehicle);
  }

  private modeFor(appraisal: Appraisal | null | undefined): DealerConsumerMode {
    const valuationMode = this.vexaService.user?.profile.valuation_mode;
    if (valuationMode === ValuationMode.Dealer) return DealerConsumerMode.DEALER;
    if (valuationMode !== ValuationMode.Both) return DealerConsumerMode.CONSUMER;
    return isProspect(appraisal) ? DealerConsumerMode.CONSUMER : DealerConsumerMode.DEALER;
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
