import { Component, inject, signal } from '@angular/core';
import { ComponentName } from '@app/core/common/component-name';
import { BasePageComponent } from '@app/core/navigation/base-page';
import { DEFAULT_ROUTE } from '@app/core/platform/default-route';
import { AuthService } from '@app/core/session/auth/auth.service';
import type { VexaUser } from '@app/core/session/model/user';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { StatefulButtonComponent } from '@app/ui/buttons/stateful-button.component';
import { FormFieldErrorComponent } from '@app/ui/forms/base/form-field-error.component';
import { AuthLogoHeaderComponent } from '../layout/auth-logo-header.component';
import { AuthPageComponent } from '../layout/auth-page.component';
import { NewPasswordComponent } from '../layout/new-password.component';
import { Submission } from '../layout/submission';

/** Sets a new password from the link in the reset message. */
@Component({
  selector: 'renew-password',
  imports: [
    AuthLogoHeaderComponent,
    AuthPageComponent,
    FormFieldErrorComponent,
    NewPasswordComponent,
    StatefulButtonComponent,
    TranslatePipe,
  ],
  templateUrl: './renew-password.component.html',
  styleUrl: '../layout/auth-form.scss',
})
export class RenewPasswordComponent extends BasePageComponent {
  protected readonly authService = inject(AuthService);
  private readonly vexaService = inject(VexaService);

  protected readonly state = signal<'start' | 'complete'>('start');
  protected readonly submission = new Submission();
  protected readonly record = { password: '', confirm_password: '' };
  private readonly user_id: string = this.route.snapshot.params['user_id'];
  private readonly token: string = this.route.snapshot.params['token'];
  private user: VexaUser | null = null;

  constructor() {
    super(ComponentName.RenewPasswordComponent);
  }

  protected async onSubmit(event: Event): Promise<void> {
    event.preventDefault();
    await this.submission.run(async () => {
      const body = { ...this.record, token: this.token };
      this.user = await this.vexaService.renewPassword(this.user_id, body);
      this.openComplete();
    });
  }

  protected openComplete(): void {
    this.state.set('complete');
  }

  /** Logs in with the new password. */
  protected async openHome(): Promise<void> {
    const login = async () => {
      await this.authService.login(this.user?.username ?? '', this.record.password);
      await this.router.navigateByUrl(DEFAULT_ROUTE);
    };
    await this.submission.run(login, (error) => this.authService.processError(error));
  }

  protected onCancel(): void {
    void this.router.navigateByUrl('/auth/login');
  }
}
