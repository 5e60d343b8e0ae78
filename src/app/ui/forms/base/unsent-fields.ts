import {
  DestroyRef,
  ElementRef,
  type Signal,
  type WritableSignal,
  computed,
  inject,
} from '@angular/core';
import { Draft } from '@app/core/base/draft';
import { SessionState } from '@app/core/state/session-state';
import { UnsentChanges } from '@app/core/state/unsent-changes';
import { UserScope } from '@app/core/state/user-scope';
import { isSameFieldValue } from '@app/core/utils/changes-since';
import { mapValues } from 'lodash-es';

type Values = Record<string, unknown>;
/** What the user had entered, by field, with what stood there before. */
type Fields = Record<string, { before: unknown; typed: unknown }>;

const page = (): string => location.pathname;

/** For pages whose form opens by a button: whether something waits for that form to come back. */
export const isFormUnsent = (name: string): boolean =>
  inject(UnsentChanges).has(`${name} ${page()}`);

interface Naming {
  /** By default the selector of the component. */
  name?: string;
  /** Tells one record from another where the address of the page doesn't, or not yet. */
  place?: () => string | undefined;
}

/**
 * What is entered into a form outlasts the end of the session: the same user finds it there at his next
 * login, in each field that still holds what it held then. Every form that a button saves has it, made
 * where `inject` works: `BaseFormComponent` and `FormDraft` by themselves, fields that are signals by
 *
 *     protected readonly isEntered = outlastsSession({ title: this.title });
 *
 * Never for passwords and keys of outside accounts: the browser would store them.
 */
export class UnsentFields {
  private readonly changes = inject(UnsentChanges);
  private readonly name: string;
  private readonly place: () => string | undefined;
  private waiting: Fields = {};
  private takenFrom: string | null = null;

  constructor(
    entered: () => { before: object; now: object } | null,
    { name, place = page }: Naming = {},
  ) {
    this.name = name ?? inject<ElementRef<HTMLElement>>(ElementRef).nativeElement.localName;
    this.place = place;
    const session = inject(SessionState);
    const keep = () => {
      this.takenFrom = null;
      // After a switch of the dealership the text would belong to the other one's record.
      if (!session.isLoggedIn()) this.keep(entered());
    };
    inject(DestroyRef).onDestroy(inject(UserScope).beforeEnd(keep));
  }

  /** The record as it was when the entries that wait for it were made. */
  begun<T extends object>(record: T): T {
    this.takeUp();
    return { ...record, ...mapValues(this.waiting, ({ before }) => before) };
  }

  /** Each field comes back once; the others wait for a record that they fit. */
  fitting<T extends object>(record: T): Partial<T> {
    this.takeUp();
    const fits = Object.entries(this.waiting).filter(
      ([field, { before }]) =>
        field in record && isSameFieldValue(before, (record as Values)[field]),
    );
    for (const [field] of fits) delete this.waiting[field];
    return Object.fromEntries(fits.map(([field, { typed }]) => [field, typed])) as Partial<T>;
  }

  private takeUp(): void {
    const { key } = this;
    if (this.takenFrom === key) return;
    this.waiting = this.changes.take<Fields>(key) ?? {};
    this.takenFrom = key;
  }

  private get key(): string {
    return `${this.name} ${this.place()}`;
  }

  /** Files and the like can't be kept over a reload, so they are left out. */
  private keep(entered: { before: object; now: object } | null): void {
    const before = (entered?.before ?? {}) as Values;
    const changed = Object.entries(entered?.now ?? {}).filter(
      ([field, typed]) => !isSameFieldValue(before[field], typed) && isPlainData(typed),
    );
    if (changed.length === 0) return;
    const fields: Fields = Object.fromEntries(
      changed.map(([field, typed]) => [field, { before: before[field] ?? null, typed }]),
    );
    // Only fields that still hold the same get their text back.
    this.changes.keep(this.key, fields, { outlastsColleagues: true });
  }
}

/** A draft whose entries come back with the record that they were made in. */
export class FormDraft<T extends object> extends Draft<T> {
  private readonly unsent: UnsentFields;

  constructor(opened: T, { units, ...naming }: Naming & { units?: string[][] } = {}) {
    super(opened, units);
    this.unsent = new UnsentFields(() => this.entered(), naming);
    this.open(opened);
  }

  override open(record: T): void {
    super.open(record);
    this.set(this.unsent.fitting(record));
  }

  /** Where the save asks before it replaces what others have written: entries come back over that, too. */
  openAsBegun(record: T): void {
    this.open(this.unsent.begun(record));
  }
}

interface HeldEntries<T> extends Naming {
  now: () => T;
  take: (typed: Partial<T>) => void;
  /** What the store begins with, where an earlier step may have changed it already. */
  start?: T;
}

/** For entries that a store holds, such as those of several steps, which share a name. */
export function storeOutlastsSession<T extends object>(entries: HeldEntries<T>): void {
  const { now, take, start = now(), ...naming } = entries;
  const unsent = new UnsentFields(() => ({ before: start, now: now() }), naming).fitting(now());
  if (Object.keys(unsent).length > 0) take(unsent);
}

/** By the field, which a store may hold longer than its form is open. */
const firstValues = new WeakMap<object, unknown>();

function firstValueOf<T>(field: WritableSignal<T>): T {
  if (!firstValues.has(field)) firstValues.set(field, field());
  return firstValues.get(field) as T;
}

/** Gives the fields back what was entered, and answers whether they hold something new. */
export function outlastsSession<T extends object>(
  fields: { [Field in keyof T]: WritableSignal<T[Field]> },
  naming: Naming = {},
): Signal<boolean> {
  const now = () => mapValues(fields, (field) => field()) as T;
  const start = mapValues(fields, firstValueOf) as T;
  const take = (typed: Partial<T>) => {
    for (const field of Object.keys(typed) as (keyof T)[]) fields[field].set(typed[field]!);
  };
  storeOutlastsSession({ start, now, take, ...naming });
  return computed(() => !isSameFieldValue(start, now()));
}

function isPlainData(value: unknown): boolean {
  return isSameFieldValue(JSON.parse(JSON.stringify(value ?? null)), value);
}
