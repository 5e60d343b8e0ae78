import { Component, inject, viewChild } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import type { ComponentName } from '@app/core/common/component-name';
import { BasePageComponent } from '@app/core/navigation/base-page';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { ServiceCredentialsFormComponent } from '@app/people/credentials/service-credentials-form.component';
import { type CredentialsService, credentialsOf } from '@app/people/users/model/credentials';
import { asksWhileUnsaved } from '@app/ui/dialogs/unsaved-form';
import { CredentialsPageFrameComponent } from './credentials-page-frame.component';

/** What tells the pages of the services apart. */
export interface ServiceAccount {
  name: ComponentName;
  service: CredentialsService;
  heading?: string;
}

/** The logged-in user's login at one outside service. */
@Component({
  selector: 'my-service-account, my-autocheck, my-carfax, my-monroney',
  imports: [CredentialsPageFrameComponent, ServiceCredentialsFormComponent],
  template: `
    <credentials-page-frame [heading]="account.heading ?? null" [isLoading]="!userId">
      @if (formValue && userId) {
        <service-credentials-form
          [service]="account.service"
          [userId]="userId"
          [formValue]="formValue"
        />
      }
    </credentials-page-frame>
  `,
})
export class MyServiceAccountComponent extends BasePageComponent {
  protected readonly account = this.route.snapshot.data as ServiceAccount;
  private readonly user = inject(VexaService).user;
  private readonly form = viewChild(ServiceCredentialsFormComponent);

  /** Records of managed users go by the number of the account, not of the user. */
  protected readonly userId = this.user?.profile.active_managed_account_id;
  protected readonly formValue = this.user && credentialsOf(this.account.service, this.user);

  constructor() {
    super((inject(ActivatedRoute).snapshot.data as ServiceAccount).name);
    asksWhileUnsaved({
      isPending: () => !!this.form()?.hasChanges(),
      isSaving: () => !!this.form()?.isSubmitting(),
    });
  }
}
