/*
 * Lays out the sidebar by the widgets state. A column count above zero shows the widgets;
 * otherwise only the close button remains. The settings modal exists just while settingsVisible is
 * true.
 */
import { Component, computed, inject } from '@angular/core';
import { WidgetsCloseButtonComponent } from './widgets-close-button.component';
import { WidgetsSettingsModalComponent } from './widgets-settings-modal.component';
import { WidgetsStateService } from './widgets-state.service';
import { WidgetsComponent } from './widgets.component';

/** The sidebar, or what is left of it while it is collapsed, and its settings. */
@Component({
  selector: 'widget-area',
  imports: [WidgetsCloseButtonComponent, WidgetsComponent, WidgetsSettingsModalComponent],
  template: `
    <div
      class="sidebar"
      [class.two-columns]="hasTwoColumns()"
      [class.collapsed]="state().columnCount < 0"
    >
      @if (state().columnCount > 0) {
        <widgets [class.two-columns]="hasTwoColumns()" />
      } @else {
        <widgets-close-button />
      }
    </div>
    @if (state().settingsVisible) {
      <widgets-settings-modal />
    }
  `,
  styleUrl: './widget-area.component.scss',
})
export class WidgetAreaComponent {
  /**
   * A negative count means collapsed: -2 gives the collapsed class and the button, 0 the button
   * without that class.
   */
  protected readonly state = inject(WidgetsStateService).selectSignal((state) => state);
  /**
   * Compares with exactly 2, so a collapsed -2 gets no two-column layout.
   */
  protected readonly hasTwoColumns = computed(() => this.state().columnCount === 2);
}
