import { Directive, OnInit, computed, inject, input, output } from '@angular/core';
import { toObservable } from '@angular/core/rxjs-interop';
import { AbstractControl, FormBuilder, FormControl, FormGroup, ValidatorFn } from '@angular/forms';
import { BaseComponent } from '@app/core/base/base-component';
import { ChangeSender } from '@app/core/session/http/change-sender';
import { isSameFieldValue } from '@app/core/utils/changes-since';
import { deepClone, getByPath, isEqualDeep, omitKeys } from '@app/core/utils/records';
import { flag, flagOr } from '@app/ui/input-transforms';
import { mapValues, pickBy } from 'lodash-es';
import { Observable, ReplaySubject, merge, skip } from 'rxjs';
import { GridAction, GridActionId, GridActions } from './actions';
import { FormState } from './form-state';
import { FormUtils } from './form-utils';
import { moveInto } from './form-value';
import { UnsentFields } from './unsent-fields';

/** The group of a form in which each field of the record is one control. */
export type FlatFormGroup<Value extends object> = FormGroup<{
  [Field in keyof Value]: FormControl<Value[Field]>;
}>;

/**
 * Base of the forms that edit a record. A subclass says in `buildForm` which controls there are;
 * its template shows their values and reports through `setTouched` and `setField`. The form
 * publishes a `FormState` after every change and follows a new `initialFormValue`, except in fields
 * that the user has changed. For another record the parent makes a new form.
 */
@Directive()
export abstract class BaseFormComponent<
  Value extends object = Record<string, unknown>,
  Group extends FormGroup = FlatFormGroup<Value>,
>
  extends BaseComponent
  implements OnInit
{
  readonly initialFormValue = input<Partial<Value> | null>();
  /** Read when the form is built; later locks go through `setControlDisabled`. */
  readonly disabled = input(false, { transform: flag });
  readonly hasCancelButton = input(true, { transform: flagOr(true) });

  readonly onChange = output<FormState<Value>>();
  readonly onValueChange = output<Value>();
  readonly onStatusChange = output<string>();
  readonly onSubmit = output<Value>();
  readonly onCancel = output();
  /** With the first state, and whenever the form starts or stops differing from its record. */
  readonly hasChangesUpdated = output<boolean>();

  formGroup: Group | null = null;
  formState: FormState<Value> | null = null;
  submitAttempted = false;
  availableActions: GridAction[] = [];
  disabledActions: Partial<Record<string, boolean>> = {};

  protected readonly fb = inject(FormBuilder);
  protected ignoredPropertiesToDetermineHasChanges: string[] = [];

  private readonly publishedStates = new ReplaySubject<FormState<Value>>(1);
  readonly formState$: Observable<FormState<Value>> = this.publishedStates.asObservable();

  /** The record as the form's fields hold it, and what went to the back end last and didn't fail. */
  private builtValue: unknown = null;
  private sentValue: unknown = null;
  private lastFieldChanged: string | null = null;
  private toldState: FormState<Value> | null = null;
  private isBeingChecked = false;

  private readonly unsent = new UnsentFields(
    () => this.formGroup && { before: this.startingValue, now: this.formGroup.getRawValue() },
    { place: () => this.place },
  );

  constructor() {
    super();
    // The parent often passes an equal copy, made because this very form reported a change.
    const record = computed(() => this.initialFormValue() ?? null, { equal: isEqualDeep });
    this.takeUntilDestroyed(toObservable(record))
      .pipe(skip(1))
      .subscribe((value) => this.duringCheck(() => this.follow(value)));
    // The next record is no answer to it, so it may not replace what was sent.
    this.takeUntilDestroyed(inject(ChangeSender).failed$).subscribe(() => (this.sentValue = null));
  }

  get hasChanges(): boolean {
    return !!this.formState?.hasChanges;
  }

  /** Whose entries come back at the next login. A form whose page has several records names its own. */
  protected get place(): string {
    return location.pathname;
  }

  /** What the form held when it was built from its record. */
  protected get startingValue(): Value {
    return this.builtValue as Value;
  }

  ngOnInit(): void {
    this.formGroup = this.buildForm(deepClone(this.initialFormValue() ?? {}));
    this.afterFormBuilt();
    this.returnUnsent();
    this.duringCheck(() => this.subscribeToFormChanges());
  }

  /**
   * Makes the controls for a value, those of a `disabled` form disabled, with their validators. It
   * runs again for a new value; the form then takes over what was built and keeps its controls.
   */
  protected abstract buildForm(value: Partial<Value>): Group;

  /** A control for `buildForm`, disabled with the form. */
  protected field<T>(
    value: T | null | undefined,
    ...validators: ValidatorFn[]
  ): FormControl<T | null> {
    const disabled = this.disabled();
    return new FormControl<T | null>({ value: value ?? null, disabled }, validators);
  }

  /** Called after the values of a rebuilt form are in, before its state is published. */
  protected resetCustomValidatorsByFormValue(_value: Value): void {}

  protected onFormStateChange(_state: FormState<Value>): void {}

  protected isValidToSubmit(): boolean {
    return !!this.formGroup?.valid;
  }

  /** "Save" has its place from the start: what appears under the pointer gets pressed. */
  protected calculateAvailableActions(_state: FormState<Value>): GridAction[] {
    return [GridActions.Cancel, GridActions.Save];
  }

  protected didChange(formValue: Value): boolean {
    const ignored = this.ignoredPropertiesToDetermineHasChanges as never[];
    return !isSameFieldValue(omitKeys(formValue, ignored), omitKeys(this.startingValue, ignored));
  }

  protected getAdjustedFormValue(formValue: Value): Value {
    return formValue;
  }

  protected afterFormBuilt(): void {
    this.builtValue = deepClone(this.formGroup?.getRawValue());
  }

  protected subscribeToFormChanges(): void {
    const group = this.formGroup;
    if (!group) return;
    this.takeUntilDestroyed(merge(group.valueChanges, group.statusChanges)).subscribe(() =>
      this.publish(),
    );
    this.publish();
  }

  /** A subclass may add to the value before it goes on; of the record only fields are published. */
  emitValueChange(formValue: Partial<Value> | null): void {
    const group = this.formGroup;
    if (!group) return;
    const fields = group.getRawValue() as Value;
    const record = this.initialFormValue() as Record<string, unknown> | null | undefined;
    const additions = Object.entries(formValue ?? {}).filter(
      ([key, value]) => !(key in group.controls) && value !== record?.[key],
    );
    const value = { ...fields, ...Object.fromEntries(additions) };
    const isFieldValid = this.lastFieldChanged && group.get(this.lastFieldChanged)?.valid;

    const state: FormState<Value> = {
      formValue: this.getAdjustedFormValue(value),
      isValid: group.valid,
      hasChanges: this.didChange(fields),
      controlsValidityMap: FormUtils.createValidityMap(group.controls),
      errorsByControl: FormUtils.createErrorsMap(group.controls),
      errorDisplaysByControl: FormUtils.createControlsErrorDisplaysDict(group.controls),
      lastFieldChanged: this.lastFieldChanged,
      lastFieldChangedValid: this.lastFieldChanged ? !!isFieldValid : null,
      status: group.status,
      groupErrors: group.errors,
    };
    if (isEqualDeep(state, this.formState)) return;
    this.formState = state;
    this.availableActions = this.calculateAvailableActions(state);
    this.disabledActions = { [GridActionId.Save]: !state.hasChanges || !state.isValid };
    this.onFormStateChange(state);
    // The hook may have changed the form, and a newer state has gone out meanwhile.
    if (this.formState !== state) return;
    this.publishedStates.next(state);
    this.redraw();
    if (!this.isBeingChecked) this.tellState();
  }

  setField(key: string, value: unknown, _options?: object): void {
    const control = this.formGroup?.get(key);
    if (!control) return;
    this.lastFieldChanged = key;
    control.setValue(value);
  }

  setTouched(control: AbstractControl | null | undefined): void {
    control?.markAsTouched();
    this.redraw();
  }

  handleBlur(): void {
    this.redraw();
  }

  patchForm(partial: Partial<Value>): void {
    this.formGroup?.patchValue(partial as object);
  }

  setControlDisabled(key: string, isDisabled: boolean): void {
    const control = this.formGroup?.get(key);
    if (isDisabled) control?.disable();
    else control?.enable();
  }

  handleSubmit(): void {
    this.submitAttempted = true;
    this.formGroup?.markAllAsTouched();
    this.redraw();
    const value = this.formState?.formValue;
    if (!value || !this.isValidToSubmit()) return;
    this.noteSent();
    this.onSubmit.emit(value);
  }

  handleCancel(): void {
    this.onCancel.emit();
  }

  handleAction(actionId: string): void {
    if (actionId === GridActionId.Cancel) this.handleCancel();
    else if (submittingActions.includes(actionId)) this.handleSubmit();
  }

  resetFormToInitialValue(): void {
    this.startAfresh();
    this.formGroup?.reset(deepClone(this.startingValue) as object);
  }

  /** To be called when the form's value goes to the back end: later edits outlast the answer. */
  noteSent(): void {
    this.sentValue = deepClone(this.formGroup?.getRawValue());
  }

  /** For a value of another origin: what counts as a change is still measured from the record. */
  rebuildForm(formValue: Partial<Value> | null): void {
    this.takeOver(this.buildForm(deepClone(formValue ?? {})), () => false);
  }

  logForm(): void {
    this.debugLog('form', this.formGroup, this.formState);
  }

  private publish(): void {
    this.emitValueChange(this.formGroup?.getRawValue() as Value);
  }

  /** What the user has changed stays. What was sent gives way to the answer. */
  private follow(record: Partial<Value> | null): void {
    const fresh = this.buildForm(deepClone(record ?? {}));
    const [before, after] = [this.builtValue, deepClone<unknown>(fresh.getRawValue())];
    this.builtValue = after;
    this.takeOver(fresh, ({ value }, path) => {
      const was = getByPath(before, path);
      const isChanged = !isSameFieldValue(was, value);
      const isSent = !!this.sentValue && isSameFieldValue(getByPath(this.sentValue, path), value);
      return isChanged && (!isSent || isSameFieldValue(was, getByPath(after, path)));
    });
    this.returnUnsent();
  }

  private returnUnsent(): void {
    const controls = pickBy(this.formGroup?.controls, ({ enabled }) => enabled);
    const typed = this.unsent.fitting(mapValues(controls, (control) => control.getRawValue()));
    for (const [field, value] of Object.entries(typed)) controls[field]?.patchValue(value);
  }

  private takeOver(fresh: Group, keep: Parameters<typeof moveInto>[2]): void {
    const group = this.formGroup;
    if (!group) return;
    this.startAfresh();
    moveInto(group, fresh, keep);
    this.resetCustomValidatorsByFormValue(group.getRawValue() as Value);
    this.publish();
  }

  private startAfresh(): void {
    this.submitAttempted = false;
    this.lastFieldChanged = null;
  }

  /** The parent is being drawn: it hears of the form's state right after that. */
  protected duringCheck(action: () => void): void {
    this.isBeingChecked = true;
    action();
    this.isBeingChecked = false;
    if (this.formState !== this.toldState) queueMicrotask(() => this.tellState());
  }

  private tellState(): void {
    const { formState: state, toldState: former } = this;
    if (!state?.formValue || state === former || this.destroyed$.closed) return;
    this.toldState = state;
    this.onChange.emit(state);
    this.onValueChange.emit(state.formValue);
    if (state.status && state.status !== former?.status) this.onStatusChange.emit(state.status);
    if (state.hasChanges !== former?.hasChanges) this.hasChangesUpdated.emit(state.hasChanges);
  }
}

const submittingActions: string[] = [GridActionId.Save, GridActionId.Update, 'submit'];
