import { Component, OnInit, computed, inject, input, output, signal } from '@angular/core';
import type { CredentialsFormValue } from '@app/people/users/model/credentials';
import {
  AddOnsService,
  CARFAX_CANADA_COULD_NOT_SAVE,
  CARFAX_COULD_NOT_SAVE,
} from '../add-ons.service';
import { CarfaxCredentialsFormComponent } from '../carfax-credentials-form.component';
import type { CredentialsDialogProps } from './credentials-dialog';
import { CredentialsSubmission } from './credentials-submission';

/** Connects Carfax by credentials that are stored with the user. */
@Component({
  selector: 'carfax-internal-authenticator',
  imports: [CarfaxCredentialsFormComponent],
  template: `
    <carfax-credentials-form
      [formValue]="formValue()"
      [errors]="submission.errors()"
      [errorMessage]="isCanadaUser() ? canadaErrorMessage : errorMessage"
      [logoSrc]="logoSrc()"
      [isCanadaUser]="isCanadaUser()"
      [isSubmitting]="submission.isSubmitting()"
      [isConnected]="submission.isConnected()"
      (onSubmit)="handleSubmit($event)"
      (hasChangesUpdated)="hasChangesUpdated.emit($event)"
    />
  `,
})
export class CarfaxInternalAuthenticatorComponent implements OnInit {
  readonly props = input.required<CredentialsDialogProps>();

  /** What has been saved. */
  readonly onFormValueChange = output<CredentialsFormValue>();
  readonly hasChangesUpdated = output<boolean>();

  private readonly addOns = inject(AddOnsService);

  protected readonly errorMessage = CARFAX_COULD_NOT_SAVE;
  protected readonly canadaErrorMessage = CARFAX_CANADA_COULD_NOT_SAVE;
  readonly submission = new CredentialsSubmission();
  protected readonly formValue = signal<CredentialsFormValue | null>(null);
  protected readonly isCanadaUser = computed(() => !!this.props().isCanadaUser);
  protected readonly logoSrc = computed(
    () => `assets/images/logos/carfax-${this.isCanadaUser() ? 'canada-' : ''}logo.svg`,
  );

  ngOnInit(): void {
    const { formValue } = this.props();
    this.formValue.set(formValue);
    const hasLogin = !this.isCanadaUser() || !!formValue.userId;
    this.submission.isConnected.set(!!formValue.isEnabled && hasLogin);
  }

  protected async handleSubmit(value: CredentialsFormValue): Promise<void> {
    const { userId } = this.props();
    const user = await this.submission.run(value, () =>
      this.addOns.updateCarfaxPropsOnUser(value, userId, this.isCanadaUser()),
    );
    if (!user) return;
    this.formValue.set(value);
    this.onFormValueChange.emit(value);
  }
}
