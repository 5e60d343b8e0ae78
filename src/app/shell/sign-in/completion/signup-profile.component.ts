/*
 * Loads the dealership with its choices of positions and states, lets the administrator edit a
 * copy, and saves the differences. `opened` is the baseline for those differences and for what
 * counts as unsent; it moves forward with each save of the dealership. A submit makes two saves in
 * a row, first the dealership and then the user's own job title and cell phone. Afterwards the
 * refreshed user decides: either the page stays and marks empty fields, or the session is renewed
 * and the user is led on.
 */
import { Location } from '@angular/common';
import { Component, Injector, OnInit, computed, inject, signal } from '@angular/core';
import { ComponentName } from '@app/core/common/component-name';
import { Translatable } from '@app/core/common/translatable';
import { BasePageComponent } from '@app/core/navigation/base-page';
import { DEFAULT_ROUTE } from '@app/core/platform/default-route';
import { cleanPhone } from '@app/core/platform/typed-text';
import { AuthService } from '@app/core/session/auth/auth.service';
import type { VexaDealer } from '@app/core/session/model/user';
import type { JobTitle } from '@app/core/session/model/user-codes';
import { toPositionChoices } from '@app/core/session/vexa/contact-positions';
import { ContactPosition, DealerService } from '@app/core/session/vexa/dealer.service';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { changesSince } from '@app/core/utils/changes-since';
import { StatefulButtonComponent } from '@app/ui/buttons/stateful-button.component';
import { FormFieldErrorComponent } from '@app/ui/forms/base/form-field-error.component';
import { UnsentFields } from '@app/ui/forms/base/unsent-fields';
import {
  type Objection,
  unlessEmail,
  unlessPhone,
  unlessPostalCode,
} from '@app/ui/inputs/objections';
import { filter, firstValueFrom } from 'rxjs';
import { AuthFieldComponent } from '../layout/auth-field.component';
import { AuthLogoHeaderComponent } from '../layout/auth-logo-header.component';
import { AuthPageComponent } from '../layout/auth-page.component';
import { AuthSelectComponent } from '../layout/auth-select.component';
import { LoadStateComponent } from '../layout/load-state.component';
import { Submission, saved } from '../layout/submission';
import { LogOutLinkComponent } from './log-out-link.component';

const MIN_PHONE_LENGTH = 10;

/** The administrator of a new dealership completes its contact data. */
@Component({
  selector: 'signup-profile',
  imports: [
    AuthFieldComponent,
    AuthLogoHeaderComponent,
    AuthPageComponent,
    AuthSelectComponent,
    FormFieldErrorComponent,
    LoadStateComponent,
    LogOutLinkComponent,
    StatefulButtonComponent,
    TranslatePipe,
  ],
  templateUrl: './signup-profile.component.html',
  styleUrl: '../layout/auth-form.scss',
  providers: [Submission],
})
export class SignupProfileComponent extends BasePageComponent implements OnInit {
  private readonly authService = inject(AuthService);
  private readonly vexaService = inject(VexaService);
  private readonly dealerService = inject(DealerService);
  private readonly location = inject(Location);
  private readonly injector = inject(Injector);

  protected readonly record = signal<VexaDealer | null>(null);
  /**
   * The values last loaded or saved. An edit counts as a change as long as it differs from these.
   */
  private opened: Partial<VexaDealer> = {};
  /**
   * The function is called when the comparison is needed, so it sees the current values. Before
   * the first load both sides are empty and nothing counts as unsent.
   */
  private readonly unsent = new UnsentFields(() => ({
    before: this.opened,
    now: this.record() ?? {},
  }));
  protected filteredPositions: ContactPosition[] = [];
  protected states: { id: string; name: string }[] = [];
  /**
   * Separate from the provided instance below, which the fields ask for their refusals; the
   * outcome of a load therefore doesn't show up as a message at a field.
   */
  protected readonly loading = new Submission();
  protected readonly submission = inject(Submission);
  /** Saved, and the back end still misses something. */
  protected readonly pending = signal(false);
  protected readonly unlessEmail = unlessEmail;
  /**
   * Computed from the record, so the rule for postal codes changes together with the chosen
   * country.
   */
  protected readonly unlessPostalCode = computed(() => unlessPostalCode(this.record()?.country));

  constructor() {
    super(ComponentName.SignupProfileComponent);
  }

  ngOnInit(): void {
    void this.load();
  }

  protected async load(): Promise<void> {
    await this.loading.run(async () => {
      await this.authService.authenticating();
      // Waits for the first user that has a profile. If the stream ends before one arrives, the
      // promise rejects and the load fails.
      const user = await firstValueFrom(
        this.takeUntilDestroyed(this.vexaService.user$).pipe(filter((one) => !!one?.profile)),
      );
      const dealer = { ...user?.profile.dealer } as VexaDealer;
      // The record is set after both answers have come. Until then it stays null and a submit does
      // nothing; if one of the requests fails, the form isn't filled.
      const [positions, states] = await Promise.all([
        this.dealerService.getContactPositions(),
        this.vexaService.getStates(dealer.country),
      ]);
      this.filteredPositions = toPositionChoices(positions);
      this.states = states;
      // Takes the stored values without the unsent ones. A restored entry thus still differs from
      // the baseline and goes out with the next save: with 'Oslo' stored and 'Bergen' restored,
      // 'Bergen' is sent.
      this.opened = { ...dealer };
      this.record.set({ ...dealer, ...this.unsent.fitting(dealer) });
    });
  }

  /**
   * Counts characters, not digits: '55500' is refused for its length, while '555-000-12' has ten
   * characters and goes on to unlessPhone, as does an empty text.
   */
  protected readonly validateField: Objection = (text) =>
    text && text.length < MIN_PHONE_LENGTH
      ? new Translatable('mustBe10Characters')
      : unlessPhone(text);

  /** The message of a field that is still empty after a save. */
  protected missing(value: unknown): string | null {
    return this.pending() && !value ? 'signup.request.required' : null;
  }

  protected async onSubmit(event: Event): Promise<void> {
    event.preventDefault();
    // Held for the whole save, so that what is sent and what becomes the baseline are the same
    // values, even if someone types in between.
    const record = this.record();
    if (!record) return;
    await this.submission.run(async () => {
      const contact_cellphone = cleanPhone(record.contact_cellphone);
      const changes = changesSince(this.opened, { ...record, contact_cellphone });
      const position = record.contact_position;
      // An unset position is passed on as it is, because Number would turn null or an empty text
      // into 0. The choice '3' becomes 3.
      const job_title = (position ? Number(position) : position) as JobTitle | null;

      await this.vexaService.updateDealerProfile(changes);
      // Moved forward before the second save. If that one fails, the next submit doesn't repeat
      // the dealership's changes that have already gone through, but it does send the job title
      // and phone again.
      this.opened = { ...record };
      await saved(this.vexaService.updateProfile({ profile: { job_title, contact_cellphone } }));
      // Read after both saves, since the answer depends on the dealership as the service now holds
      // it.
      const isPending = VexaService.isPendingCompletion(this.vexaService.user?.profile.dealer);
      this.pending.set(isPending);
      if (!isPending) await this.leave();
    });
  }

  protected openPrevious(): void {
    this.location.back();
  }

  private async leave(): Promise<void> {
    // The session is renewed first and the account store reloaded after it, so that the next page
    // finds both up to date.
    await this.authService.reauthenticate();
    const { MyAccountStore } = await import('@app/people/account/store/my-account.store');
    await this.injector.get(MyAccountStore).reloadUser();
    const url = this.authService.restoreStateUrl() ?? DEFAULT_ROUTE;
    await this.router.navigateByUrl(url, { replaceUrl: true });
  }
}
