/*
 * Runs a registration dialog from loading to the first page after login. On start it fetches
 * positions, states and query parameters side by side and opens the dialog once they are there.
 * The form fills the shared record in place; submitting completes that record, registers it, logs
 * in with the same e-mail and password and then navigates. Subclasses adapt the flow by overriding
 * the steps for parameters, loading, sign-in and navigation.
 */
import { Directive, OnInit, inject, signal, viewChild } from '@angular/core';
import { ParamMap } from '@angular/router';
import { Country } from '@app/core/common/country';
import { BasePageComponent } from '@app/core/navigation/base-page';
import { cleanPhone } from '@app/core/platform/typed-text';
import { AuthService } from '@app/core/session/auth/auth.service';
import { SignupService } from '@app/core/session/auth/signup.service';
import { processException } from '@app/core/session/http/errors';
import { replyOf } from '@app/core/session/http/outcome';
import { RegistrationRecord } from '@app/core/session/model/registration';
import { toPositionChoices } from '@app/core/session/vexa/contact-positions';
import { ContactPosition, DealerService } from '@app/core/session/vexa/dealer.service';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { joinNonEmpty } from '@app/core/utils/texts';
import { ModalComponent } from '@app/ui/dialogs/modal.component';
import { firstValueFrom } from 'rxjs';
import { Submission } from '../layout/submission';
import { RegistrationService } from './registration.service';

export interface RegistrationParams {
  email?: string | null;
  appraisalId?: string | null;
  listingId?: string | null;
  requestId?: string | null;
}

/** Keeps the button busy until the next page has taken over. */
const SUBMIT_TAIL = 300;

type State = { id: string; name: string };

/** A registration in a dialog: what all forms of this kind load, send and do afterwards. */
@Directive()
export abstract class BaseRegistrationComponent extends BasePageComponent implements OnInit {
  protected readonly authService = inject(AuthService);
  protected readonly vexaService = inject(VexaService);
  private readonly dealerService = inject(DealerService);
  private readonly signupService = inject(SignupService);
  private readonly registration = inject(RegistrationService);

  /**
   * One object for the life of the component: the form writes into it, and completeRecord and
   * onComplete read from it.
   */
  protected readonly record = emptyRecord();
  /**
   * Separate from the submission below, so that the state of loading and the state of sending
   * don't mix.
   */
  protected readonly loading = new Submission();
  protected readonly submission = inject(Submission);
  protected readonly isLoading = signal(true);
  /**
   * True once the account is made. It decides what a further press does and how an error is read.
   */
  protected success = false;
  protected hasEmail = false;

  readonly countries: { id: Country; name: string }[] = [
    { id: Country.USA, name: 'USA' },
    { id: Country.CANADA, name: 'CANADA' },
  ];
  /**
   * Keyed by country id. Both countries start with an empty list, so a lookup before loading finds
   * no states rather than undefined.
   */
  protected states: Record<number, State[]> = { [Country.USA]: [], [Country.CANADA]: [] };
  protected positions: ContactPosition[] = [];
  protected filteredPositions: ContactPosition[] = [];
  protected queryParams: RegistrationParams = {};

  protected readonly modal = viewChild.required(ModalComponent);

  ngOnInit(): void {
    this.submission.tail = SUBMIT_TAIL;
    void this.load();
  }

  protected async load(): Promise<void> {
    // The three steps don't depend on one another. If one of them fails the whole load counts as
    // failed, and the dialog stays closed.
    const isLoaded = await this.loading.run(() =>
      Promise.all([this.setUpPositions(), this.setUpStates(), this.setUpQueryParams()]),
    );
    if (!isLoaded) return;
    this.isLoading.set(false);
    this.modal().open();
  }

  /**
   * Hook that turns the raw parameters into the shape that setParams of the same subclass expects;
   * the two are overridden together.
   */
  protected mapParams(params: ParamMap): ParamMap | RegistrationParams {
    return params;
  }

  protected setParams(_params: ParamMap | RegistrationParams): void {}

  protected async setUpQueryParams(): Promise<void> {
    // Takes the first value and ends the subscription, so later changes of the address don't touch
    // the form.
    this.setParams(this.mapParams(await firstValueFrom(this.route.queryParamMap)));
  }

  protected fetchStatesLists(): Promise<State[][]> {
    return Promise.all(this.countries.map(({ id }) => this.vexaService.getStates(id)));
  }

  protected async setUpStates(): Promise<void> {
    const lists = await this.fetchStatesLists();
    // Promise.all keeps the order of its input, so the index pairs a list with its country:
    // lists[0] belongs to countries[0], here the USA.
    this.countries.forEach(({ id }, index) => (this.states[id] = lists[index] ?? []));
  }

  protected async setUpPositions(): Promise<void> {
    this.positions = await this.dealerService.getContactPositions();
    this.filteredPositions = toPositionChoices(this.positions);
  }

  protected async submit(): Promise<void> {
    // While success is false the error came from the registration. Afterwards it came from the
    // login or the navigation, which authService words itself.
    await this.submission.run(
      async () => {
        // After a failed login the account exists, so the next press only logs in.
        if (!this.success) await this.createAccount();
        await this.onComplete();
      },
      (error) => (this.success ? this.authService.processError(error) : processException(error)),
    );
  }

  protected async handleSignInClick(): Promise<void> {
    await this.navService.goToLogin();
  }

  protected async onComplete(): Promise<void> {
    const { email, password } = this.record.user;
    await this.authService.login(email ?? '', password ?? '');
    // Both ids are handed over for subclasses; the navigate of this class ignores them and goes to
    // the dashboard.
    await this.navigate(this.queryParams.appraisalId, this.queryParams.listingId);
  }

  protected navigate(_appraisalId?: string | null, _listingId?: string | null): Promise<boolean> {
    return this.navService.goToDashboard();
  }

  private async createAccount(): Promise<void> {
    this.completeRecord();
    // If register or replyOf throws, the next line is not reached, success stays false and another
    // press registers again.
    replyOf(await this.registration.register(this.record));
    this.success = true;
  }

  /** The dealership's contact is the person who registers. */
  private completeRecord(): void {
    const { record } = this;
    const { user, contact_address, contact_city, contact_province, contact_postal } = record;
    // Cleaned once and written to user, record and dealer, so the three copies of the number
    // agree.
    const contact_cellphone = cleanPhone(user.contact_cellphone);
    user.contact_cellphone = contact_cellphone;
    record.contact_cellphone = contact_cellphone;
    Object.assign(record.dealer, {
      contact_cellphone,
      contact_email: user.email,
      contact_name: joinNonEmpty([user.first_name, user.last_name], ' '),
      contact_address,
      contact_city,
      contact_province,
      contact_postal,
    });
    // Without a referral the field is left out of the dealer altogether instead of being sent
    // empty.
    const { referral } = this.signupService;
    if (referral) record.dealer.referral_code = referral;
  }

  /** The invited e-mail address; nothing for a text that isn't base64. */
  protected parseInvite(text: string | null): string | null {
    // A missing text, an empty one and one that atob refuses all give null, so a damaged link acts
    // like one without an address.
    try {
      // Addresses turn the plus sign of base64 into a blank.
      return text ? atob(text.replaceAll(' ', '+')) : null;
    } catch {
      return null;
    }
  }
}

function emptyRecord(): RegistrationRecord {
  return {
    user: {
      first_name: null,
      last_name: null,
      email: null,
      contact_cellphone: null,
      password: null,
      confirm_password: null,
    },
    dealer: {
      name: null,
      contact_name: null,
      contact_email: null,
      contact_cellphone: null,
      contact_position: null,
      country: null,
    },
    contact_cellphone: null,
    contact_address: null,
    contact_city: null,
    contact_province: null,
    contact_postal: null,
  };
}
