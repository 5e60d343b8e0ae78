/*
 * Shows the active and the available widgets without those switched off on this page, and turns a
 * drop into a move within the full list. A move goes to WidgetsStateService, whose state signal
 * then refreshes the lists shown here.
 */
import { CdkDrag, type CdkDragDrop, CdkDropList } from '@angular/cdk/drag-drop';
import { Component, computed, inject } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { PillButtonComponent } from '@app/ui/buttons/pill-button.component';
import { ModalComponent } from '@app/ui/dialogs/modal.component';
import type { WidgetDefinition } from './widget-catalogue';
import { WidgetSettingsItemComponent } from './widget-settings-item.component';
import { WidgetsStateService } from './widgets-state.service';

/** Chooses the widgets and their order. The sidebar follows at once. */
@Component({
  selector: 'widgets-settings-modal',
  imports: [
    CdkDrag,
    CdkDropList,
    ModalComponent,
    PillButtonComponent,
    TranslatePipe,
    WidgetSettingsItemComponent,
  ],
  templateUrl: './widgets-settings-modal.component.html',
  styleUrl: './widgets-settings-modal.component.scss',
})
export class WidgetsSettingsModalComponent {
  protected readonly service = inject(WidgetsStateService);
  private readonly state = this.service.selectSignal((state) => state);

  protected readonly activeWidgets = computed(() => this.shown(this.state().activeWidgets));
  protected readonly availableWidgets = computed(() => this.shown(this.state().availableWidgets));
  protected readonly isSortable = computed(() => this.activeWidgets().length > 1);

  /** Widgets that are switched off here keep their places among the others. */
  protected move({ previousIndex, currentIndex }: CdkDragDrop<unknown>): void {
    // The drop counts positions among the shown widgets, the service among all active ones. With
    // A, B, C active and B switched off, dragging C from 1 to 0 gives the places 2 and 0.
    const places = [previousIndex, currentIndex].map((index) =>
      this.state().activeWidgets.findIndex((widget) => widget === this.activeWidgets()[index]),
    );
    const [from = -1, to = -1] = places;
    // An index outside the shown list finds no widget and gives -1, so nothing moves.
    if (from >= 0 && to >= 0) this.service.moveWidget(from, to);
  }

  private shown(widgets: readonly WidgetDefinition[]): WidgetDefinition[] {
    return widgets.filter((widget) => !this.service.isDisabled(widget));
  }
}
