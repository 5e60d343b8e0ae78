import { omit } from 'lodash-es';

/** Which fields of a record are being saved, and what the back end has of them until then. */
export class FieldsOnTheirWay<T extends object> {
  private readonly fields = new Map<string, { change: object; saved: unknown }>();

  begin(change: Partial<T>, record: Partial<T> | null): void {
    for (const field of Object.keys(change)) {
      const former = this.fields.get(field);
      const saved = former ? former.saved : record?.[field as keyof T];
      this.fields.set(field, { change, saved });
    }
  }

  /** Notes what the back end has of these fields, and answers the others. */
  besides(answer: Partial<T>): Partial<T> {
    for (const [field, entry] of this.fields) {
      if (field in answer) entry.saved = answer[field as keyof T];
    }
    return omit(answer, [...this.fields.keys()]) as Partial<T>;
  }

  /** Answers what the back end has, of the fields that no later change has taken over. */
  end(change: Partial<T>, isSaved: boolean): Partial<T> {
    const settled: Record<string, unknown> = {};
    for (const [field, value] of Object.entries(change)) {
      const entry = this.fields.get(field);
      if (!entry) continue;
      if (isSaved) entry.saved = value;
      if (entry.change !== change) continue;
      settled[field] = entry.saved;
      this.fields.delete(field);
    }
    return settled as Partial<T>;
  }

  /** What was to become of them, and what the back end has. */
  entered(): { before: object; now: object } {
    const fields = [...this.fields];
    return {
      before: Object.fromEntries(fields.map(([field, { saved }]) => [field, saved])),
      now: Object.fromEntries(
        fields.map(([field, { change }]) => [field, change[field as keyof typeof change]]),
      ),
    };
  }

  hasAnyOf(change: Partial<T>): boolean {
    return Object.keys(change).some((field) => this.fields.has(field));
  }

  clear(): void {
    this.fields.clear();
  }
}
