/*
 * Shows one group of panels that can be folded out, with an amount for each row and one adjustment
 * for the whole group. The rows come from the group input and the price table from the vehicle in
 * the store; all else is computed from these two, so it follows either of them. The list of panels
 * is changed through PanelListService and comes back here as a new group.
 */
import {
  Component,
  Injector,
  afterNextRender,
  computed,
  inject,
  input,
  signal,
  viewChildren,
} from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { FormattedPriceComponent } from '@app/ui/display/formatted-price.component';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import {
  amountOfPanel,
  calculatePanelAdjustment,
} from '@app/vehicle/record/pricing/condition/defects';
import { keyOf } from '@app/vehicle/record/model/entry-key';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { AppraisalReadOnlyService } from '@app/vehicle/record/store/read-only.service';
import { PanelDamageItemComponent } from './panel-damage-item.component';
import { PanelListService, type ShownPanelGroup } from './panel-list.service';

/** The panels behind one count of the body: each with its amount, or only their number. */
@Component({
  selector: 'panel-damage-list',
  imports: [BrontIconComponent, FormattedPriceComponent, PanelDamageItemComponent, TranslatePipe],
  templateUrl: './panel-damage-list.component.html',
  styleUrl: './panel-damage-list.component.scss',
})
export class PanelDamageListComponent {
  readonly group = input.required<ShownPanelGroup>();

  private readonly injector = inject(Injector);
  protected readonly panelList = inject(PanelListService);
  private readonly items = viewChildren(PanelDamageItemComponent);

  protected readonly keyOf = keyOf;
  protected readonly expanded = signal(false);
  protected readonly readOnly = inject(AppraisalReadOnlyService).isReadOnly;
  protected readonly rows = computed(() => this.group().panels);
  /**
   * An empty list counts as closed, but expanded is kept, so the list is open again as soon as a
   * panel arrives.
   */
  protected readonly isOpen = computed(() => this.expanded() && this.rows().length > 0);

  /**
   * The group names the table to read. It is undefined while there is no vehicle or no adjustment,
   * and the pricing functions get it like that.
   */
  private readonly table = inject(AppraisalStore).selectSignal(
    ({ vehicle }) => vehicle?.conditionadj?.[this.group().amounts],
  );
  /**
   * The position counts as well as the panel, because the table has different amounts for the
   * first, second and third one. Removing a row can therefore change the amounts below it.
   */
  protected readonly amounts = computed(() =>
    this.rows().map((panel, index) => amountOfPanel(panel, index, this.table())),
  );
  protected readonly adjustment = computed(() =>
    calculatePanelAdjustment(this.rows(), this.group().chosen, this.table()),
  );

  /** Opens the list and leads to the panel that was added last. */
  showLatest(): void {
    this.expanded.set(true);
    // The row of a panel just added does not exist until the next render. The injector is passed
    // because this method is called outside an injection context.
    afterNextRender({ read: () => this.items().at(-1)?.focus() }, { injector: this.injector });
  }
}
