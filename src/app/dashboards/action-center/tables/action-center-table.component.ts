/*
 * Works out the columns of a table from its layout type and keeps whether its rows are expanded.
 * The layout selects a list of formats, and each format is paired by position with an entry of the
 * column map, which gives the key and the translation key. Since the columns are computed, a
 * change of layout or map rebuilds them without further calls.
 */
import { NgTemplateOutlet } from '@angular/common';
import { Component, computed, input, signal } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { or } from '@app/ui/input-transforms';
import { YesNoPipe } from '@app/ui/inputs/yes-no.pipe';
import { ActionCenterTableLayout, ColumnMap, TableRow } from '../data/action-center-chart';
import { FigureFormat, FigurePipe } from './figure.pipe';
import { StartCasePipe } from './start-case.pipe';

type CellFormat = 'text' | 'yesNo' | FigureFormat;

const { LAYOUT_4_COLUMNS, LAYOUT_5_COLUMNS, LAYOUT_8_COLUMNS } = ActionCenterTableLayout;

/**
 * Partial, because a layout may have no entry here: the table then has no columns.
 */
const FORMATS: Partial<Record<string, readonly CellFormat[]>> = {
  [LAYOUT_4_COLUMNS]: ['text', 'count', 'count', 'percent'],
  [LAYOUT_5_COLUMNS]: ['text', 'count', 'count', 'percent', 'dollars'],
  [LAYOUT_8_COLUMNS]: [
    'text',
    'count',
    'rawPercent',
    'rawPercent',
    'rawPercent',
    'rawPercent',
    'rawPercent',
    'yesNo',
  ],
};

/** A table of finished figures: it only knows how each column is written. */
@Component({
  selector: 'action-center-table',
  imports: [
    BrontIconComponent,
    FigurePipe,
    NgTemplateOutlet,
    StartCasePipe,
    TranslatePipe,
    YesNoPipe,
  ],
  templateUrl: './action-center-table.component.html',
  styleUrl: './action-center-table.component.scss',
  // It scrolls, also by keyboard.
  host: { role: 'group', tabindex: '0', '[attr.aria-labelledby]': 'labelledBy()' },
})
export class ActionCenterTableComponent {
  /** The id of its heading. */
  readonly labelledBy = input<string>();
  readonly layoutType = input<ActionCenterTableLayout>();
  readonly columnMap = input({}, { transform: or<ColumnMap>({}) });
  readonly rows = input([], { transform: or<readonly TableRow[]>([]) });

  /** Its rows may be made of others, which a click on any first cell shows for all. */
  protected readonly canExpand = computed(() => this.layoutType() === LAYOUT_4_COLUMNS);
  protected readonly isExpanded = signal(false);

  /**
   * Entries in the map count from 1, so the format at index 0 belongs to column1 and the one at
   * index 3 to column4. A column that the map lacks is still kept, with an empty key and
   * translation key, so the later ones don't shift.
   */
  protected readonly columns = computed(() =>
    (FORMATS[this.layoutType() ?? ''] ?? []).map((format, index) => {
      const { key = '', translationKey = '' } = this.columnMap()[`column${index + 1}`] ?? {};
      return { format, key, translationKey };
    }),
  );

  /**
   * One signal serves the whole table, so rows can't be expanded singly.
   */
  protected toggle(): void {
    if (this.canExpand()) this.isExpanded.update((isExpanded) => !isExpanded);
  }
}
