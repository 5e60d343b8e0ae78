/*
 * Shows two buttons, for the list and the scatterplot, and leaves the switch itself to navigation.
 * A click changes nothing here: the highlight follows the viewKey input, so it moves only when the
 * parent passes another key.
 */
import { Component, inject, input } from '@angular/core';
import { NavService } from '@app/core/navigation/nav.service';
import { GridControlButtonComponent } from '@app/ui/buttons/grid-control-button.component';
import { LocalMarketViewKey } from '../store/view-key';

/** Lead from the list to the scatterplot and back. */
@Component({
  selector: 'local-market-view-toggle-buttons',
  imports: [GridControlButtonComponent],
  template: `
    <grid-control-button
      iconName="list"
      label="localMarket.view.list"
      [isActive]="viewKey() === ViewKey.LIST"
      (onClick)="openListView()"
    />
    <grid-control-button
      iconName="insert_chart_outlined"
      label="localMarket.view.scatterplot"
      [isActive]="viewKey() === ViewKey.SCATTERPLOT"
      (onClick)="openScatterplot()"
    />
  `,
  styles: `
    :host {
      display: flex;
      flex: none;
    }
  `,
})
export class LocalMarketViewToggleButtonsComponent {
  readonly viewKey = input.required<LocalMarketViewKey>();

  private readonly navService = inject(NavService);

  /**
   * Templates see only members of their component, so the enum has to be one to be compared with
   * there.
   */
  protected readonly ViewKey = LocalMarketViewKey;

  protected openListView(): void {
    // The result is dropped with void: nothing here waits for the navigation.
    void this.navService.goToLocalMarketList(true, false);
  }

  protected openScatterplot(): void {
    void this.navService.goToLocalMarketScatterplot(true);
  }
}
