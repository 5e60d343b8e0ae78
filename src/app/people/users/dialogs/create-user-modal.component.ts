import { Component, type Signal, computed, inject, signal } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { MAT_DIALOG_DATA, MatDialogRef } from '@angular/material/dialog';
import type { ChoiceId } from '@app/core/common/choices';
import type { UserRoles } from '@app/core/common/roles';
import { Translatable } from '@app/core/common/translatable';
import type { Outcome } from '@app/core/session/http/outcome';
import { compact } from '@app/core/utils/lists';
import { isValidEmail } from '@app/core/utils/texts';
import { CheckboxComponent } from '@app/ui/choices/checkbox.component';
import { ModalContainerComponent } from '@app/ui/dialogs/modal-container.component';
import { SectionDividerComponent } from '@app/ui/display/section-divider.component';
import { outlastsSession } from '@app/ui/forms/base/unsent-fields';
import { AutocompleteMultiselectWithChipsComponent } from '@app/ui/forms/inputs/autocomplete-multiselect-with-chips.component';
import { MultiSelectInputComponent } from '@app/ui/forms/inputs/multi-select-input.component';
import { UserRoleSelectComponent } from '@app/ui/forms/inputs/selects/user-role-select.component';
import { ErrorsListComponent } from '@app/ui/inputs/errors-list.component';
import { AbSectionLabelComponent } from '@app/ui/records/ab-section-label.component';
import { UserManagementApiService } from '../api/user-management-api.service';
import { failureText } from '../model/failure-text';
import type { CreateUserModalData, CreateUserModalResult } from './create-user-data';

const MAX_EMAIL_COUNT = 2;

/** Invites people, or clones a user into new ones. Closes with what was sent. */
@Component({
  selector: 'create-user-modal',
  imports: [
    AbSectionLabelComponent,
    AutocompleteMultiselectWithChipsComponent,
    CheckboxComponent,
    ErrorsListComponent,
    FormsModule,
    ModalContainerComponent,
    MultiSelectInputComponent,
    SectionDividerComponent,
    UserRoleSelectComponent,
  ],
  templateUrl: './create-user-modal.component.html',
  styles: `
    ab-section-label {
      margin-bottom: var(--space-2);
    }
  `,
})
export class CreateUserModalComponent {
  protected readonly data = inject<CreateUserModalData>(MAT_DIALOG_DATA);
  protected readonly dialog =
    inject<MatDialogRef<CreateUserModalComponent, CreateUserModalResult>>(MatDialogRef);
  private readonly api = inject(UserManagementApiService);

  private readonly source = this.data.defaultSettings;
  /** Offered once every region is chosen. */
  private readonly withoutRegions = this.source
    ? this.data.dealershipsWithoutRegions.map(({ id }) => id)
    : [];

  protected readonly title = this.data.isClone
    ? new Translatable('userManagement.createUserModal.clone.title', {
        username: this.source?.fullNameOrEmail,
      })
    : 'userManagement.createUserModal.title';
  protected readonly description = this.data.isClone
    ? 'userManagement.createUserModal.clone.description'
    : 'userManagement.createUserModal.description';

  protected readonly emails = signal<string[]>([]);
  protected readonly role = signal<number | null>(this.source?.selectedRole ?? null);
  protected readonly regions = signal<string[]>(this.source?.selectedRegions ?? []);
  protected readonly dealerships = signal<string[]>(this.source?.selectedDealerships ?? []);
  protected readonly includeSettings = signal(false);
  protected readonly isEntered: Signal<boolean>;
  protected readonly isSending = signal(false);

  private readonly hasEveryRegion = computed(
    () => this.regions().length === this.data.regions.length,
  );
  protected readonly availableDealerships = computed(() => {
    const { dealerships, regions, regionsWithDealerships } = this.data;
    if (!regions.length) return dealerships;
    const chosen = regionsWithDealerships.filter(({ region_id }) =>
      this.regions().includes(String(region_id)),
    );
    const ids = chosen.flatMap(({ dealers }) => dealers.map(({ dealer_id }) => String(dealer_id)));
    const further = this.hasEveryRegion() ? this.withoutRegions : [];
    return compact([...ids, ...further].map((id) => dealerships.find((one) => one.id === id)));
  });

  private readonly refusal = signal<Translatable | null>(null);
  private readonly isAboveMax = computed(() => this.emails().length > MAX_EMAIL_COUNT);
  protected readonly errors = computed(() =>
    this.isAboveMax()
      ? [
          new Translatable('userManagement.createUserModal.errors.aboveMaxEmailCount', {
            max: MAX_EMAIL_COUNT,
          }),
        ]
      : compact([this.refusal()]),
  );
  protected readonly isValid = computed(
    () =>
      this.emails().length > 0 &&
      !this.isAboveMax() &&
      this.emails().every((email) => isValidEmail(email)) &&
      !!this.role() &&
      this.isChosen(this.data.dealerships, this.dealerships()) &&
      this.isChosen(this.data.regions, this.regions()),
  );

  constructor() {
    if (this.source) this.pruneDealerships();
    const { emails, role, regions, dealerships, includeSettings } = this;
    this.isEntered = outlastsSession({ emails, role, regions, dealerships, includeSettings });
  }

  protected asTexts(ids: readonly ChoiceId[]): string[] {
    return ids.map(String);
  }

  protected setEmails(chips: readonly { id: ChoiceId | null }[]): void {
    this.emails.set(chips.map(({ id }) => String(id)));
  }

  protected setRegions(ids: readonly ChoiceId[]): void {
    this.regions.set(this.asTexts(ids));
    this.pruneDealerships();
  }

  protected async send(): Promise<void> {
    if (!this.isValid() || this.isSending()) return;
    this.isSending.set(true);
    this.refusal.set(null);
    const outcome = await this.invite();
    if (outcome.kind === 'taken') {
      const responseText = outcome.reply;
      this.dialog.close({ emails: this.emails(), didSendInvites: true, responseText });
      return;
    }
    const text = failureText(outcome, 'userManagement.createUserModal.errors.notSent');
    this.refusal.set(Translatable.fromInput(text));
    this.isSending.set(false);
  }

  private invite(): Promise<Outcome<unknown>> {
    const dealers = chosenOrNull(this.data.dealerships, this.dealerships());
    const regions = chosenOrNull(this.data.regions, this.regions());
    const recipients = [this.emails(), dealers, regions, this.role() as UserRoles] as const;
    return this.source
      ? this.api.inviteClone(...recipients, this.includeSettings(), this.source.userId)
      : this.api.inviteGroup(...recipients);
  }

  /** With every region chosen, only dealerships without one have to be named. */
  private pruneDealerships(): void {
    const available = this.availableDealerships().map(({ id }) => id);
    const kept =
      this.data.regions.length && this.hasEveryRegion() ? this.withoutRegions : available;
    this.dealerships.update((ids) =>
      ids.filter((id) => available.includes(id) && kept.includes(id)),
    );
  }

  private isChosen(choices: readonly unknown[], chosen: readonly unknown[]): boolean {
    return !this.data.isGroupManager || !choices.length || chosen.length > 0;
  }
}

function chosenOrNull(choices: readonly unknown[], chosen: string[]): string[] | null {
  return choices.length && chosen.length ? chosen : null;
}
