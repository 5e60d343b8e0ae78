/*
 * Wraps the lists of the condition categories in one outer list that shows their overall price
 * while closed. The category lists are projected content, so Angular creates them with this
 * component even while the outer list is closed; opening it only puts them on the page.
 */
import { Component, inject } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { DisclosuresStore } from '@app/vehicle/record/condition/disclosures.store';
import { DockListComponent } from '../dock-list.component';
import { SectionDockListComponent } from './section-dock-list.component';

/** The condition as a whole, with a list for each of its categories. */
@Component({
  selector: 'condition-dock-list',
  imports: [DockListComponent, SectionDockListComponent, TranslatePipe],
  template: `
    <dock-list [title]="'conditionDisclosures' | translate" [adjustment]="total()">
      <div class="categories">
        <body-damage-dock-list />
        <glass-damage-dock-list />
        <interior-damage-dock-list />
        <tires-dock-list />
        <lights-dock-list />
        <mechanical-dock-list />
        <aftermarket-dock-list />
        <disclosures-dock-list />
      </div>
    </dock-list>
  `,
  styles: `
    .categories {
      padding-left: 15px;
    }
  `,
})
export class ConditionDockListComponent {
  /**
   * Read from the store's own calculation, so nothing is summed over the categories here.
   */
  protected readonly total = inject(DisclosuresStore).selectSignal(({ _calc }) => _calc.totalPrice);
}
