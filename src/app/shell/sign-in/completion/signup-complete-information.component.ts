/*
 * Keeps a draft of the user's own fields, which follows the user as the service reports changes
 * and holds what has been typed. Edits go through `change`, which updates the draft and decides
 * whether the form may be submitted. A submit sends the changed fields, checks the stored user
 * once more, refreshes the session and then opens the page the user was heading for. Validity is
 * kept in a signal of its own and has to be set again whenever a field that matters changes.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { ComponentName } from '@app/core/common/component-name';
import { BasePageComponent } from '@app/core/navigation/base-page';
import { DEFAULT_ROUTE } from '@app/core/platform/default-route';
import { AuthService } from '@app/core/session/auth/auth.service';
import { type OwnFields, ownChanges, ownFieldsOf } from '@app/core/session/vexa/profile-changes';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { StatefulButtonComponent } from '@app/ui/buttons/stateful-button.component';
import { LoaderComponent } from '@app/ui/display/loader.component';
import { FormFieldErrorComponent } from '@app/ui/forms/base/form-field-error.component';
import { FormDraft } from '@app/ui/forms/base/unsent-fields';
import { AuthFieldComponent } from '../layout/auth-field.component';
import { AuthLogoHeaderComponent } from '../layout/auth-logo-header.component';
import { AuthPageComponent } from '../layout/auth-page.component';
import { Submission, saved } from '../layout/submission';
import { LogOutLinkComponent } from './log-out-link.component';

/**
 * Digits and nothing else: '5550001234' passes, while '555 000 1234' and a number with a country
 * code fail.
 */
const TEN_DIGITS = /^[0-9]{10}$/;

/** Holds a user back until name and cell phone are known. */
@Component({
  selector: 'signup-complete-information',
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
  templateUrl: './signup-complete-information.component.html',
  styleUrl: '../layout/auth-form.scss',
  providers: [Submission],
})
export class SignupCompleteInformationComponent extends BasePageComponent {
  private readonly authService = inject(AuthService);
  private readonly vexaService = inject(VexaService);

  protected readonly user = this.vexaService.currentUser;
  private readonly draft = new FormDraft<OwnFields>(ownFieldsOf(this.vexaService.user));
  protected readonly record = this.draft.value;
  protected readonly isValid = signal(false);
  protected readonly submission = inject(Submission);
  /**
   * An empty number gives no message, though it keeps the form from being valid; '55500' gives
   * 'tenDigitsOnly'.
   */
  protected readonly phoneError = computed(() => {
    const phone = this.record().profile.contact_cellphone;
    return !phone || TEN_DIGITS.test(phone) ? null : 'tenDigitsOnly';
  });

  constructor() {
    super(ComponentName.SignupCompleteInformationComponent);
    // The user can be reported again while the form is open; the draft then gets the new fields to
    // compare with.
    this.takeUntilDestroyed(this.vexaService.user$).subscribe((user) =>
      this.draft.follow(ownFieldsOf(user)),
    );
    // What came back after a login needn't be typed again.
    if (this.draft.hasChanges()) this.validate();
  }

  protected change(fields: Partial<OwnFields>): void {
    this.draft.set(fields);
    // Completeness doesn't depend on the email, so a change of it leaves the validity as it was.
    if (!('email' in fields)) this.validate();
  }

  protected validate(): void {
    this.isValid.set(isComplete(this.record()));
  }

  protected async onSubmit(event: Event): Promise<void> {
    event.preventDefault();
    // Stops a submit that comes in by another way than the button, such as the Enter key.
    if (!this.isValid()) return;
    await this.submission.run(async () => {
      await saved(this.vexaService.updateProfile(ownChanges(this.draft.changes())));
      // The user held by the service decides here, not the draft. If a field is still missing
      // there after the save, the page stays open, because leading on would let an incomplete user
      // through.
      if (!isComplete(ownFieldsOf(this.vexaService.user))) return;
      // Comes before the navigation, so that the next page starts with a session that knows the
      // new data.
      await this.authService.reauthenticate();
      const url = this.authService.restoreStateUrl() ?? DEFAULT_ROUTE;
      await this.router.navigateByUrl(url, { replaceUrl: true });
    });
  }
}

function isComplete({ first_name, last_name, profile }: OwnFields): boolean {
  // A missing number needs no check of its own: `test` turns null into the text 'null', which
  // doesn't match ten digits.
  return !!first_name && !!last_name && TEN_DIGITS.test(profile.contact_cellphone);
}
