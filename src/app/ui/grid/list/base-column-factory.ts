import { inject } from '@angular/core';
import { TranslationService } from '@app/core/translation/translation.service';
import { ColumnDefinition, ColumnProps, ColumnsByScreen } from '../model/config';

/** Base of the lists' columns: one operation for each column, and which ones show at first. */
export abstract class BaseColumnFactory {
  readonly DEFAULT_DESKTOP_COLUMNS: string[] = [];

  protected readonly translateService = inject(TranslationService);

  createColDef(column: ColumnProps): ColumnDefinition {
    return ColumnDefinition.create(column);
  }

  /** A column that a list can draw with other settings. */
  protected define(defaults: ColumnProps) {
    return (overrides: Partial<ColumnProps> = {}): ColumnDefinition =>
      this.createColDef({ ...defaults, ...overrides });
  }

  translate(key: string): string {
    return this.translateService.translate(key);
  }

  defaultColumnsByScreenSize(..._variant: never[]): ColumnsByScreen {
    return { desktop: [], tablet: [], mobile: [] };
  }

  /** The column chooser's lists of column ids. */
  standardColumnSelectors(): string[][] {
    return [];
  }

  specialColumnSelectors(): string[][] {
    return [];
  }
}
