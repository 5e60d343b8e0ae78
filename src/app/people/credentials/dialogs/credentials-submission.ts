import { signal } from '@angular/core';
import type { CredentialsFormValue, UserSaveResult } from '@app/people/users/model/credentials';

/** A credentials form on its way to the back end, and what became of it. */
export class CredentialsSubmission {
  readonly errors = signal<unknown[] | null>(null);
  readonly isSubmitting = signal(false);
  readonly isConnected = signal(false);

  /** Answers the saved record, or null when the save was refused. */
  async run(
    value: CredentialsFormValue,
    save: (value: CredentialsFormValue) => Promise<UserSaveResult>,
  ): Promise<UserSaveResult['user']> {
    if (this.isSubmitting()) return null;
    this.errors.set(null);
    this.isSubmitting.set(true);
    const { user, isValid, errors } = await save(value);
    this.errors.set(errors);
    this.isSubmitting.set(false);
    if (isValid) this.isConnected.set(!!value.isEnabled);
    return user;
  }
}
