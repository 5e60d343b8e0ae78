import { Component, computed, inject, signal } from '@angular/core';
import { ComponentName } from '@app/core/common/component-name';
import { BasePageComponent } from '@app/core/navigation/base-page';
import { DEFAULT_ROUTE } from '@app/core/platform/default-route';
import { AuthService } from '@app/core/session/auth/auth.service';
import type { UserProfile, VexaUser } from '@app/core/session/model/user';
import { UserChanges } from '@app/core/session/vexa/profile-changes';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { deepClone, diffObjects } from '@app/core/utils/records';
import { StatefulButtonComponent } from '@app/ui/buttons/stateful-button.component';
import { LoaderComponent } from '@app/ui/display/loader.component';
import { FormFieldErrorComponent } from '@app/ui/forms/base/form-field-error.component';
import { AuthFieldComponent } from '../layout/auth-field.component';
import { AuthLogoHeaderComponent } from '../layout/auth-logo-header.component';
import { AuthPageComponent } from '../layout/auth-page.component';
import { Submission, saved } from '../layout/submission';
import { LogOutLinkComponent } from './log-out-link.component';

const TEN_DIGITS = /^[0-9]{10}$/;
const NEVER_SENT = ['config', 'dealer', 'roles'];

interface Typed {
  first_name?: string | null;
  last_name?: string | null;
  email?: string | null;
  contact_cellphone?: string | null;
}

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
})
export class SignupCompleteInformationComponent extends BasePageComponent {
  private readonly authService = inject(AuthService);
  private readonly vexaService = inject(VexaService);

  protected readonly record = signal<VexaUser | null>(null);
  protected readonly isValid = signal(false);
  protected readonly submission = new Submission();
  protected readonly phoneError = computed(() => {
    const phone = this.record()?.profile.contact_cellphone;
    return !phone || TEN_DIGITS.test(phone) ? null : 'tenDigitsOnly';
  });
  /** What the user has typed: a refreshed user must not undo it. */
  private readonly typed: Typed = {};

  constructor() {
    super(ComponentName.SignupCompleteInformationComponent);
    this.takeUntilDestroyed(this.vexaService.user$).subscribe((user) => this.fill(user));
  }

  protected change(field: keyof Typed, value: string | null | undefined): void {
    this.typed[field] = value ?? '';
    this.fill(this.vexaService.user);
    if (field !== 'email') this.validate();
  }

  protected validate(): void {
    this.isValid.set(isComplete(this.record()));
  }

  protected async onSubmit(event: Event): Promise<void> {
    event.preventDefault();
    if (!this.isValid()) return;
    await this.submission.run(async () => {
      await saved(this.vexaService.updateProfile(this.changes()));
      if (!isComplete(this.vexaService.user)) return;
      await this.authService.reauthenticate();
      const url = this.authService.restoreStateUrl() ?? DEFAULT_ROUTE;
      await this.router.navigateByUrl(url, { replaceUrl: true });
    });
  }

  private fill(user: VexaUser | null): void {
    if (!user) return;
    const record = deepClone(user);
    const { contact_cellphone, ...names } = this.typed;
    Object.assign(record, names);
    if (contact_cellphone !== undefined) record.profile.contact_cellphone = contact_cellphone;
    this.record.set(record);
  }

  private changes(): UserChanges {
    const { user } = this.vexaService;
    const record = this.record();
    const changes = diffObjects(user, record, {
      nested: true,
      ignored: NEVER_SENT,
    }).asObject() as UserChanges;
    if (record?.profile.contact_cellphone === user?.profile.contact_cellphone) return changes;
    // A new number has to be verified anew.
    const profile: Partial<UserProfile> = {
      contact_cellphone_verification_dismissed: null,
      contact_cellphone_verified: false,
    };
    return { ...changes, profile: { ...changes.profile, ...profile } };
  }
}

function isComplete(user: VexaUser | null): boolean {
  return (
    !!user?.first_name && !!user.last_name && TEN_DIGITS.test(user.profile.contact_cellphone ?? '')
  );
}
