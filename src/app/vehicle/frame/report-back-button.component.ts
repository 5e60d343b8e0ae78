/*
 * Draws a button with a chevron and a text, and decides only on the click where it leads. An
 * address in the query parameters comes first, then the detail page of the appraisal in the store.
 * On narrow screens the text is hidden from sight but stays in the document.
 */
import { Component, inject, input } from '@angular/core';
import { NavService } from '@app/core/navigation/nav.service';
import { TranslationComponent } from '@app/core/translation/translation.component';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { UiText } from '@app/ui/ui-text';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';

/** Leads from a report back to where the user came from, else to the open appraisal. */
@Component({
  selector: 'report-back-button',
  imports: [BrontIconComponent, TranslationComponent],
  template: `
    <button type="button" class="link" (click)="navigate()">
      <bront-icon class="back-button" name="chevron_left" [fontSizePx]="36" />
      <translation class="back-text" [t]="text()" />
    </button>
  `,
  styles: `
    :host {
      display: inline-block;
    }

    .link {
      display: flex;
      align-items: center;
      margin-left: -10px;
      color: var(--color-blue);
      cursor: pointer;
    }

    .back-text {
      font-size: 14px;
    }

    /* Screen readers still need the words. */
    @media (max-width: 767px) {
      .back-text {
        position: absolute;
        overflow: hidden;
        width: 1px;
        height: 1px;
        clip-path: inset(50%);
      }
    }
  `,
})
export class ReportBackButtonComponent {
  /**
   * Without a text the button still works, but shows only its chevron.
   */
  readonly text = input<UiText>();

  private readonly navService = inject(NavService);
  private readonly appraisals = inject(AppraisalStore);

  /**
   * The query parameters are read at the click, so a change of address after this element came up
   * still counts.
   */
  protected navigate(): void {
    if (this.navService.hasBackUrlInQueryParams()) {
      this.navService.navigateToBackUrlInQueryParams();
      return;
    }
    // The empty object lets the destructuring succeed when no appraisal is open. The id is then
    // undefined and the click does nothing.
    const { id } = this.appraisals.getAppraisal() ?? {};
    if (id) this.navService.goToAppraisalDetail(id);
  }
}
