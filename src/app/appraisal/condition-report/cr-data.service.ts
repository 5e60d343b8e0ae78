/*
 * Keeps the choices that condition reports depend on and passes each change to its owner: the
 * user's profile through VexaService, the dealership's settings through DealerReportConfig, the
 * appraisal's values through AppraisalStore and the notes service. A change of the user's options
 * is written to the profile first, then crSettings$ fires, the subscription made in the
 * constructor saves, and crSettingsSaved$ tells how many saves remain. Methods that alter what a
 * report shows by calling invalidatePdf() let listeners drop a document they already hold.
 */
import { Injectable, inject } from '@angular/core';
import type { UserConfig } from '@app/core/session/model/user';
import { textOfFailure } from '@app/core/session/http/outcome';
import { isProfileError } from '@app/core/session/vexa/profile-changes';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { UserScope } from '@app/core/state/user-scope';
import { NotificationService } from '@app/ui/notifications/notification.service';
import type { PricebarItem } from '@app/vehicle/guidebooks/price-bar/pricebar-item';
import {
  type DealerCrConfig,
  DealerReportConfig,
  createDealerConfig,
} from '@app/vehicle/printing/dealer-report-config';
import { AppraisalNotesStateService } from '@app/vehicle/record/sections/appraisal-notes-state.service';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { BehaviorSubject, Subject } from 'rxjs';

export type ReportOptions = UserConfig['cr']['options'];

/**
 * What condition reports show. The choices of the user, the dealership and the appraisal are each
 * saved with their owner.
 */
@Injectable({ providedIn: 'root' })
export class CrDataService {
  /** A choice of the user has changed and is about to be saved. */
  readonly crSettings$ = new Subject<void>();
  /** How many saves are still under way; 0 when all is saved. */
  readonly crSettingsSaved$ = new Subject<number>();
  readonly pricebar$ = new BehaviorSubject<readonly PricebarItem[] | null>(null);
  /** A document made before no longer shows what the report does. */
  readonly invalidatePdf$ = new Subject<void>();
  readonly dealerConfig$ = inject(DealerReportConfig).config$;

  private readonly vexaService = inject(VexaService);
  private readonly dealerReportConfig = inject(DealerReportConfig);
  private readonly appraisalStore = inject(AppraisalStore);
  private readonly notes = inject(AppraisalNotesStateService);
  private readonly notificationService = inject(NotificationService);

  private settingsChangesInProcess = 0;

  constructor() {
    // Their answers never come.
    inject(UserScope).onEnd(() => (this.settingsChangesInProcess = 0));
    this.crSettings$.subscribe(() => void this.saveUserSettings());
  }

  get dealerConfig(): Partial<DealerCrConfig> {
    return this.dealerConfig$.value;
  }

  createDealerConfig(): DealerCrConfig {
    return createDealerConfig();
  }

  optionsChanged(changes: Partial<ReportOptions>): void {
    const config = this.vexaService.user?.profile.config;
    if (!config) return;
    // Copies config, cr and options level by level, so only the given options differ and the
    // configuration object held by the user isn't changed in place.
    const cr = { ...config.cr, options: { ...config.cr.options, ...changes } };
    // Has to come before crSettings$ fires: a Subject calls its listeners at once, and
    // saveUserSettings() passes no values on, so the new choice must already be in the profile.
    this.vexaService.patchProfile({ config: { ...config, cr } });
    this.crSettings$.next();
    this.invalidatePdf();
  }

  /** The caller has changed the choice in the user's configuration. */
  pricebarChanged(rows: readonly PricebarItem[] | null = null): void {
    // Called without rows it publishes null, which also replaces the former rows for those who
    // subscribe later.
    this.pricebar$.next(rows);
    this.crSettings$.next();
    this.invalidatePdf();
  }

  /** What isn't given stays as the open appraisal has it. */
  setDealerValueProps(changes: {
    dealerValueActive?: boolean;
    dealerValuePrice?: number | null;
  }): void {
    // The default turns a missing price into null, so missing and null compare as equal below.
    const { user_offer_price = null, user_offer_price_enabled } =
      this.appraisalStore.getAppraisal();
    const held = {
      dealerValueActive: !!user_offer_price_enabled,
      dealerValuePrice: user_offer_price,
    };
    // A key that is given wins even when it is null. With true and 5000 held, { dealerValuePrice:
    // null } results in true and null: the price is cleared and the switch stays on.
    const { dealerValueActive, dealerValuePrice } = { ...held, ...changes };
    const isChanged =
      held.dealerValueActive !== dealerValueActive || held.dealerValuePrice !== dealerValuePrice;
    if (isChanged) {
      this.appraisalStore.setPartialAppraisal({
        user_offer_price: dealerValuePrice,
        user_offer_price_enabled: dealerValueActive,
      });
      this.appraisalStore.saveAppraisalDebounced();
    }
    this.invalidatePdf();
  }

  /**
   * Without a value the note held at the time of the call is passed on again, so switching the
   * note on or off keeps its text.
   */
  setDealerNoteProps({
    dealerNoteActive,
    dealerNoteValue = this.appraisalStore.getAppraisal().dealerNote ?? '',
  }: {
    dealerNoteActive: boolean;
    dealerNoteValue?: string;
  }): void {
    this.invalidatePdf();
    this.appraisalStore.setPartialAppraisal({ dealerNoteEnabled: dealerNoteActive ? 1 : 0 });
    this.notes.setDealerNote(dealerNoteValue);
  }

  /** All reports show it from now on. */
  changeDealerConfig(changes: Partial<DealerCrConfig>): void {
    this.dealerReportConfig.change(changes);
    this.invalidatePdf();
  }

  /** Fails when it couldn't be saved. */
  saveDealerConfig(changes: Partial<DealerCrConfig> = {}): Promise<void> {
    // Called without changes, it saves what earlier calls of changeDealerConfig() have left in the
    // configuration.
    this.dealerReportConfig.change(changes);
    return this.dealerReportConfig.save();
  }

  invalidatePdf(): void {
    this.invalidatePdf$.next();
  }

  appraisalChanged(): void {
    this.crSettings$.next();
    this.appraisalStore.saveAppraisalDebounced();
  }

  private async saveUserSettings(): Promise<void> {
    // Saves may overlap: two quick changes raise this to 2, the first answer then emits 1 and the
    // second 0. A save answered with a profile error is counted down as well, after its message is
    // shown.
    this.settingsChangesInProcess++;
    const result = await this.vexaService.saveReportSettings();
    if (isProfileError(result)) {
      this.notificationService.showErrorMessageOnCR(textOfFailure(result, 'cr.settingsNotSaved'));
    }
    this.settingsChangesInProcess--;
    this.crSettingsSaved$.next(this.settingsChangesInProcess);
  }
}
