/*
 * Holds the ways to get an account as data: an address for each and the key of its text. What else
 * a page needs is inherited from BasePageComponent, which is told the component's name on
 * creation.
 */
import { Component } from '@angular/core';
import { RouterLink } from '@angular/router';
import { ComponentName } from '@app/core/common/component-name';
import { BasePageComponent } from '@app/core/navigation/base-page';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { SignupHeaderComponent } from './signup-header.component';

/** Where a visitor without an account chooses how to get one. */
@Component({
  selector: 'signup',
  imports: [BrontIconComponent, RouterLink, SignupHeaderComponent, TranslatePipe],
  templateUrl: './signup.component.html',
  styleUrls: ['../layout/auth-form.scss', './signup.component.scss'],
})
export class SignupComponent extends BasePageComponent {
  /**
   * The text is a translation key, not the words shown, so a new choice needs an entry in the
   * language files too.
   */
  protected readonly choices = [
    { path: '/auth/signup/new-dealership/multiple', text: 'newToQuorvane' },
    { path: '/auth/signup/existing-dealership', text: 'joinDealershipAccount' },
  ];

  constructor() {
    super(ComponentName.SignupComponent);
  }
}
