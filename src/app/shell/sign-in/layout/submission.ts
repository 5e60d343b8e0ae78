import { DestroyRef, Injectable, type Signal, computed, inject, signal } from '@angular/core';
import { DisplayError, DisplayErrors, processException } from '@app/core/session/http/errors';
import { ProfileResult, isProfileError } from '@app/core/session/vexa/profile-changes';
import { isRecord } from '@app/core/utils/records';

/**
 * A form that is sent to a back end: whether it is on its way, and what was refused. A page that
 * provides it lets each of its fields show the messages about it.
 */
@Injectable()
export class Submission {
  readonly submitting = signal(false);
  readonly errors = signal<DisplayErrors | null>(null);

  /** Milliseconds for which the form stays busy after the end. */
  tail = 0;

  private readonly fields = new Set<Signal<string>>();

  /** Answers whether the work succeeded. While it runs, a second press does nothing. */
  async run(
    work: () => Promise<unknown>,
    describe: (error: unknown) => DisplayErrors | DisplayError[] = processException,
  ): Promise<boolean> {
    if (this.submitting()) return false;
    this.errors.set(null);
    this.submitting.set(true);
    try {
      await work();
      return true;
    } catch (error) {
      this.errors.set(describe(error) as DisplayErrors);
      revealRefusal();
      return false;
    } finally {
      if (this.tail) setTimeout(() => this.submitting.set(false), this.tail);
      else this.submitting.set(false);
    }
  }

  /** The messages about a field, wherever the back end keeps it; null without any. */
  of(field: string): unknown[] | null {
    const messages = messagesAbout(field, this.errors());
    return messages.length ? messages : null;
  }

  /** The messages that none of these fields shows; else none of those that are drawn. */
  except(fields?: readonly string[]): DisplayErrors | null {
    const errors = this.errors();
    if (!errors) return null;
    const names = fields ?? [...this.fields].map((field) => field());
    const shown = names.flatMap((name) => this.of(name) ?? []);
    const others = errors.filter((message) => !shown.includes(message));
    return others.length ? (others as DisplayErrors) : null;
  }

  /** For a field that is being drawn: the messages that it shows from now on. */
  messagesOf(field: Signal<string>): Signal<unknown[] | null> {
    this.fields.add(field);
    inject(DestroyRef).onDestroy(() => this.fields.delete(field));
    return computed(() => this.of(field()));
  }
}

/** A dealership's name can stand as `dealer_name`, or as the `name` of `dealer`. */
function messagesAbout(field: string, errors: object | null, parent = ''): unknown[] {
  return Object.entries(errors ?? {}).flatMap(([name, value]) => {
    if (field === name || field === `${parent}_${name}`) return value;
    return isRecord(value) ? messagesAbout(field, value, name) : [];
  });
}

/** A refused save of the profile resolves like a good one; here it counts as the failure it is. */
export async function saved(save: Promise<ProfileResult>): Promise<void> {
  const result = await save;
  if (isProfileError(result)) throw result.error;
}

/** The button of a long form stands far below the field that was refused. */
function revealRefusal(): void {
  setTimeout(() => {
    document.querySelector('form-field-error:not(:empty)')?.scrollIntoView({ block: 'nearest' });
  });
}
