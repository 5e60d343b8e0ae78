import { type Signal, type WritableSignal, computed, signal } from '@angular/core';
import { changesSince } from '@app/core/utils/changes-since';
import { mergeDefaults } from '@app/core/utils/records';

/**
 * A record in a form: as it was opened, and as the user has it by now. What he has changed is what a
 * save sends, and what counts as not saved; a newer record comes in beneath it.
 */
export class Draft<T extends object> {
  /** What differs from the record that was opened: what a save sends. */
  readonly changes: Signal<Partial<T>>;
  readonly hasChanges: Signal<boolean>;
  readonly value: Signal<T>;

  private readonly opened: WritableSignal<T>;
  private readonly now: WritableSignal<T>;

  /** `units` names fields that say something only together. */
  constructor(
    opened: T,
    private readonly units: readonly (readonly string[])[] = [],
  ) {
    this.opened = signal(opened);
    this.now = signal(opened);
    this.value = this.now.asReadonly();
    this.changes = computed(() => changesSince(this.opened(), this.now(), units));
    this.hasChanges = computed(() => Object.keys(this.changes()).length > 0);
  }

  /** Begins anew with this record. */
  open(record: T): void {
    this.opened.set(record);
    this.now.set(record);
  }

  set(fields: Partial<T>): void {
    this.now.update((now) => ({ ...now, ...fields }));
  }

  /** What the record held, and what the user has made of it. */
  entered(): { before: T; now: T } {
    return { before: this.opened(), now: this.now() };
  }

  discard(): void {
    this.now.set(this.opened());
  }

  /** Takes in the record as somebody else has left it. What the user has changed stays. */
  follow(record: T): void {
    this.layOver(record, this.changes());
  }

  /** Takes in the answer to a save of `sent`, the draft's value then. What was entered since stays. */
  saved(sent: T, answer: T): void {
    this.layOver(answer, changesSince(sent, this.now(), this.units));
  }

  private layOver(record: T, changes: Partial<T>): void {
    this.opened.set(record);
    this.now.set(mergeDefaults({} as T, record, changes));
  }
}
