import { Directive, input, output } from '@angular/core';
import type {
  CredentialsFieldErrors,
  CredentialsFormValue,
} from '@app/people/users/model/credentials';
import { flag } from '@app/ui/input-transforms';

/** What the forms of all providers take and pass on. */
@Directive()
export abstract class ProviderCredentialsFormBase {
  readonly formValue = input<CredentialsFormValue | null>();
  readonly errors = input<unknown[] | CredentialsFieldErrors | null>();
  readonly errorMessage = input<string | null>();
  readonly isSubmitting = input(false, { transform: flag });
  readonly isConnected = input(false, { transform: flag });

  readonly onSubmit = output<CredentialsFormValue>();
  /** Whether a save would send anything new. */
  readonly hasChangesUpdated = output<boolean>();
}
