import {
  Component,
  Injector,
  afterNextRender,
  computed,
  inject,
  input,
  output,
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
import type { PanelRecord } from '@app/vehicle/record/model/appraisal';
import { keyOf } from '@app/vehicle/record/model/entry-key';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { AppraisalReadOnlyService } from '@app/vehicle/record/store/read-only.service';
import { PanelDamageItemComponent } from './panel-damage-item.component';
import {
  type PanelAmountField,
  type PanelCountField,
  PanelListService,
} from './panel-list.service';

/** The panels behind one count of the body: each with its amount, or only their number. */
@Component({
  selector: 'panel-damage-list',
  imports: [BrontIconComponent, FormattedPriceComponent, PanelDamageItemComponent, TranslatePipe],
  templateUrl: './panel-damage-list.component.html',
  styleUrl: './panel-damage-list.component.scss',
})
export class PanelDamageListComponent {
  readonly panels = input<readonly PanelRecord[] | null>();
  readonly title = input<string>('');
  readonly sliderKey = input.required<PanelCountField>();
  readonly amountKey = input.required<PanelAmountField>();

  readonly update = output();

  private readonly injector = inject(Injector);
  private readonly panelList = inject(PanelListService);
  private readonly items = viewChildren(PanelDamageItemComponent);

  protected readonly keyOf = keyOf;
  protected readonly group = computed(() => ({
    count: this.sliderKey(),
    amounts: this.amountKey(),
  }));
  protected readonly expanded = signal(false);
  protected readonly readOnly = inject(AppraisalReadOnlyService).isReadOnly;
  protected readonly rows = computed(() => this.panels() ?? []);
  protected readonly isOpen = computed(() => this.expanded() && this.rows().length > 0);

  private readonly store = inject(AppraisalStore);
  protected readonly count = this.store.selectSignal(
    ({ appraisal }) => appraisal?.[this.sliderKey()] ?? 0,
  );
  private readonly table = this.store.selectSignal(
    ({ vehicle }) => vehicle?.conditionadj?.[this.amountKey()],
  );
  protected readonly amounts = computed(() =>
    this.rows().map((panel, index) => amountOfPanel(panel, index, this.table())),
  );
  protected readonly adjustment = computed(() =>
    calculatePanelAdjustment(this.panels(), this.count(), this.table()),
  );

  /** Opens the list and leads to the panel that was added last. */
  showLatest(): void {
    this.expanded.set(true);
    afterNextRender({ read: () => this.items().at(-1)?.focus() }, { injector: this.injector });
  }

  protected change(panel: PanelRecord, fields: Partial<PanelRecord>): void {
    this.panelList.change(this.group(), panel, fields);
    this.update.emit();
  }

  protected removePanel(panel: PanelRecord): void {
    this.panelList.remove(this.group(), panel);
    this.update.emit();
  }

  protected removeAllPanelDamage(): void {
    this.panelList.setCount(this.group(), 0);
    this.update.emit();
  }
}
