/*
 * Lets the signed-in user edit their own details and reports whether the save went through. The
 * user stream feeds a signal, from which the form's initial value is computed; a submit goes back
 * out through the profile update, and its result sets both the error text and the log line.
 * Leaving with changes in the form asks for confirmation first.
 */
import { Component, computed, inject, signal, viewChild } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { AuthService } from '@app/core/session/auth/auth.service';
import type { VexaUser } from '@app/core/session/model/user';
import type { JobTitle } from '@app/core/session/model/user-codes';
import { isProfileError } from '@app/core/session/vexa/profile-changes';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { ConfirmService } from '@app/ui/dialogs/confirm.service';
import { ErrorDisplayComponent } from '@app/ui/inputs/error-display.component';
import { firstValueFrom } from 'rxjs';
import { DemoCaseComponent } from '../demo-case.component';
import { DemoGroupComponent } from '../demo-group.component';
import { PersonalDetails, PersonalDetailsFormComponent } from './personal-details-form.component';

@Component({
  imports: [
    DemoCaseComponent,
    DemoGroupComponent,
    ErrorDisplayComponent,
    PersonalDetailsFormComponent,
  ],
  template: `
    <p aria-live="polite" data-qa="log">{{ log() }}</p>
    <demo-group name="A form that saves the user’s own details">
      <demo-case width="320px">
        <personal-details-form [initialFormValue]="details()" (onSubmit)="save($event)" />
        <error-display [text]="error()" />
      </demo-case>
    </demo-group>
  `,
})
export default class FormPageComponent {
  private readonly vexaService = inject(VexaService);
  private readonly confirmService = inject(ConfirmService);

  /**
   * Undefined until the view has been created, which is why canLeave reads it with optional
   * chaining.
   */
  private readonly form = viewChild(PersonalDetailsFormComponent);
  private readonly user = toSignal(this.vexaService.user$);
  /**
   * Recomputed whenever the user stream emits, so the form is handed fresh initial values after
   * such a change.
   */
  protected readonly details = computed(() => toDetails(this.user()));
  protected readonly error = signal<string | null>(null);
  protected readonly log = signal('');

  constructor() {
    void inject(AuthService).authenticating();
  }

  async canLeave(): Promise<boolean> {
    // A form that is missing or unchanged lets the user go without a question.
    if (!this.form()?.hasChanges) return true;
    return !!(await firstValueFrom(this.confirmService.confirmDeactivateRoute()));
  }

  protected async save(details: PersonalDetails): Promise<void> {
    // Clears the message of an earlier attempt before waiting, so that it does not stand beside a
    // request still under way.
    this.error.set(null);
    // Names that are null go out as empty strings, whereas phone, job title and time zone keep
    // their null.
    const result = await this.vexaService.updateProfile({
      first_name: details.firstName ?? '',
      last_name: details.lastName ?? '',
      profile: {
        contact_phone: details.phone,
        job_title: details.jobTitle as JobTitle | null,
        timezone: details.timezone,
      },
    });
    // An empty result counts as a failure just as a profile error does.
    const isSaved = !!result && !isProfileError(result);
    this.error.set(isSaved ? null : 'The details could not be saved. Nothing you typed is lost.');
    this.log.set(isSaved ? 'saved' : 'not saved');
  }
}

/**
 * The fallback to an empty object lets the destructuring work without a user; the form then starts
 * with null in its five fields.
 */
function toDetails(user: VexaUser | null | undefined): PersonalDetails {
  const { contact_phone, job_title, timezone } = user?.profile ?? {};
  return {
    firstName: user?.first_name ?? null,
    lastName: user?.last_name ?? null,
    phone: contact_phone ?? null,
    jobTitle: job_title ?? null,
    timezone: timezone ?? null,
  };
}
