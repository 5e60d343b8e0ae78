import { Component, computed, inject, linkedSignal } from '@angular/core';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { ToggleSwitchComponent } from '@app/ui/choices/toggle-switch.component';
import { GridStore } from '@app/ui/grid/store/grid-store';
import { BaseGridCellComponent } from '@app/ui/grid/view/table/base-grid-cell.component';
import type { Rule } from '../model/rule';
import type { RulesListGridStore } from './rules-list-grid.store';

/** Switches a rule on or off where it stands in the list. */
@Component({
  selector: 'rule-enabled-toggle-cell',
  imports: [ToggleSwitchComponent],
  template: `
    <toggle-switch
      aria-label="rulesList.columns.enabled.label"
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
  private readonly grid = inject(GridStore) as RulesListGridStore;
  private readonly user = inject(VexaService).currentUser;

  protected readonly isOn = linkedSignal(() => !!this.record()?.enabled);

  /** Off is always allowed; on needs vehicles and a dealership that buys. */
  protected readonly isDisabled = computed(() => {
    const canBuy = !!this.user()?.profile?.dealer?.is_marketplace_automation_buying_active;
    const hasVehicles = (this.record()?.vehicle_count ?? 0) > 0;
    return !this.isOn() && !(canBuy && hasVehicles);
  });

  protected async saveEnabledStatus(enabled: boolean): Promise<void> {
    const id = this.record()?.id;
    if (!id) return;
    this.isOn.set(enabled);
    const isSaved = await this.grid.updateRule({ id, enabled });
    if (!isSaved) this.isOn.set(!enabled);
  }

  protected preventRowClick(event: Event): void {
    event.stopPropagation();
  }
}
