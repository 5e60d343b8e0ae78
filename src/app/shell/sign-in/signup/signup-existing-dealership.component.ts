/*
 * Loads the profile of the prospect and shows it on a page that offers no form to send. The
 * request starts when the page does, and its progress and failure are held by a Submission of the
 * page's own. Cancelling leads back to the start of the sign-up.
 */
import { Component, OnInit, inject, signal } from '@angular/core';
import { ComponentName } from '@app/core/common/component-name';
import { BasePageComponent } from '@app/core/navigation/base-page';
import type { ProspectProfile } from '@app/core/session/model/user';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { StatefulButtonComponent } from '@app/ui/buttons/stateful-button.component';
import { AuthPageComponent } from '../layout/auth-page.component';
import { LoadStateComponent } from '../layout/load-state.component';
import { Submission } from '../layout/submission';
import { SignupHeaderComponent } from './signup-header.component';

/** Nobody joins a dealership without an invitation: the page says whom to call. */
@Component({
  selector: 'signup-existing-dealership',
  imports: [
    AuthPageComponent,
    LoadStateComponent,
    SignupHeaderComponent,
    StatefulButtonComponent,
    TranslatePipe,
  ],
  templateUrl: './signup-existing-dealership.component.html',
  styleUrls: ['../layout/auth-form.scss', './signup-existing-dealership.component.scss'],
})
export class SignupExistingDealershipComponent extends BasePageComponent implements OnInit {
  private readonly vexaService = inject(VexaService);

  protected readonly loading = new Submission();
  /**
   * Null until the profile has arrived, and still null if loading fails; the template has to cope
   * with both.
   */
  protected readonly prospectProfile = signal<ProspectProfile | null>(null);

  constructor() {
    super(ComponentName.SignupExistingDealershipComponent);
  }

  ngOnInit(): void {
    // Nobody waits for this promise; the outcome shows in the loading object.
    void this.load();
  }

  protected async load(): Promise<void> {
    await this.loading.run(async () =>
      this.prospectProfile.set(await this.vexaService.getProspectProfile()),
    );
  }

  protected onCancel(): void {
    // A fixed address rather than a step back, so it also works when this page was the first one
    // opened.
    void this.router.navigateByUrl('/auth/signup');
  }
}
