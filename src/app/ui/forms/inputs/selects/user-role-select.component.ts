import { Component, computed } from '@angular/core';
import { UserRoles } from '@app/core/common/roles';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { SimpleSpinnerComponent } from '@app/ui/display/simple-spinner.component';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { SelectInputBase } from '../select-input-base';
import { UserRoleChoice } from './user-role-choices';

/** Nobody can be made a super admin here, and a super admin keeps the role. */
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
  private readonly isSuperAdmin = computed(() => Number(this.value()) === UserRoles.SUPERADMIN);

  protected override readonly choices = computed(() =>
    this.isSuperAdmin() ? [...UserRoleChoice.ALL, UserRoleChoice.SuperAdmin] : UserRoleChoice.ALL,
  );
  protected override readonly isLocked = computed(
    () => this.disabled() || this.isWaiting() || this.isSuperAdmin(),
  );
}
