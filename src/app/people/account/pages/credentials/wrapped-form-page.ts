import { Directive, inject, signal } from '@angular/core';
import type { ComponentName } from '@app/core/common/component-name';
import { BasePageComponent } from '@app/core/navigation/base-page';
import type { VexaUser } from '@app/core/session/model/user';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { AddOnsService } from '@app/people/credentials/add-ons.service';
import { CredentialsSubmission } from '@app/people/credentials/dialogs/credentials-submission';
import type { CredentialsFormValue, UserSaveResult } from '@app/people/users/model/credentials';
import { asksWhileUnsaved } from '@app/ui/dialogs/unsaved-form';

/** Base of the pages that show a provider's credentials form for the logged-in user. */
@Directive()
export abstract class WrappedFormPage extends BasePageComponent {
  protected readonly vexaService = inject(VexaService);
  protected readonly addOns = inject(AddOnsService);

  protected readonly submission = new CredentialsSubmission();
  protected readonly hasChanges = signal(false);
  protected readonly initialFormValue = signal<CredentialsFormValue | null>(null);

  // eslint-disable-next-line @angular-eslint/prefer-inject -- the page's own values, not services
  constructor(name: ComponentName, credentialsOf: (user: VexaUser) => CredentialsFormValue) {
    super(name);
    asksWhileUnsaved({ isPending: this.hasChanges, isSaving: this.submission.isSubmitting });
    const { user } = this.vexaService;
    if (user) this.initialFormValue.set(credentialsOf(user));
  }

  protected abstract save(value: CredentialsFormValue, userId: number): Promise<UserSaveResult>;

  protected async handleSubmit(value: CredentialsFormValue): Promise<void> {
    // Records of managed users go by the number of the account, not of the user.
    const id = this.vexaService.user?.profile.active_managed_account_id;
    if (!id) return;
    const user = await this.submission.run(value, () => this.save(value, id));
    if (user) this.initialFormValue.set(value);
  }
}
