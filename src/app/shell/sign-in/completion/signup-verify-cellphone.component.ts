/*
 * Walks through two steps in one form: the number is saved and a code requested, then the typed
 * code is checked. The signal `sent` tells which step is showing and what a submit does. Sending,
 * verifying and putting off all run through `perform`, which notes the running action around the
 * shared submission. Because an answer can get lost on the way, the profile is read again to find
 * out whether the number is verified. Success and putting off both end in `navigate`.
 */
import { Location } from '@angular/common';
import { Component, Injector, OnInit, inject, signal } from '@angular/core';
import { ComponentName } from '@app/core/common/component-name';
import { BasePageComponent } from '@app/core/navigation/base-page';
import { DEFAULT_ROUTE } from '@app/core/platform/default-route';
import { AuthService } from '@app/core/session/auth/auth.service';
import { ChangeSender } from '@app/core/session/http/change-sender';
import { isOutage, processException } from '@app/core/session/http/errors';
import { replyOf } from '@app/core/session/http/outcome';
import type { UserProfile } from '@app/core/session/model/user';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { deepClone } from '@app/core/utils/records';
import { phoneDisplay } from '@app/core/utils/texts';
import { StatefulButtonComponent } from '@app/ui/buttons/stateful-button.component';
import { LoaderComponent } from '@app/ui/display/loader.component';
import { FormFieldErrorComponent } from '@app/ui/forms/base/form-field-error.component';
import { AuthFieldComponent } from '../layout/auth-field.component';
import { AuthLogoHeaderComponent } from '../layout/auth-logo-header.component';
import { AuthPageComponent } from '../layout/auth-page.component';
import { Submission, saved } from '../layout/submission';
import { LogOutLinkComponent } from './log-out-link.component';

/** From this many skips on, the page doesn't count them. */
const MANY_SKIPS = 5;

/** Verifies the user's cell phone with a code sent to it; a few times this can be put off. */
@Component({
  selector: 'signup-verify-cellphone',
  imports: [
    AuthFieldComponent,
    AuthLogoHeaderComponent,
    AuthPageComponent,
    FormFieldErrorComponent,
    LoaderComponent,
    LogOutLinkComponent,
    StatefulButtonComponent,
    TranslatePipe,
  ],
  templateUrl: './signup-verify-cellphone.component.html',
  styleUrl: '../layout/auth-form.scss',
  providers: [Submission],
})
export class SignupVerifyCellphoneComponent extends BasePageComponent implements OnInit {
  private readonly authService = inject(AuthService);
  private readonly vexaService = inject(VexaService);
  private readonly location = inject(Location);
  private readonly injector = inject(Injector);
  private readonly changes = inject(ChangeSender);

  protected readonly record = signal<UserProfile | null>(null);
  protected verification = '';
  protected readonly sent = signal(false);
  protected readonly sentText = signal('');
  protected readonly invalid = signal(false);
  /**
   * Names the action that is running, so that the three can be told apart although they share one
   * submission; empty when none is.
   */
  protected readonly action = signal<'send' | 'verify' | 'dismiss' | ''>('');
  protected readonly submission = inject(Submission);

  constructor() {
    super(ComponentName.SignupVerifyCellphoneComponent);
  }

  async ngOnInit(): Promise<void> {
    await this.authService.authenticating();
    // A deep copy, so that typing a number doesn't alter the service's user. saveNumber compares
    // the two and would never see a difference if they were the same object.
    this.record.set(deepClone(this.vexaService.user?.profile ?? null));
  }

  protected get phone(): string {
    return phoneDisplay(this.record()?.contact_cellphone) ?? '';
  }

  protected get skips(): number {
    // A profile without a count has no skips left, and the step can't be put off.
    return this.record()?.contact_cellphone_verification_countdown ?? 0;
  }

  protected get dismissable(): boolean {
    return this.skips > 0;
  }

  protected get showsCountdown(): boolean {
    // Shows for 1 to 4 skips. With 0 there is nothing to put off, and with 5 or more it can be put
    // off without a count being shown.
    return this.dismissable && this.skips < MANY_SKIPS;
  }

  protected async send(): Promise<void> {
    await this.perform(
      'send',
      async () => {
        // The request for a code carries no number, so a corrected one has to be saved first.
        await this.saveNumber();
        const send = () => this.vexaService.sendCellphoneVerification();
        const outcome = await this.changes.send({ send });
        // Thrown on purpose: the submission then takes its message from the function below, which
        // explains an outage as such and blames the number for everything else.
        if (outcome.kind === 'refused') throw outcome.error;
        // A code may have come without an answer: who gets one can enter it, all others go back.
        const text = outcome.kind === 'unknown' ? 'mayBeSent' : 'sent';
        this.sentText.set(`signup.verifyCellphone.${text}`);
        this.sent.set(true);
      },
      (error) => (isOutage(error) ? processException(error) : ['pleasEnterAValidPhoneNumber']),
    );
  }

  protected async verify(): Promise<void> {
    // Removes the verdict on the previous code before the new one is tried.
    this.invalid.set(false);
    await this.perform('verify', async () => {
      // Forgives blanks and lower case: ' ab 12c' is sent as 'AB12C'.
      const code = this.verification.replace(/\s/g, '').toUpperCase();
      const outcome = await this.changes.send<boolean>({
        send: () => this.vexaService.verifyCellphone(code),
        readBack: () => this.readIsVerified(),
      });
      // A code whose answer got lost isn't accepted a second time.
      const isVerified = await this.readIsVerified();
      // Either sign is enough. If the reply is missing or negative but the profile says verified,
      // the user is led on; the code is called invalid when both say no.
      if (replyOf(outcome) || isVerified) await this.navigate();
      else this.invalid.set(true);
    });
  }

  protected async dismiss(): Promise<void> {
    await this.perform('dismiss', async () => {
      const profile = {
        contact_cellphone_verification_countdown: this.skips - 1,
        contact_cellphone_verification_dismissed: new Date().toISOString(),
      };
      await saved(this.vexaService.updateProfile({ profile }));
      // Renews the session after the save, so that the page that follows doesn't work with the
      // former count.
      await this.authService.reauthenticate();
      await this.navigate();
    });
  }

  protected tryAgain(): void {
    // Brings the form back to its first step, where the next submit sends a new code. The record
    // is kept, so the number is still there to be corrected.
    this.sent.set(false);
    this.invalid.set(false);
    this.verification = '';
  }

  protected openPrevious(): void {
    this.location.back();
  }

  protected onSubmit(event: Event): void {
    event.preventDefault();
    void (this.sent() ? this.verify() : this.send());
  }

  /** The whole application follows what is read. */
  private async readIsVerified(): Promise<true | null> {
    const user = await this.authService.reauthenticate();
    // Null rather than false, since verify also hands this method over as `readBack`, whose result
    // is either a confirmation or nothing.
    return user?.profile.contact_cellphone_verified ? true : null;
  }

  private async saveNumber(): Promise<void> {
    const contact_cellphone = this.record()?.contact_cellphone;
    // An unchanged number costs no request, for instance when a code is sent a second time.
    if (contact_cellphone === this.vexaService.user?.profile.contact_cellphone) return;
    await saved(this.vexaService.updateProfile({ profile: { contact_cellphone } }));
    const { MyAccountStore } = await import('@app/people/account/store/my-account.store');
    // The account store keeps the number separately and is told after the save, so a refused
    // number doesn't get there.
    this.injector.get(MyAccountStore).setUserCellPhone(contact_cellphone);
  }

  private navigate(): Promise<boolean> {
    const backUrl = this.navService.decodedBackUrlFromQueryParams();
    // The address in the query goes first; the stored one is asked for when there is none, and the
    // default page comes last.
    const url = backUrl ?? this.authService.restoreStateUrl() ?? DEFAULT_ROUTE;
    // Or the way back would ask for a number that is verified.
    return this.router.navigateByUrl(url, { replaceUrl: true });
  }

  private async perform(
    action: 'send' | 'verify' | 'dismiss',
    ...[work, describe]: Parameters<Submission['run']>
  ): Promise<boolean> {
    this.action.set(action);
    const isDone = await this.submission.run(work, describe);
    this.action.set('');
    return isDone;
  }
}
