/*
 * Exercises the base form through a small subclass inside a host that binds a record and collects
 * what the form emits. open() creates the pair and waits until the first state has arrived;
 * follow() hands in another record and waits again. In between, the tests type through setField
 * and compare the form's state or the host's lists. The waiting matters: a new record reaches the
 * form through an effect, and the first state is told in a microtask.
 */
import { Component, signal, viewChild } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FormGroup, Validators } from '@angular/forms';
import { ChangeSender } from '@app/core/session/http/change-sender';
import { UserScope } from '@app/core/state/user-scope';
import { throwError } from 'rxjs';
import { BaseFormComponent } from './base-form.component';
import { FormState } from './form-state';

/**
 * The last two fields have no control: _data comes with the record, and _preview is added on
 * publishing.
 */
interface Contact {
  name: string | null;
  phone: string | number | null;
  groups: number[] | null;
  dealer: { city: string | null };
  _data?: object;
  _preview?: string;
}

/**
 * The second type argument is needed because `dealer` is a nested group, while the default group
 * type expects one control per field.
 */
@Component({ selector: 'contact-form', template: '' })
class ContactFormComponent extends BaseFormComponent<Contact, FormGroup> {
  protected override buildForm(value: Partial<Contact>): FormGroup {
    // The phone control holds digits only, so '419-555' becomes '419555'. Changes are measured
    // from this built value, not from the record's spelling.
    return this.fb.group({
      name: this.field(value.name, Validators.required),
      phone: this.field(String(value.phone ?? '').replace(/\D/g, '')),
      groups: this.field(value.groups),
      dealer: this.fb.group({ city: this.field(value.dealer?.city) }),
    });
  }

  /**
   * _preview gets past the base's filter because it is neither a control nor equal to a value in
   * the record.
   */
  override emitValueChange(value: Partial<Contact> | null): void {
    super.emitValueChange({ ...value, _preview: String(value?.name) });
  }
}

const ANN: Contact = {
  name: 'Ann',
  phone: '419-555',
  groups: [2],
  dealer: { city: 'Toledo' },
  _data: { secret: 1 },
};

/** A parent as all are: it binds a record and keeps the last state in a plain field. */
@Component({
  imports: [ContactFormComponent],
  template: `
    <contact-form
      [initialFormValue]="record()"
      [disabled]="disabled"
      (onChange)="states.push($event)"
      (hasChangesUpdated)="flags.push($event)"
      (onSubmit)="submitted.push($event)"
    />
    {{ states.length }}
  `,
})
class HostComponent {
  /**
   * A copy, so that tests don't share one record object through the host.
   */
  readonly record = signal<Contact | null>(structuredClone(ANN));
  readonly form = viewChild.required(ContactFormComponent);
  readonly states: FormState<Contact>[] = [];
  readonly flags: boolean[] = [];
  readonly submitted: Contact[] = [];
  disabled = false;
}

async function open(disabled = false) {
  const fixture = TestBed.createComponent(HostComponent);
  const host = fixture.componentInstance;
  // Set before the first wait, since the form reads `disabled` when it builds its controls.
  host.disabled = disabled;
  await fixture.whenStable();
  const form = host.form();
  const follow = async (record: Contact | null) => {
    host.record.set(record);
    await fixture.whenStable();
  };
  // The controls as they were at the start, for checking later that the form still uses the same
  // ones.
  return { host, form, follow, controls: form.formGroup?.controls ?? {} };
}

describe('BaseFormComponent', () => {
  it('publishes its first state once, with what the form holds and nothing else of the record', async () => {
    const { host } = await open();
    expect(host.states).toHaveLength(1);
    // No changes, although the phone has lost its dash: the form is compared with its own built
    // value.
    expect(host.states[0]).toMatchObject({ isValid: true, hasChanges: false, status: 'VALID' });
    expect(host.states[0]?.formValue).toEqual({
      name: 'Ann',
      phone: '419555',
      groups: [2],
      dealer: { city: 'Toledo' },
      _preview: 'Ann',
    });
  });

  it('tells when it starts and stops differing from the record', async () => {
    // Traced: the first state gives false, 'Anna' true, 'Annabel' nothing new, 'Ann' false. The
    // number 419555 counts as equal to '419555', so it adds nothing; 'Akron' gives true and the
    // reset false.
    const { host, form } = await open();
    form.setField('name', 'Anna');
    form.setField('name', 'Annabel');
    form.setField('name', 'Ann');
    form.setField('phone', 419555);
    form.setField('dealer.city', 'Akron');
    form.resetFormToInitialValue();
    expect(host.flags).toEqual([false, true, false, true, false]);
    expect(form.formState?.lastFieldChanged).toBeNull();
  });

  it('emits on submit only when valid, locked fields included', async () => {
    const { host, form } = await open();
    form.setField('name', '');
    form.handleSubmit();
    expect([form.submitAttempted, host.submitted]).toEqual([true, []]);
    expect(form.formState?.controlsValidityMap).toMatchObject({
      name: false,
      dealer: { city: true },
    });

    // A disabled control drops out of the group's `value` but stays in getRawValue(), from which
    // the submitted value is built.
    form.setControlDisabled('groups', true);
    form.setField('name', 'Bea');
    // 'save' is one of the submitting ids, so this ends in handleSubmit().
    form.handleAction('save');
    expect(host.submitted).toMatchObject([{ name: 'Bea', groups: [2] }]);
  });

  it('keeps what is typed when its record comes again, or comes back changed', async () => {
    const { form, follow, controls } = await open();
    form.setField('name', 'Anna');
    // An equal copy is filtered out by the deep comparison, so the form doesn't follow it at all.
    await follow(structuredClone(ANN));
    expect(form.formState?.formValue?.name).toBe('Anna');

    // Nothing was sent, so the typed name stays while the untouched fields take the new values.
    await follow({ ...ANN, phone: '330', dealer: { city: 'Akron' } });
    expect(form.formState).toMatchObject({
      hasChanges: true,
      formValue: { name: 'Anna', phone: '330', dealer: { city: 'Akron' } },
    });
    // Sections of the form hold on to the controls.
    expect(form.formGroup?.controls['name']).toBe(controls['name']);

    // The measure moves with the record: 'Anna' still differs from 'Hannah', and stops being a
    // change once the record says 'Anna' too.
    await follow({ ...ANN, name: 'Hannah', phone: '330', dealer: { city: 'Akron' } });
    expect(form.formState).toMatchObject({ hasChanges: true, formValue: { name: 'Anna' } });
    await follow({ ...ANN, name: 'Anna', phone: '330', dealer: { city: 'Akron' } });
    expect(form.formState?.hasChanges).toBe(false);
  });

  it('keeps what was typed since the value was sent, as a change, and nothing older', async () => {
    const { form, follow } = await open();
    form.setField('name', 'Anna');
    form.setField('phone', '(330) 555');
    form.handleSubmit();
    // What was sent holds 'Anna', so 'Annabel' counts as typed later and stays. The phone still
    // equals what was sent, so it gives way to the answer '330555'.
    form.setField('name', 'Annabel');
    await follow({ ...ANN, name: 'Anna', phone: '330555' });
    expect(form.formState).toMatchObject({
      hasChanges: true,
      formValue: { name: 'Annabel', phone: '330555' },
    });
    // What a colleague has made of the field comes with a later answer.
    await follow({ ...ANN, name: 'Hannah', phone: '330556' });
    // The phone matched the previous record, so it is no change and takes '330556'. The name is
    // now measured from 'Hannah'.
    expect(form.formState?.formValue).toMatchObject({ name: 'Annabel', phone: '330556' });
    form.setField('name', 'Hannah');
    expect(form.formState?.hasChanges).toBe(false);
  });

  it('keeps what a failed save has sent, whatever a colleague makes of the field', async () => {
    const { form, follow } = await open();
    form.setField('name', 'Anna');
    form.handleSubmit();
    // The failure makes the form forget what it sent. Otherwise 'Anna' would count as sent, and
    // 'Hannah' would replace it as the answer.
    await TestBed.inject(ChangeSender).send({ send: () => throwError(() => ({ status: 422 })) });
    await follow({ ...ANN, name: 'Hannah' });
    expect(form.formState).toMatchObject({ hasChanges: true, formValue: { name: 'Anna' } });
  });

  it('gives back what was typed when the session ended, once the same record is there', async () => {
    const scope = TestBed.inject(UserScope);
    const user = { userId: 1, profileId: 1, dealerId: 1 };
    scope.begin(user);
    const { form } = await open();
    form.setField('name', 'Anna');
    form.setField('dealer.city', 'Akron');
    // The session ends while the form is open with two changed fields; those are the entries
    // expected back.
    scope.end();
    scope.begin(user);

    // The same user, path and record as before, so the entries fit. The phone was not typed and
    // comes from the record.
    const later = await open();
    expect(later.form.formState).toMatchObject({
      hasChanges: true,
      formValue: { name: 'Anna', phone: '419555', dealer: { city: 'Akron' } },
    });
    // Entries are handed back once; the next form starts from its record.
    expect((await open()).form.hasChanges, 'a second time').toBe(false);
  });

  it('measures a rebuilt form by the record it began with', async () => {
    const { host, form } = await open();
    const before = host.states.length;
    form.rebuildForm({ ...ANN, name: null });
    // One state for the whole rebuild, not one per control, and measured from the first record.
    expect(host.states.slice(before)).toMatchObject([{ hasChanges: true, isValid: false }]);
    form.rebuildForm(ANN);
    expect(form.hasChanges).toBe(false);
  });

  it('locks its fields from the start when disabled', async () => {
    // A disabled group is not valid in Angular, so submitting emits nothing, while the raw value
    // still shows the name.
    const { host, form } = await open(true);
    expect(form.formGroup?.disabled).toBe(true);
    expect(host.states.at(-1)?.formValue?.name).toBe('Ann');
    form.handleSubmit();
    expect(host.submitted).toEqual([]);
  });

  it('leaves the newest state in place when a subclass changes the form in answer to a state', async () => {
    const { host, form } = await open();
    // The hook is protected, hence the cast. Its setField publishes a newer state from within the
    // older one, which is then dropped. The nested call sets the same city again, yields an equal
    // state and so ends the recursion.
    vi.spyOn(
      form as unknown as { onFormStateChange(): void },
      'onFormStateChange',
    ).mockImplementation(() => form.setField('dealer.city', form.formState?.formValue?.name));
    form.setField('name', 'Bea');
    expect(host.states.at(-1)?.formValue).toMatchObject({ name: 'Bea', dealer: { city: 'Bea' } });
    const latest: unknown[] = [];
    // The stream replays its last state at once on subscribing, so the list holds exactly one
    // entry, the one the host heard last.
    form.formState$.subscribe((state) => latest.push(state));
    expect(latest).toEqual([host.states.at(-1)]);
  });
});
