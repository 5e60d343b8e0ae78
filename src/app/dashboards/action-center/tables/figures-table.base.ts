import { NgTemplateOutlet } from '@angular/common';
import { Directive, computed, input, signal } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { YesNoPipe } from '@app/ui/inputs/yes-no.pipe';
import type { ColumnMap, TableRow } from '../data/action-center-chart';
import { FigureFormat, FigurePipe } from './figure.pipe';
import { StartCasePipe } from './start-case.pipe';

export type CellFormat = 'text' | 'yesNo' | FigureFormat;

/** What the template that the tables share is made of. */
export const figuresTableImports = [
  BrontIconComponent,
  FigurePipe,
  NgTemplateOutlet,
  StartCasePipe,
  TranslatePipe,
  YesNoPipe,
];

/** A table of finished figures: it only knows how each column is written. */
@Directive({
  // It scrolls, also by keyboard.
  host: { role: 'group', tabindex: '0', '[attr.aria-labelledby]': 'labelledBy()' },
})
export abstract class FiguresTableBase {
  readonly labelledBy = input<string>();
  readonly columnMap = input<ColumnMap>({});
  readonly rows = input<readonly TableRow[]>([]);

  protected abstract readonly formats: readonly CellFormat[];
  /** Its rows may be made of others, which a click on any first cell shows for all. */
  protected readonly canExpand: boolean = false;
  protected readonly isExpanded = signal(false);

  protected readonly columns = computed(() =>
    this.formats.map((format, index) => {
      const { key = '', translationKey = '' } = this.columnMap()[`column${index + 1}`] ?? {};
      return { format, key, translationKey };
    }),
  );

  protected toggle(): void {
    if (this.canExpand) this.isExpanded.update((isExpanded) => !isExpanded);
  }
}
