/*
 * Renders a contact's name, formatted phone and, where there is an address, a mail link.
 */
import { Component, computed, input } from '@angular/core';
import type { DealerContact } from '@app/core/session/model/user';
import { phoneDisplay } from '@app/core/utils/texts';
import { mailtoUrl } from '@app/core/utils/urls';

/** Name, phone and e-mail of somebody at the company. */
@Component({
  selector: 'contact-lines',
  template: `
    <span>{{ contact().name }}</span>
    <span>{{ phone() }}</span>
    @if (contact().email) {
      <a [href]="emailLink()">{{ contact().email }}</a>
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      font-size: var(--text-normal);
      line-height: 18px;
      overflow-wrap: anywhere;
    }

    a {
      color: var(--color-blue);
      text-decoration: none;
    }
  `,
})
export class ContactLinesComponent {
  /**
   * Required, so the template and the computed values read it without a check for null.
   */
  readonly contact = input.required<DealerContact>();

  /**
   * Recomputed when the parent passes another contact object; changing a field of the same object
   * is not noticed.
   */
  protected readonly phone = computed(() => phoneDisplay(this.contact().phone));
  protected readonly emailLink = computed(() => mailtoUrl(this.contact().email));
}
