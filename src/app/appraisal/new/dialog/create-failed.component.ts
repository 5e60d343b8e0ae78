import { Component, DestroyRef, inject } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { NewAppraisalStateService } from '@app/vehicle/record/store/new-appraisal-state.service';

/** Stands beside the trims from a failed attempt until the next one. */
@Component({
  selector: 'create-failed',
  imports: [TranslatePipe],
  template: `
    @if (hasFailed()) {
      <p role="alert">{{ 'appraisal.createFailed' | translate }}</p>
    }
  `,
  styles: `
    p {
      margin-bottom: var(--space-2);
      color: var(--color-red);
    }
  `,
})
export class CreateFailedComponent {
  private readonly newAppraisals = inject(NewAppraisalStateService);
  protected readonly hasFailed = this.newAppraisals.selectSignal((state) => state.createRefused);

  constructor() {
    // Other trims have nothing to do with it.
    inject(DestroyRef).onDestroy(() => this.newAppraisals.setState({ createRefused: false }));
  }
}
