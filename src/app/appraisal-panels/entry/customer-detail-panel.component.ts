/*
 * Lists the customer's facts under headings, as plain text without inputs. What appears is decided
 * in customerFactsOf; the component only feeds it the store's appraisal and translates titles and
 * labels. The template tracks parts by title and facts by label, so both have to stay unique
 * within their list.
 */
import { Component, computed, inject } from '@angular/core';
import { AppraisalStore } from '@app/appraisal/store/appraisal.store';
import { TranslatePipe } from '@app/shell/translation/translate.pipe';
import { customerFactsOf } from './customer-facts';

/** Who offers the vehicle. */
@Component({
  selector: 'customer-detail-panel',
  imports: [TranslatePipe],
  template: `
    @for (part of parts(); track part.title) {
      <section>
        <h3>{{ part.title | translate }}</h3>
        <dl>
          @for (fact of part.facts; track fact.label) {
            <div>
              <dt>{{ fact.label | translate }}</dt>
              <dd>{{ fact.value }}</dd>
            </div>
          }
        </dl>
      </section>
    }
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--space-4);
      padding: var(--space-4);
    }

    h3 {
      margin-bottom: var(--space-2);
      font-family: var(--font-medium);
      font-size: 16px;
    }

    dl {
      display: grid;
      grid-template-columns: repeat(auto-fill, minmax(200px, 1fr));
      gap: var(--space-2) var(--space-4);
    }

    dt {
      color: var(--color-gray);
      font-size: var(--text-small);
    }

    dd {
      overflow-wrap: anywhere;
    }
  `,
})
export class CustomerDetailPanelComponent {
  private readonly appraisal = inject(AppraisalStore).selectSignal(({ appraisal }) => appraisal);
  /**
   * Recomputed when the store's appraisal changes. Without an appraisal the list is empty and the
   * component draws no section, so the template needs no check of its own.
   */
  protected readonly parts = computed(() => customerFactsOf(this.appraisal()));
}
