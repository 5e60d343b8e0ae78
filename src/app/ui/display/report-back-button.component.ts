/*
 * Renders a back link and picks its target at the moment of the click. A back address in the query
 * parameters comes first; otherwise the appraisal held in the store is opened. On narrow screens
 * the text is hidden from view but stays in the page as the button's name.
 */
import { Component, inject, input } from '@angular/core';
import { AppraisalStore } from '@app/appraisal/store/appraisal.store';
import { NavService } from '@app/shell/navigation/nav.service';
import { TranslationComponent } from '@app/shell/translation/translation.component';
import { BrontIconComponent } from '../icons/bront-icon.component';
import { UiText } from '../ui-text';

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
  readonly text = input<UiText>();

  private readonly navigation = inject(NavService);
  private readonly appraisals = inject(AppraisalStore);

  protected navigate(): void {
    // The return matters: without it, the jump to the appraisal below would follow the first
    // navigation.
    if (this.navigation.hasBackUrlInQueryParams()) {
      this.navigation.navigateToBackUrlInQueryParams();
      return;
    }
    // The empty object stands in for a missing appraisal, as destructuring null or undefined would
    // throw.
    const { id } = this.appraisals.getAppraisal() ?? {};
    // With neither a back address nor an appraisal id, the click does nothing.
    if (id) this.navigation.goToAppraisalDetail(id);
  }
}
