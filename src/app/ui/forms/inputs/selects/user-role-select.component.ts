/*
 * A role drop-down that adds the user's present role to the standard ones and locks itself for a
 * super admin.
 */
import { Component, computed } from '@angular/core';
import { UserRoles } from '@app/core/common/roles';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { SimpleSpinnerComponent } from '@app/ui/display/simple-spinner.component';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { uniqBy } from 'lodash-es';
import { SelectInputBase } from '../select-input-base';
import { UserRoleChoice } from './user-role-choices';

/** A role that nobody can be given here shows only where somebody has it; a super admin keeps it. */
@Component({
  selector: 'user-role-select',
  imports: [BrontIconComponent, SimpleSpinnerComponent, TranslatePipe],
  templateUrl: '../select-input.component.html',
  styleUrl: '../select-input.component.scss',
  styles: `
    :host {
      width: 200px;
    }

    @media (max-width: 767px) {
      :host {
        width: 100%;
      }
    }
  `,
  host: { 'data-qa': 'user-role-select' },
})
export class UserRoleSelectComponent extends SelectInputBase {
  /**
   * As a number, so that a value of '3' equals the id 3 when duplicates are removed.
   */
  private readonly role = computed(() => Number(this.value()) as UserRoles);

  /**
   * The first of two equal ids stays, so an offered role isn't listed twice and keeps its place.
   * The filter drops a role without a label, which also covers a missing value.
   */
  protected override readonly choices = computed(() =>
    uniqBy([...UserRoleChoice.ALL, UserRoleChoice.createChoice(this.role())], 'id').filter(
      ({ label }) => label,
    ),
  );
  protected override readonly isLocked = computed(
    () => this.disabled() || this.isWaiting() || this.role() === UserRoles.SUPERADMIN,
  );
}
