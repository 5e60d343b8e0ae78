/*
 * Splits the active widgets into columns for the template and offers the steps that change or
 * collapse them. The state comes from WidgetsStateService and changes go back through
 * setColumnCount, which also saves them.
 */
import { Component, computed, inject } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { WidgetPlaceComponent } from './widget-place.component';
import { WidgetsStateService } from './widgets-state.service';

/** The chosen widgets, beside the page of a vehicle. */
@Component({
  selector: 'widgets',
  imports: [BrontIconComponent, TranslatePipe, WidgetPlaceComponent],
  templateUrl: './widgets.component.html',
  styleUrl: './widgets.component.scss',
})
export class WidgetsComponent {
  protected readonly widgetsStateService = inject(WidgetsStateService);
  protected readonly state = this.widgetsStateService.selectSignal((state) => state);

  /** The first holds the larger half. Switched-off widgets count too, so that the others stay put. */
  protected readonly columns = computed(() => {
    const widgets = this.state().activeWidgets;
    // Five widgets give 3 and 2. A single one gives 1 and 0, and the empty half is filtered out
    // below.
    const half = Math.ceil(widgets.length / 2);
    return [widgets.slice(0, half), widgets.slice(half)].filter(({ length }) => length > 0);
  });

  /**
   * Can be false while columns is not empty: when every active widget is switched off on this
   * page.
   */
  protected readonly hasWidgets = computed(() =>
    this.state().activeWidgets.some((widget) => !this.widgetsStateService.isDisabled(widget)),
  );

  protected toggleColumns(): void {
    this.widgetsStateService.setColumnCount(this.state().columnCount === 2 ? 1 : 2);
  }

  /**
   * Turns 2 into -2, which keeps the number for expanding later.
   */
  protected collapse(): void {
    this.widgetsStateService.setColumnCount(-this.state().columnCount);
  }
}
