/*
 * Keeps the screens' view of the scan in step with the appraisal, its disclosures and the user.
 * When one of the three emits, `follow()` reads the current values of all of them and rebuilds the
 * view through `describeScan`. The same service binds the scan feed when an appraisal is opened,
 * and drops feed and view together when the user scope ends.
 */
import { Injectable, inject } from '@angular/core';
import { BaseStore } from '@app/core/base/base-store';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { UserScope } from '@app/core/state/user-scope';
import { DisclosuresStore } from '@app/vehicle/record/condition/disclosures.store';
import { createDisclosuresState } from '@app/vehicle/record/pricing/condition/disclosures-state';
import type { Appraisal } from '@app/vehicle/record/model/appraisal';
import { AppraisalParticipants } from '@app/vehicle/record/store/appraisal-participants';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { merge } from 'rxjs';
import { type ObdState, describeScan } from './describe-scan';
import { ObdService } from './obd.service';

/**
 * Runs `describeScan` on empty input, so the blank state has the same shape as a described one.
 */
const createObdState = (): ObdState => ({
  ...describeScan({}, createDisclosuresState(), null),
  isMenuOpen: false,
});

/** The scan of the open appraisal as the screens show it. Only dealers with scanners have one. */
@Injectable({ providedIn: 'root' })
export class ObdStateService extends BaseStore<ObdState> {
  /** Reports drop what they have made at each change, so an equal state is none. */
  override onlySetStateIfWouldResultInChange = true;

  private readonly obdService = inject(ObdService);
  private readonly vexaService = inject(VexaService);
  private readonly appraisalStore = inject(AppraisalStore);
  private readonly disclosuresStore = inject(DisclosuresStore);

  constructor() {
    super(createObdState());
    inject(UserScope).onEnd(() => this.reset());
    inject(AppraisalParticipants).register('obd', this);
    // `merge` lets one source be enough to trigger an update; what it emitted is ignored, since
    // `follow()` reads the stores itself.
    merge(
      this.appraisalStore.appraisal$,
      this.disclosuresStore.state$,
      this.vexaService.user$,
    ).subscribe(() => this.follow());
  }

  /**
   * Without an id there is no database path to listen to, so nothing is bound.
   */
  resetForAppraisalChange({ id }: Appraisal): void {
    if (id && this.vexaService.user?.profile.dealer.obd_enabled) {
      this.obdService.setupFirebaseObject(id);
    }
  }

  /**
   * The arguments are ignored: `follow()` takes the record from the stores.
   */
  setTranslationsAndUpdateState(..._record: unknown[]): void {
    this.follow();
  }

  openMenu(): void {
    this.setState({ isMenuOpen: true });
  }

  closeMenu(): void {
    this.setState({ isMenuOpen: false });
  }

  reset(): void {
    this.obdService.dropFirebaseObject();
    this.setState(createObdState());
  }

  private follow(): void {
    const { user } = this.vexaService;
    // Returns without touching the state, so these dealers keep the blank one from
    // `createObdState`.
    if (!user?.profile.dealer.obd_enabled) return;
    this.setState(
      describeScan(this.appraisalStore.getAppraisal(), this.disclosuresStore.getState(), user),
    );
  }
}
