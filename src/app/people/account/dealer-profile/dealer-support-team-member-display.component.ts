/*
 * Renders one contact as name, translated title, phone and e-mail link, and renders nothing at all
 * while no member is given. The two computed values prepare the phone text and the link for the
 * template.
 */
import { Component, computed, input } from '@angular/core';
import type { DealerContact } from '@app/core/session/model/user';
import { TranslationComponent } from '@app/core/translation/translation.component';
import { phoneDisplay } from '@app/core/utils/texts';
import { mailtoUrl } from '@app/core/utils/urls';

/** Somebody who looks after the dealership. */
@Component({
  selector: 'dealer-support-team-member-display',
  imports: [TranslationComponent],
  template: `
    @if (member(); as person) {
      <strong>{{ person.name }}</strong>
      <translation [t]="title()" />
      <span>{{ phone() }}</span>
      @if (person.email) {
        <a [href]="emailLink()">{{ person.email }}</a>
      }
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

    strong {
      font-family: var(--font-medium);
      font-weight: normal;
    }

    translation {
      color: var(--color-dark-grey);
    }

    a {
      color: var(--color-blue);
      text-decoration: none;
    }
  `,
})
export class DealerSupportTeamMemberDisplayComponent {
  /**
   * Null and undefined both leave the component empty, so a parent can bind it before its data is
   * there.
   */
  readonly member = input<DealerContact | null>();
  readonly title = input<string | null>();

  protected readonly phone = computed(() => phoneDisplay(this.member()?.phone));
  /**
   * Computed lazily: the template reads it inside the check for an address, so no link is built
   * for a person without one.
   */
  protected readonly emailLink = computed(() => mailtoUrl(this.member()?.email));
}
