/*
 * Heads the page with the book's mark and name on one side and the print date on the other.
 */
import { Component, input } from '@angular/core';
import { LabelPipe } from '@app/core/translation/label.pipe';
import { dateInForm } from '@app/core/utils/dates';
import type { GuidebookPrintLayout } from '../guidebook-print-layout';
@Component({
  selector: 'guidebook-print-header',
  imports: [LabelPipe],
  template: `
    <div class="row">
      <span class="name">
        @if (headerInfo()?.logo; as mark) {
          <img alt="" [src]="mark" />
        }
        {{ headerInfo()?.name }}
      </span>
      <span>{{ 'printGuidebook.printed' | label }} {{ printedDate }}</span>
    </div>
  `,
  styleUrl: './print-section.scss',
  styles: `
    :host {
      border-top: 0;
    }
    .name {
      display: flex;
      gap: var(--space-2);
      align-items: center;
      font-family: var(--font-bold);
    }
    img {
      width: 36px;
    }
  `,
})
export class GuidebookPrintHeaderComponent {
  /**
   * Both fields are read with optional access, and an empty logo leaves out the image, not the
   * name.
   */
  readonly headerInfo = input<GuidebookPrintLayout['headerInfo']>();

  /**
   * Taken once at creation, so it stays the day on which the page was rendered.
   */
  protected readonly printedDate = dateInForm(new Date(), 'M/d/yyyy');
}
