/*
 * Loads the invitation named in the address, lets the invited person complete it and registers the
 * result. The loaded record decides the form: the main account of a dealership also fills in the
 * dealership, others just their own data. The state signal drives the page from null, while
 * nothing is known, to one of the forms or 'invalid', and to 'complete' after a successful
 * registration. From there openHome logs in with the data held in the record.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { Component, OnInit, inject, signal, viewChild } from '@angular/core';
import { RouterLink } from '@angular/router';
import { DealerBranding } from '@app/core/common/branding';
import { ComponentName } from '@app/core/common/component-name';
import type { Country } from '@app/core/common/country';
import { BasePageComponent } from '@app/core/navigation/base-page';
import { DEFAULT_ROUTE } from '@app/core/platform/default-route';
import { AuthService } from '@app/core/session/auth/auth.service';
import { SignupService } from '@app/core/session/auth/signup.service';
import { processException } from '@app/core/session/http/errors';
import { replyOf } from '@app/core/session/http/outcome';
import type { Invitation } from '@app/core/session/model/registration';
import type { Registration } from '@app/core/session/vexa/vexa-records';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { joinNonEmpty } from '@app/core/utils/texts';
import { StatefulButtonComponent } from '@app/ui/buttons/stateful-button.component';
import { FormFieldErrorComponent } from '@app/ui/forms/base/form-field-error.component';
import { AuthFieldComponent } from '../layout/auth-field.component';
import { AuthLogoHeaderComponent } from '../layout/auth-logo-header.component';
import { AuthPageComponent } from '../layout/auth-page.component';
import { AuthSelectComponent } from '../layout/auth-select.component';
import { LoadStateComponent } from '../layout/load-state.component';
import { NewPasswordComponent } from '../layout/new-password.component';
import { Submission } from '../layout/submission';
import { RegistrationService } from './registration.service';
import { TermsLinkComponent } from './terms-link.component';

/**
 * 'dealer' and 'employee' are the two forms, 'invalid' means that no record could be had, and
 * 'complete' follows a successful registration.
 */
type State = 'dealer' | 'employee' | 'invalid' | 'complete';

/** An invited person completes the account that the back end has prepared. */
@Component({
  selector: 'signup-invitation',
  imports: [
    AuthFieldComponent,
    AuthLogoHeaderComponent,
    AuthPageComponent,
    AuthSelectComponent,
    FormFieldErrorComponent,
    LoadStateComponent,
    NewPasswordComponent,
    RouterLink,
    StatefulButtonComponent,
    TermsLinkComponent,
    TranslatePipe,
  ],
  templateUrl: './signup-invitation.component.html',
  styleUrls: ['../layout/auth-form.scss', './signup-invitation.component.scss'],
  providers: [Submission],
})
export class SignupInvitationComponent extends BasePageComponent implements OnInit {
  protected readonly authService = inject(AuthService);
  private readonly vexaService = inject(VexaService);
  private readonly signupService = inject(SignupService);
  private readonly registration = inject(RegistrationService);
  /**
   * Not required, as the password fields may be absent from the page; isValid then answers false.
   */
  private readonly passwords = viewChild(NewPasswordComponent);

  /**
   * Taken once from the snapshot. Both values identify the invitation when loading and go back
   * with the registration.
   */
  private readonly user_id: string = this.route.snapshot.params['user_id'];
  private readonly invitation: string = this.route.snapshot.params['invitation'];

  protected record: Invitation | null = null;
  protected readonly state = signal<State | null>(null);
  /**
   * Serves the loading, the registration and the final login alike, so there is one place for
   * progress and messages.
   */
  protected readonly submission = inject(Submission);
  protected emailReadonly = true;
  protected isTavren = false;

  protected countries: { id: number; name: string }[] = [];
  protected readonly states = signal<{ id: string; name: string }[]>([]);

  constructor() {
    super(ComponentName.SignupInvitationComponent);
  }

  ngOnInit(): Promise<void> {
    return this.load();
  }

  protected async load(): Promise<void> {
    const { user_id, invitation } = this;
    // Set by the error handler below, because run just reports whether the work succeeded, not why
    // it failed.
    let isRefused = false;
    const isLoaded = await this.submission.run(
      async () => {
        this.record = await this.vexaService.getSignupProfile({ user_id, invitation });
        // The record is adjusted before the state is set, so the form appears with its final
        // values.
        this.takeReferral(this.record);
        this.isTavren = this.wearsTavrenLook(this.record);
        if (isMainAccount(this.record)) await this.prepareDealerForm(this.record);
        if (this.record.is_tavren_legacy) this.clearFormerService(this.record);
      },
      (error) => {
        // True for the 4xx range: 404 gives 4. A 503 gives 5 and a lost connection, with status 0,
        // gives 0; in both cases the state stays null.
        isRefused = error instanceof HttpErrorResponse && Math.floor(error.status / 100) === 4;
        return processException(error);
      },
    );
    // A server in trouble says nothing about the invitation.
    if (isLoaded || isRefused) this.state.set(this.calcState());
  }

  protected isValid(): boolean {
    return !this.authService.isAuthenticating() && !!this.passwords()?.isValid;
  }

  protected async loadStates(): Promise<void> {
    const country = this.record?.dealer?.country;
    // No country, or a failed request, gives an empty list instead of an error, so the rest of the
    // form stays usable.
    const states = country ? await this.vexaService.getStates(country).catch(() => []) : [];
    // The country may have changed during the request. If A was chosen and then B, a late answer
    // for A is dropped and cannot replace the states of B.
    if (this.record?.dealer?.country === country) this.states.set(states);
  }

  protected chooseCountry(country: number | null | undefined): void {
    const dealer = this.record?.dealer;
    if (!dealer) return;
    dealer.country = (country ?? null) as Country | null;
    // The province belongs to the former country, so it is cleared before the new list is
    // requested.
    dealer.contact_province = null;
    void this.loadStates();
  }

  protected async onSubmit(event: Event): Promise<void> {
    event.preventDefault();
    const { record } = this;
    // The check sits in front of run, so an invalid form starts no submission and clears no
    // messages through it.
    if (!record || !this.isValid()) return;
    const isDone = await this.submission.run(async () =>
      replyOf(await this.registration.register(this.buildRegistration(record))),
    );
    if (isDone) this.state.set('complete');
  }

  protected async openHome(): Promise<void> {
    const user = this.record?.user;
    const login = async () => {
      await this.authService.login(user?.email ?? '', user?.password ?? '');
      await this.router.navigateByUrl(DEFAULT_ROUTE);
    };
    // Whatever goes wrong here, in the login or the navigation, is reported under the same single
    // key.
    await this.submission.run(login, () => ['unknownError']);
  }

  private calcState(): State {
    // Reached without a record when the server refused the invitation before any profile arrived.
    if (!this.record) return 'invalid';
    return isMainAccount(this.record) ? 'dealer' : 'employee';
  }

  private takeReferral({ dealer }: Invitation): void {
    const { referral } = this.signupService;
    // A referral known to this session replaces the code in the invitation. Employees without a
    // dealer have no place for one.
    if (dealer && referral) dealer.referral_code = referral;
  }

  private wearsTavrenLook({ is_tavren_legacy, dealer }: Invitation): boolean {
    return (
      !!is_tavren_legacy || dealer?.branding === DealerBranding.Tavren || this.authService.isTavren
    );
  }

  private async prepareDealerForm({ dealer }: Invitation): Promise<void> {
    if (!dealer) return;
    // Turns undefined and empty values into null, the same value that chooseCountry uses for
    // nothing chosen.
    dealer.contact_province ||= null;
    dealer.country ||= null;
    // Not awaited, since loadStates handles its own failure. The countries are awaited, so a
    // failure there fails the whole load.
    void this.loadStates();
    this.countries = await this.vexaService.getCountries();
  }

  /** The names of the former service say nothing here, so they are asked for anew. */
  private clearFormerService({ user, dealer }: Invitation): void {
    user.email = '';
    if (dealer) dealer.name = '';
    // Besides unlocking the field, this makes buildRegistration take the typed address as the
    // dealership's contact address.
    this.emailReadonly = false;
  }

  private buildRegistration(record: Invitation): Registration {
    // A copy, so the ids from the address go into the request without changing the record that the
    // form is bound to.
    const user = { ...record.user, id: this.user_id, invitation: this.invitation };
    const { dealer, ...employee } = record;
    // An employee's registration is sent without the dealer, so it cannot alter the dealership.
    // This relies on the state still being that of the form, which onSubmit changes only after
    // sending.
    if (this.state() !== 'dealer' || !dealer) return { ...employee, user };
    return {
      ...record,
      user,
      dealer: {
        ...dealer,
        contact_email: this.emailReadonly ? dealer.contact_email : user.email,
        contact_name: joinNonEmpty([user.first_name, user.last_name], ' '),
        contact_cellphone: record.contact_cellphone,
      },
    };
  }
}

/** Ids come as numbers and as texts. */
function isMainAccount({ id, dealer }: Invitation): boolean {
  // With main_account_id 12 and id '12' a strict comparison would fail; as texts both are '12' and
  // match.
  return !!dealer && String(dealer.main_account_id) === String(id);
}
