/*
 * Shows a titled list of dashboards and reports what the user does with them: selecting, renaming,
 * moving, cloning or deleting. It changes nothing itself; each action leaves as an output, and the
 * parent must pass in the updated list. The allow inputs tell which of these actions a list
 * offers, so one component can serve lists with different rights.
 */
import {
  CdkDrag,
  CdkDragDrop,
  CdkDragHandle,
  CdkDragPreview,
  CdkDropList,
} from '@angular/cdk/drag-drop';
import { Component, input, output } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { TextInputComponent } from '@app/ui/forms/inputs/text-input.component';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { flag } from '@app/ui/input-transforms';
import type { DashboardRecord } from '../bi/dashboard-records';
import { DashboardConfiguratorNonEditableListItemComponent } from './dashboard-configurator-non-editable-list-item.component';

export interface DashboardTitle {
  readonly dashboard: DashboardRecord;
  readonly title: string;
}

/**
 * Both indexes count within dashboards, which still has the order from before the move.
 */
export interface DashboardMove {
  readonly dashboards: readonly DashboardRecord[];
  readonly previousIndex: number;
  readonly currentIndex: number;
}

/** Dashboards under a heading: to pick one or, in edit mode, to change them. */
@Component({
  selector: 'dashboard-configurator-list',
  imports: [
    BrontIconComponent,
    CdkDrag,
    CdkDragHandle,
    CdkDragPreview,
    CdkDropList,
    DashboardConfiguratorNonEditableListItemComponent,
    TextInputComponent,
    TranslatePipe,
  ],
  templateUrl: './dashboard-configurator-list.component.html',
  styleUrl: './dashboard-configurator-list.component.scss',
})
export class DashboardConfiguratorListComponent {
  readonly header = input('');
  readonly dashboards = input<readonly DashboardRecord[]>([]);
  /**
   * Null when no dashboard is selected.
   */
  readonly selectedDashboardId = input<number | null>(null);
  readonly isEditing = input(false, { transform: flag });
  readonly allowReorder = input(false, { transform: flag });
  readonly allowRename = input(false, { transform: flag });
  readonly allowClone = input(false, { transform: flag });
  readonly allowDelete = input(false, { transform: flag });

  readonly onSelect = output<DashboardRecord>();
  readonly onSetTitle = output<DashboardTitle>();
  readonly onReorderDashboards = output<DashboardMove>();
  readonly onShowClone = output<DashboardRecord>();
  readonly onShowDelete = output<DashboardRecord>();

  /** Emptied, the field goes back to the former title. */
  protected rename(dashboard: DashboardRecord, title: string): void {
    // A blank title emits nothing. Any other is passed on as typed, with spaces at its ends kept.
    if (title.trim()) this.onSetTitle.emit({ dashboard, title });
  }

  /**
   * Sends the whole list along, since the indexes mean nothing without it. An item dropped where
   * it started is reported too, with equal indexes.
   */
  protected drop({ previousIndex, currentIndex }: CdkDragDrop<unknown>): void {
    this.onReorderDashboards.emit({ dashboards: this.dashboards(), previousIndex, currentIndex });
  }
}
