import { Component } from '@angular/core';
import type { Pager } from '@app/ui/grid/model/pager';
import { PagingResultsDisplayComponent } from '@app/ui/grid/view/controls/paging-results-display.component';

const pagerAt = (recordIndex: number, total: number): Pager => ({
  recordIndex,
  pageIndex: recordIndex / 50,
  pageSize: 50,
  total,
});

@Component({
  selector: 'grid-demo',
  imports: [PagingResultsDisplayComponent],
  template: `
    @for (pager of pagers; track $index) {
      <paging-results-display [pager]="pager" />
    }
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--space-3);
    }
  `,
})
export default class GridDemoComponent {
  protected readonly pagers = [
    pagerAt(0, 0),
    pagerAt(0, 500),
    pagerAt(50, 500),
    pagerAt(450, 500),
    pagerAt(450, 493),
  ];
}
