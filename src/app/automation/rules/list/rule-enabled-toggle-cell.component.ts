/*
 * Shows the on/off toggle in one row of the rules grid and hands each change to the grid's store,
 * which saves it. The position shown comes from the store and not straight from the record, so a
 * change is visible before the save is answered. The signed-in user and the record together decide
 * whether the toggle can be used.
 */
import { Component, computed, inject } from '@angular/core';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { LabelPipe } from '@app/core/translation/label.pipe';
import { ToggleSwitchComponent } from '@app/ui/choices/toggle-switch.component';
import { GridStore } from '@app/ui/grid/store/grid-store';
import { BaseGridCellComponent } from '@app/ui/grid/view/table/base-grid-cell.component';
import { RuleStatus } from '../model/codes';
import type { Rule } from '../model/rule';
import type { RulesListGridStore } from './rules-list-grid.store';

/** Switches a rule on or off where it stands in the list. */
@Component({
  selector: 'rule-enabled-toggle-cell',
  imports: [LabelPipe, ToggleSwitchComponent],
  template: `
    <toggle-switch
      [aria-label]="'rulesList.columns.enabled.label' | label: record()?.title"
      [value]="isOn()"
      [disabled]="isDisabled()"
      (onChange)="saveEnabledStatus($event)"
    />
  `,
  styles: `
    :host {
      display: flex;
    }
  `,
  host: { '(click)': 'preventRowClick($event)' },
})
export class RuleEnabledToggleCellComponent extends BaseGridCellComponent<Rule> {
  /**
   * The cast relies on the surrounding grid being the rules list; with another store, isEnabled
   * and updateRule would be missing at run time.
   */
  private readonly grid = inject(GridStore) as RulesListGridStore;
  private readonly user = inject(VexaService).currentUser;

  protected readonly isOn = computed(() => {
    const rule = this.record();
    return !!rule && this.grid.isEnabled(rule);
  });

  /** Off is always allowed; on needs vehicles, a dealership that buys, and no archive around it. */
  protected readonly isDisabled = computed(() => {
    // Without a record both values are undefined, which leaves the toggle off and disabled.
    const { vehicle_count, status } = this.record() ?? {};
    const canBuy = !!this.user()?.profile?.dealer?.is_marketplace_automation_buying_active;
    // A rule that is on with a vehicle_count of 0 can still be switched off; once off, the same 0
    // keeps it from being switched on again.
    return !this.isOn() && !(canBuy && !!vehicle_count && status === RuleStatus.ACTIVE);
  });

  protected saveEnabledStatus(enabled: boolean): void {
    const id = this.record()?.id;
    if (id) void this.grid.updateRule({ id, enabled });
  }

  /**
   * A click on the row opens the rule's editor, so without this, using the toggle would also leave
   * the list.
   */
  protected preventRowClick(event: Event): void {
    event.stopPropagation();
  }
}
