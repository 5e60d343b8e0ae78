/*
 * Draws one person as a line of text with round mail and phone links below it. The contact input
 * feeds three computed values, and the template leaves out a link whose value is falsy, so a
 * person without a phone number keeps the text and loses that button.
 */
import { Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { TranslationService } from '@app/core/translation/translation.service';
import { mailtoUrl } from '@app/core/utils/urls';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';

export interface AppraisalContact {
  name: string | null;
  /**
   * A key that goes through the translation service, not a text to show as it is.
   */
  label: string;
  phone: string | null;
  email: string | null;
}

/** A person of an appraisal, and how to reach them. */
@Component({
  selector: 'appraisal-contact',
  imports: [BrontIconComponent, TranslatePipe],
  template: `
    <div class="text">{{ text() }}</div>
    <div class="links">
      @if (emailLink(); as link) {
        <a target="_blank" rel="noopener" [href]="link" [attr.aria-label]="'email' | translate">
          <bront-icon name="mail" [fontSizePx]="18" />
        </a>
      }
      @if (phoneLink(); as link) {
        <a target="_blank" rel="noopener" [href]="link" [attr.aria-label]="'phone' | translate">
          <bront-icon name="phone" [fontSizePx]="18" />
        </a>
      }
    </div>
  `,
  styles: `
    :host {
      display: block;
      min-width: 0;
    }

    .text {
      overflow: hidden;
      text-overflow: ellipsis;
      white-space: nowrap;
    }

    .links {
      display: flex;
      gap: var(--space-2);
      padding-top: var(--space-1);
    }

    a {
      display: grid;
      place-items: center;
      width: 36px;
      height: 36px;
      border-radius: 50%;
      background: var(--color-blue);
      color: var(--color-white);
    }
  `,
})
export class AppraisalContactComponent {
  readonly contact = input<AppraisalContact | null>();

  private readonly translation = inject(TranslationService);

  /**
   * An empty name counts as missing because of the ||, and the text for notAssigned takes its
   * place. Without a contact there is no text at all.
   */
  protected readonly text = computed(() => {
    const contact = this.contact();
    if (!contact) return '';
    const name = contact.name || this.translation.translate('notAssigned');
    return `${this.translation.label(contact.label)} ${name}`;
  });
  protected readonly emailLink = computed(() => mailtoUrl(this.contact()?.email));
  /**
   * Null instead of a bare "tel:" is what makes the template drop the link.
   */
  protected readonly phoneLink = computed(() => {
    const phone = this.contact()?.phone;
    return phone ? `tel:${phone}` : null;
  });
}
