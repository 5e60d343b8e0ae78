import { Directive, computed, effect, input, output, signal, untracked } from '@angular/core';
import { BaseComponent } from '@app/core/base/base-component';
import type { UserProfile } from '@app/core/session/model/user';
import { changesSince } from '@app/core/utils/changes-since';
import { deepClone, mergeDefaults, setByPath } from '@app/core/utils/records';
import type { UserChange, UserManagementFullUser } from '@app/people/users/model/user-records';
import { asksWhileUnsaved } from '@app/ui/dialogs/unsaved-form';
import { GridActionId, GridActions } from '@app/ui/forms/base/actions';
import { flag } from '@app/ui/input-transforms';
import { isSameSetting } from './same-setting';

/**
 * Base of the forms that change several fields of a user's profile and save them together. The form
 * works on a copy; whoever shows it saves what it emits.
 */
@Directive()
export abstract class SettingsFormBase<Value extends object> extends BaseComponent {
  readonly user = input<UserManagementFullUser | null>();
  readonly isLoading = input(false, { transform: flag });

  readonly onChangeToSave = output<UserChange>();

  protected readonly actions = [GridActions.Cancel, GridActions.Save];

  protected readonly formValue = signal<Value | null>(null);
  /** What counts as unchanged: the profile's values, and after a save those on their way to it. */
  private readonly savedValue = signal<Value | null>(null);

  protected readonly hasChanges = computed(
    () => !!this.formValue() && !isSameSetting(this.formValue(), this.savedValue()),
  );

  constructor() {
    super();
    asksWhileUnsaved(this.hasChanges, () => this.cancelChanges());
    effect(() => {
      const user = this.user();
      const isLoading = this.isLoading();
      untracked(() => this.follow(user, isLoading));
    });
  }

  /** Builds the form's record, which must share nothing with the profile. */
  protected abstract getFormValue(profile: UserProfile | null | undefined): Value;

  protected resetFormValue(): void {
    const value = this.getFormValue(this.user()?.profile);
    this.savedValue.set(value);
    this.formValue.set(deepClone(value));
  }

  protected setValue(path: string | null | undefined, value: unknown): void {
    if (!path) return;
    this.formValue.update((form) => setByPath(deepClone(form ?? ({} as Value)), path, value));
  }

  protected cancelChanges(): void {
    this.formValue.set(deepClone(this.savedValue()));
  }

  protected handleAction(actionId: string): void {
    if (actionId === GridActionId.Cancel) this.cancelChanges();
    else if (actionId === GridActionId.Save) this.submitChanges();
  }

  protected submitChanges(): void {
    const user = this.user();
    const value = this.formValue();
    if (!user || !value) return;
    const profile = changesSince(this.savedValue(), value);
    this.savedValue.set(deepClone(value));
    this.onChangeToSave.emit({ id: user.id, profile });
  }

  private follow(user: UserManagementFullUser | null | undefined, isLoading: boolean): void {
    if (!user) return;
    // A save is on its way. When it has ended the user's record tells what came of it.
    if (isLoading && this.formValue()) return;
    const unsaved = changesSince(this.savedValue(), this.formValue() ?? {});
    this.resetFormValue();
    this.formValue.update((value) => value && mergeDefaults({} as Value, value, unsaved));
  }
}
