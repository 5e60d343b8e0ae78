/*
 * Shows a paragraph for each entry of `errors`, followed by `message` if the given field isn't
 * valid when the list is built. Messages may be strings or objects with a `text` and a `title`;
 * `asList` and `toLine` bring them to one shape for the template.
 */
import { Component, computed, input } from '@angular/core';
import type { AbstractControl } from '@angular/forms';
import { TranslationComponent } from '@app/core/translation/translation.component';

interface Line {
  text: string;
  title: string | null;
}

/** The plain list of messages that the login and account pages show. */
@Component({
  selector: 'form-field-error',
  imports: [TranslationComponent],
  template: `
    @for (line of lines(); track $index) {
      <p [attr.title]="line.title">
        @if (translate()) {
          <translation [t]="line.text" />
        } @else {
          {{ line.text }}
        }
      </p>
    }
  `,
  styles: `
    :host {
      display: block;
      color: var(--color-red);
      scroll-margin: 120px;
    }

    /* Without a message it takes no gap, but readers go on listening to it. */
    :host:empty {
      position: absolute;
    }

    p {
      margin: 0;
    }
    p + p {
      margin-top: 4px;
    }
  `,
  host: { role: 'alert' },
})
export class FormFieldErrorComponent {
  /** A list, or one message. A record of messages by field shows nothing here. */
  readonly errors = input<unknown>();
  readonly field = input<Pick<AbstractControl, 'valid'> | null>();
  readonly message = input<unknown>();
  readonly translate = input(true);

  protected readonly lines = computed(() => {
    const field = this.field();
    // A pending or disabled field isn't `valid` either, so it adds the message too.
    const messages = [...asList(this.errors()), ...(field && !field.valid ? [this.message()] : [])];
    return messages.map(toLine);
  });
}

function asList(errors: unknown): unknown[] {
  // An array is taken as it is, whereas a single value counts only if it has text: null and `''`
  // give no lines.
  if (Array.isArray(errors)) return errors;
  return textOf(errors) ? [errors] : [];
}

function toLine(message: unknown): Line {
  const { title } = (message ?? {}) as { title?: unknown };
  const text = textOf(message);
  // The title falls back to the text, so `'a'` gets the title `'a'`. Without either it is null,
  // which leaves the attribute out.
  return { text, title: typeof title === 'string' && title ? title : text || null };
}

function textOf(message: unknown): string {
  if (typeof message === 'string') return message;
  const { text } = (message ?? {}) as { text?: unknown };
  return typeof text === 'string' ? text : '';
}
