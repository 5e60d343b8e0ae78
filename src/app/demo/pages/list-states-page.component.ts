/*
 * Puts the states of a list side by side: loading, failed, empty, filtered and filled with content
 * of its own. Only the failed case changes, through a flag that a retry raises for a moment.
 */
import { Component, signal } from '@angular/core';
import { ListStateComponent } from '@app/ui/display/list-state.component';
import { NoRecordsDisplayComponent } from '@app/ui/display/no-records-display.component';
import { DemoCaseComponent } from '../demo-case.component';
import { DemoGroupComponent } from '../demo-group.component';

@Component({
  imports: [DemoCaseComponent, DemoGroupComponent, ListStateComponent, NoRecordsDisplayComponent],
  template: `
    <demo-group name="list-state">
      <demo-case of="isLoading" width="300px"><list-state isLoading /></demo-case>
      <demo-case of="hasFailed" width="300px">
        <list-state [hasFailed]="!isRetried()" [isLoading]="isRetried()" (retried)="retry()" />
      </demo-case>
      <demo-case of="emptyText" width="300px"><list-state emptyText="demo.label" /></demo-case>
      <demo-case of="isFiltered" width="300px"><list-state isFiltered /></demo-case>
      <demo-case of="isFiltered, hiddenFilters" width="300px">
        <list-state isFiltered [hiddenFilters]="['2019 – 2021', 'Ford']" />
      </demo-case>
      <demo-case of="isEmpty false, hasFailed" width="300px">
        <list-state hasFailed [isEmpty]="false" />
        <p>1HGCM82633A004352</p>
      </demo-case>
      <demo-case of="(own content)" width="300px">
        <list-state><no-records-display text="demo.label" /></list-state>
      </demo-case>
    </demo-group>
  `,
})
export default class ListStatesPageComponent {
  /**
   * Drives two inputs in opposite directions, so the second case is either failed or loading and
   * never both.
   */
  protected readonly isRetried = signal(false);

  protected retry(): void {
    this.isRetried.set(true);
    // Plays a retry that fails again: loading shows for 1500 ms, then the failed state returns and
    // can be retried once more.
    setTimeout(() => this.isRetried.set(false), 1500);
  }
}
