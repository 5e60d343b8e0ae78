/*
 * Gives the shared registration one partner's logo and title key, with the template and styles of
 * the general registration modal. How the registration works is decided in
 * BaseRegistrationComponent.
 */
import { Component } from '@angular/core';
import { ComponentName } from '@app/core/common/component-name';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { ModalComponent } from '@app/ui/dialogs/modal.component';
import { LoadStateComponent } from '../layout/load-state.component';
import { BaseRegistrationComponent } from './base-registration.component';
import { Submission } from '../layout/submission';
import { RegistrationFormComponent } from './registration-form.component';

/**
 * Either tag creates this same component. Providing Submission here gives each instance its own,
 * so two forms don't share their state.
 */
@Component({
  selector: 'tavren-registration, tavren-registration-modal',
  imports: [LoadStateComponent, ModalComponent, RegistrationFormComponent, TranslatePipe],
  templateUrl: './registration-modal.component.html',
  styleUrl: './registration-modal.component.scss',
  providers: [Submission],
})
export class TavrenRegistrationComponent extends BaseRegistrationComponent {
  protected readonly logoUrl = 'assets/images/logos/tavren-logo.png';
  protected readonly titleKey = 'signup.tavren.title';

  constructor() {
    super(ComponentName.TavrenRegistrationComponent);
  }
}
