import { Directive, output } from '@angular/core';

/** What the head of a section asks of its page. */
@Directive()
export abstract class ReportSectionHeaderBase {
  readonly onRefresh = output();
  readonly onToggleFilters = output();

  refresh(): void {
    this.onRefresh.emit();
  }

  toggleFilters(): void {
    this.onToggleFilters.emit();
  }
}
