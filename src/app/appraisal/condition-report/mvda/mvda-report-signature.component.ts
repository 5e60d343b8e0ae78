import { Component } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';

/** To be signed on paper. */
@Component({
  selector: 'mvda-report-signature',
  imports: [TranslatePipe],
  template: `
    <p>{{ 'mvdaSignatureDisclosure' | translate }}</p>
    <ol>
      <li>{{ 'mvdaSignatureDisclosure1' | translate }}</li>
      <li>{{ 'mvdaSignatureDisclosure2' | translate }}</li>
    </ol>
    <div class="fields">
      <div class="name">
        <div class="box"></div>
        <span>{{ 'mvdaSignatureDescription' | translate }}</span>
      </div>
      <div class="date">
        <div class="box"></div>
        <span>{{ 'date' | translate }}</span>
      </div>
    </div>
  `,
  styles: `
    :host {
      display: none;
    }

    @media print {
      :host {
        display: block;
        margin-top: var(--space-4);
        padding: var(--space-3);
        border: 1px solid var(--color-malibu);
        background: var(--color-lily-white);
        font-size: 9px;
        line-height: 12px;
        break-inside: avoid;
      }
    }

    ol {
      margin: var(--space-1) 0 var(--space-3);
      padding-left: var(--space-5);
      list-style: decimal;
    }

    .fields {
      display: flex;
      gap: 50px;
    }

    .name {
      flex: 2;
    }

    .name span {
      text-transform: uppercase;
    }

    .date {
      flex: 1;
    }

    .box {
      height: 32px;
      border: 1px solid var(--color-gray);
      background: var(--color-white);
    }
  `,
})
export class MvdaReportSignatureComponent {}
