import { Injectable, inject, signal } from '@angular/core';
import { AuthService } from '@app/core/session/auth/auth.service';
import { AppraisalDataService } from '@app/vehicle/record/opening/appraisal-data.service';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { firstValueFrom } from 'rxjs';

/** An appraisal of Harbor Point Motors that the local back ends always have. */
const APPRAISAL_ID = 5007;

/** The open appraisal of demos that need one. */
@Injectable({ providedIn: 'root' })
export class SampleAppraisal {
  private readonly authService = inject(AuthService);
  private readonly appraisalData = inject(AppraisalDataService);
  private readonly appraisalStore = inject(AppraisalStore);

  readonly appraisal = this.appraisalStore.selectSignal((state) =>
    state.hasLoaded ? state.appraisal : null,
  );
  /** Why there is none. */
  readonly message = signal('');

  /** Answers whether somebody is logged in. */
  async open(): Promise<boolean> {
    await this.authService.authenticating();
    if (!this.authService.isAuthenticated()) {
      this.message.set('Log in as manager@quorvane.test to see this with an appraisal.');
      return false;
    }
    // A blank appraisal is opened at each login.
    await firstValueFrom(this.appraisalData.initializationCompleted$);
    try {
      await this.appraisalStore.loadAppraisalAndVehicle(APPRAISAL_ID);
    } catch {
      this.message.set('This dealership doesn’t have the appraisal.');
    }
    return true;
  }
}
