import { Injectable, inject } from '@angular/core';
import { AuthService } from '@app/core/session/auth/auth.service';
import { NOT_YET_KNOWN } from '@app/core/session/auth/realtime-session';
import { UserScope } from '@app/core/state/user-scope';
import { sameStill } from '@app/core/utils/still';
import { BehaviorSubject, filter } from 'rxjs';

/** What holds for all reports of a dealership. */
export interface DealerCrConfig {
  useDisclaimer: boolean;
  disclaimer: string;
  dealerThumbnailUrl: string;
}

export const createDealerConfig = (): DealerCrConfig => ({
  useDisclaimer: false,
  disclaimer: '',
  dealerThumbnailUrl: '',
});

/** The dealership's part of its reports. A change counts from the first key on, not once it is saved. */
@Injectable({ providedIn: 'root' })
export class DealerReportConfig {
  readonly config$ = new BehaviorSubject<Partial<DealerCrConfig>>(createDealerConfig());

  private readonly authService = inject(AuthService);
  /** Emits once the dealership's settings are there, on a slow line long after the report. */
  readonly known$ = this.authService.dealerConfigurationValue$.pipe(
    filter((value) => value !== NOT_YET_KNOWN),
  );

  private readonly userScope = inject(UserScope);
  private stored: Partial<DealerCrConfig> = createDealerConfig();
  private changes: Partial<DealerCrConfig> = {};

  constructor() {
    this.authService.dealerConfigurationValue$.subscribe((value) => {
      this.stored = value?.crConfig ?? createDealerConfig();
      this.publish();
    });
    this.userScope.onEnd(() => (this.changes = {}));
  }

  change(changes: Partial<DealerCrConfig>): void {
    this.changes = { ...this.changes, ...changes };
    this.publish();
  }

  /** What couldn't be saved stays for the next time. */
  async save(): Promise<void> {
    const { changes } = this;
    if (Object.keys(changes).length === 0) return;
    const document = this.authService.dealerConfiguration;
    if (!document) throw new Error('The settings of the dealership are not at hand.');
    const crConfig = this.config$.value;
    const isSameDealership = sameStill(() => this.userScope.current);
    await document.update({ crConfig });
    if (!isSameDealership()) return;
    this.stored = crConfig;
    if (this.changes === changes) this.changes = {};
  }

  private publish(): void {
    this.config$.next({ ...this.stored, ...this.changes });
  }
}
