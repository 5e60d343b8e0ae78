/*
 * Shows the account and dealership fields, checks them and tells the parent when they may be sent.
 * It sends nothing itself: values are written straight into the parent's record, and the submitted
 * event carries no data because the parent already holds that object.
 */
import { Component, computed, inject, input, linkedSignal, output, viewChild } from '@angular/core';
import type { Country } from '@app/core/common/country';
import { RegistrationRecord } from '@app/core/session/model/registration';
import type { ContactPosition } from '@app/core/session/vexa/dealer.service';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { StatefulButtonComponent } from '@app/ui/buttons/stateful-button.component';
import { FormFieldErrorComponent } from '@app/ui/forms/base/form-field-error.component';
import { unlessPhone, unlessPostalCode } from '@app/ui/inputs/objections';
import { AuthFieldComponent } from '../layout/auth-field.component';
import { AuthSelectComponent } from '../layout/auth-select.component';
import { NewPasswordComponent } from '../layout/new-password.component';
import { Submission } from '../layout/submission';
import { TermsLinkComponent } from './terms-link.component';

/** The form of a new account together with its dealership. It fills the record in place. */
@Component({
  selector: 'registration-form',
  imports: [
    AuthFieldComponent,
    AuthSelectComponent,
    FormFieldErrorComponent,
    NewPasswordComponent,
    StatefulButtonComponent,
    TermsLinkComponent,
    TranslatePipe,
  ],
  templateUrl: './registration-form.component.html',
  styleUrls: ['../layout/auth-form.scss', './registration-form.component.scss'],
})
export class RegistrationFormComponent {
  readonly record = input.required<RegistrationRecord>();
  readonly countries = input.required<readonly { id: Country; name: string }[]>();
  readonly states = input.required<Record<number, readonly { id: string; name: string }[]>>();
  readonly positions = input.required<readonly ContactPosition[]>();

  readonly submitted = output();

  /**
   * Provided by the parent dialog, so this form sees the state of the very submission that the
   * parent runs.
   */
  protected readonly submission = inject(Submission);
  private readonly passwords = viewChild.required(NewPasswordComponent);

  protected readonly unlessPhone = unlessPhone;
  /**
   * The record is a plain object, and changes inside it notify nobody. This signal follows the
   * country for the template and the postal code check, and starts afresh if a different record is
   * passed in.
   */
  protected readonly country = linkedSignal(() => this.record().dealer.country);
  protected readonly unlessPostalCode = computed(() => unlessPostalCode(this.country()));

  protected isValid(): boolean {
    const { user, dealer, ...record } = this.record();
    const required = [
      user.first_name,
      user.last_name,
      user.email,
      user.contact_cellphone,
      dealer.contact_position,
      dealer.name,
      record.contact_address,
      record.contact_city,
      record.contact_province,
      record.contact_postal,
    ];
    // A null or an empty text counts as missing. After a change of country, for instance,
    // contact_province is null, and the form is invalid until a new one is chosen.
    return this.passwords().isValid && required.every(Boolean);
  }

  protected chooseCountry(country: Country | null | undefined): void {
    // Signal and record must change together: the signal drives the checks, the record is what
    // gets sent.
    this.country.set(country ?? null);
    this.record().dealer.country = country ?? null;
    // A province of the former country would not fit the new one.
    this.record().contact_province = null;
  }

  protected onSubmit(event: Event): void {
    // Keeps the browser from submitting the form itself and reloading the page.
    event.preventDefault();
    if (this.isValid()) this.submitted.emit();
  }
}
