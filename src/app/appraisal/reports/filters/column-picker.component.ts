import { Component, input, output } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { TranslationComponent } from '@app/core/translation/translation.component';
import { IconButtonMenuComponent } from '@app/ui/buttons/icon-button-menu.component';
import { CheckboxComponent } from '@app/ui/choices/checkbox.component';
import type { ReportColumn } from '../model/report-records';

export interface ColumnToggle {
  column: string;
  value: boolean;
}

@Component({
  selector: 'column-picker',
  imports: [CheckboxComponent, FormsModule, IconButtonMenuComponent, TranslationComponent],
  template: `
    <icon-button-menu text="columns">
      <translation class="title" t="viewOptions" />
      @for (column of columns(); track column.name) {
        <checkbox
          [id]="'column-' + column.name + '-checkbox'"
          [label]="column.label"
          [disabled]="!!column.disabled"
          [ngModel]="column.display && !column.disabled"
          (ngModelChange)="columnToggle.emit({ column: column.name, value: $event })"
        />
      }
    </icon-button-menu>
  `,
  styles: `
    .title {
      display: block;
      padding: var(--space-3) var(--space-3) var(--space-1);
      font: 12px / 16px var(--font-medium);
    }

    checkbox {
      display: flex;
      margin: var(--space-1) var(--space-3);

      &:last-child {
        margin-bottom: var(--space-3);
      }

      @media (pointer: coarse) {
        min-height: 40px;
        margin-block: 0;
      }
    }
  `,
})
export class ColumnPickerComponent {
  readonly columns = input.required<readonly ReportColumn[]>();
  readonly columnToggle = output<ColumnToggle>();
}
