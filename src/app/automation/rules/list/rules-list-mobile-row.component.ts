/*
 * Draws a rule as one grid row for phones, with a checkbox, its texts and the on/off toggle. It is
 * the cell of the mobile row column, so ticking goes to the grid's store, and the toggle is the
 * same cell that the desktop table uses, with the record passed on. Nothing appears without a
 * record, and the description and duration lines drop out when empty. Clicks on the checkbox stop
 * there so that ticking a rule doesn't open it; the toggle does the same for itself.
 */
import { Component, inject } from '@angular/core';
import { LabelPipe } from '@app/core/translation/label.pipe';
import { TranslationComponent } from '@app/core/translation/translation.component';
import { GridCheckboxComponent } from '@app/ui/choices/grid-checkbox.component';
import { GridStore } from '@app/ui/grid/store/grid-store';
import { BaseGridCellComponent } from '@app/ui/grid/view/table/base-grid-cell.component';
import type { ExtendedRule } from '../model/rule';
import { RuleEnabledToggleCellComponent } from './rule-enabled-toggle-cell.component';

/** A rule on phones. */
@Component({
  selector: 'rules-list-mobile-row',
  imports: [GridCheckboxComponent, LabelPipe, RuleEnabledToggleCellComponent, TranslationComponent],
  template: `
    @if (record(); as rule) {
      <grid-checkbox
        [aria-label]="'rulesList.selectRule' | label: rule.title"
        [isChecked]="isSelected()"
        (onChange)="handleCheck($event)"
        (click)="$event.stopPropagation()"
      />
      <div class="texts">
        <div class="title">{{ rule.title }}</div>
        @if (rule.description) {
          <div class="line">{{ rule.description }}</div>
        }
        @if (rule._ext.durationDisplay) {
          <div class="line">{{ rule._ext.durationDisplay }}</div>
        }
        <translation class="line" [t]="rule._ext.mobileCountsDisplay" />
      </div>
      <rule-enabled-toggle-cell [record]="rule" />
    }
  `,
  styles: `
    :host {
      display: flex;
      gap: 12px;
      align-items: center;
      width: 100%;
      padding: 8px 12px;
      border-bottom: 1px solid var(--color-iron);
      background: var(--color-white);
      font-size: 12px;
      line-height: 16px;
    }

    .texts {
      flex: 1;
      min-width: 0;
    }

    .title {
      font: 14px / 20px var(--font-medium);
      overflow-wrap: anywhere;
      white-space: normal;
    }

    .line {
      display: block;
      overflow: hidden;
      color: var(--color-dark-grey);
      text-overflow: ellipsis;
      white-space: nowrap;
    }
  `,
})
export class RulesListMobileRowComponent extends BaseGridCellComponent<ExtendedRule> {
  /**
   * Ticking needs nothing beyond the general grid store, so unlike the toggle cell this one needs
   * no cast.
   */
  private readonly grid = inject(GridStore);

  /**
   * The checkbox exists only while the template has a record, so there is an id to turn into text.
   * The store converts selected ids back to numbers when an action runs.
   */
  protected handleCheck(isSelected: boolean): void {
    this.grid.onRowChecked({ id: String(this.record()?.id), isSelected });
  }
}
