import { Directive, computed, effect, input, output, signal, untracked } from '@angular/core';
import { BaseComponent } from '@app/core/base/base-component';
import { Draft } from '@app/core/base/draft';
import type { UserProfile } from '@app/core/session/model/user';
import { deepClone, getByPath, mergeDefaults, setByPath } from '@app/core/utils/records';
import type { UserChange, UserManagementFullUser } from '@app/people/users/model/user-records';
import { asksWhileUnsaved } from '@app/ui/dialogs/unsaved-form';
import { GridActionId, GridActions } from '@app/ui/forms/base/actions';
import { UnsentFields } from '@app/ui/forms/base/unsent-fields';
import { flag } from '@app/ui/input-transforms';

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

  private readonly draft = new Draft<Value>({} as Value);
  protected readonly formValue = this.draft.value;
  protected readonly hasChanges = this.draft.hasChanges;
  /** Changes on their way to the profile: they count as saved until it says otherwise. */
  private readonly sent = signal<object | null>(null);
  protected readonly isSaving = computed(() => !!this.sent());

  private readonly saved = computed(() => {
    const user = this.user();
    return user && this.getFormValue(user.profile);
  });

  private readonly unsent = new UnsentFields(() => ({
    before: this.saved() ?? {},
    now: this.formValue(),
  }));

  constructor() {
    super();
    asksWhileUnsaved({
      isPending: () => this.hasChanges() || this.isSaving(),
      isSaving: () => this.isSaving(),
      forget: () => this.draft.discard(),
    });
    effect(() => {
      const saved = this.saved();
      const isLoading = this.isLoading();
      untracked(() => this.follow(saved, isLoading));
    });
  }

  /** Builds the form's record, which must share nothing with the profile. */
  protected abstract getFormValue(profile: UserProfile | null | undefined): Value;

  /** A switch that nobody has touched yet may be missing in the profile. */
  protected setValue(path: string | null | undefined, value: unknown): void {
    if (!path) return;
    const isUntouched = value === false && getByPath(this.saved(), path) == null;
    const form = deepClone(this.formValue());
    this.draft.set(setByPath(form, path, isUntouched ? undefined : value));
  }

  protected handleAction(actionId: string): void {
    if (actionId === GridActionId.Cancel) this.draft.discard();
    else if (actionId === GridActionId.Save) this.submitChanges();
  }

  protected submitChanges(): void {
    const user = this.user();
    if (!user || this.isSaving()) return;
    const profile = this.draft.changes();
    this.sent.set(profile);
    this.draft.open(this.formValue());
    this.onChangeToSave.emit({ id: user.id, profile });
  }

  /** What was saved is in the profile by now; what was refused is unsaved again. */
  private follow(saved: Value | null | undefined, isLoading: boolean): void {
    if (!saved || (isLoading && this.isSaving())) return;
    const unsaved = mergeDefaults(
      {},
      this.sent() ?? this.unsent.fitting(saved),
      this.draft.changes(),
    );
    this.sent.set(null);
    this.draft.open(saved);
    this.draft.set(mergeDefaults({} as Value, saved, unsaved));
  }
}
