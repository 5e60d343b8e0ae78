import { signal } from '@angular/core';
import { DisplayError, DisplayErrors, processException } from '@app/core/session/http/errors';
import { ProfileResult, isProfileError } from '@app/core/session/vexa/profile-changes';

/** A form that is sent to a back end: whether it is on its way, and what was refused. */
export class Submission {
  readonly submitting = signal(false);
  readonly errors = signal<DisplayErrors | null>(null);

  /** `tail`: milliseconds for which the form stays busy after the end. */
  constructor(private readonly tail = 0) {}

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

  /** The messages about one field, such as "user.email". */
  of(field: string): unknown {
    return field
      .split('.')
      .reduce<unknown>(
        (errors, name) => (errors as Record<string, unknown>)?.[name],
        this.errors(),
      );
  }

  /** The messages that none of the given fields shows. */
  except(fields: readonly string[]): DisplayErrors | null {
    const errors = this.errors();
    const shown = fields.flatMap((field) => this.of(field) ?? []);
    const others = errors?.filter((message) => !shown.includes(message));
    return others?.length ? (others as DisplayErrors) : null;
  }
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
