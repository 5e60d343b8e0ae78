import { Component, ElementRef, computed, inject, signal, viewChild } from '@angular/core';
import { BaseComponent } from '@app/core/base/base-component';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { dollarDisplay } from '@app/core/utils/numbers';
import { asksWhileUnsaved } from '@app/ui/dialogs/unsaved-form';
import { InventoryItemService } from '@app/vehicle/inventory-item/inventory-item.service';
import { VehiclePricingService } from '../market/vehicle-pricing.service';
import { PricingPlotService } from './pricing-plot.service';

const STEP = 100;
/** Pixels by which a press may slip without being a new price. */
const TREMBLING = 4;
const STEPS: Readonly<Record<string, number>> = {
  ArrowLeft: -STEP,
  ArrowDown: -STEP,
  ArrowRight: STEP,
  ArrowUp: STEP,
  PageDown: -10 * STEP,
  PageUp: 10 * STEP,
};

/** Stands over the plot at the list price. Drawn along the bar, it sets another one. */
@Component({
  selector: 'vehicle-pricing-retail-price-slider',
  imports: [TranslatePipe],
  template: `
    <div #bar class="bar">
      <div
        class="tab"
        role="slider"
        data-qa="retail-price-slider"
        [attr.aria-label]="'retailListPrice' | translate"
        [attr.aria-valuemin]="bounds()?.minPrice"
        [attr.aria-valuemax]="bounds()?.maxPrice"
        [attr.aria-valuenow]="price()"
        [attr.aria-valuetext]="display()"
        [attr.aria-disabled]="isReadOnly()"
        [attr.tabindex]="isReadOnly() ? -1 : 0"
        [class.dragged]="isDragged()"
        [style.--position]="position() + '%'"
        (pointerdown)="grasp($event)"
        (pointermove)="drag($event)"
        (pointerup)="release()"
        (pointercancel)="letGo()"
        (keydown)="step($event)"
        (keyup)="release()"
        (blur)="leave($event)"
      >
        {{ display() }}
      </div>
    </div>
  `,
  styleUrl: './vehicle-pricing-retail-price-slider.component.scss',
})
export class VehiclePricingRetailPriceSliderComponent extends BaseComponent {
  private readonly pricing = inject(VehiclePricingService);
  private readonly plot = inject(PricingPlotService);
  private readonly bar = viewChild.required<ElementRef<HTMLElement>>('bar');
  private readonly state = this.pricing.view;
  protected readonly isReadOnly = inject(InventoryItemService).isReadOnly;

  /** Where the user has moved the tab, until the list price follows. */
  private readonly moved = signal<number | null>(null);
  protected readonly isDragged = signal(false);
  /** Where the tab was taken, and how far beside its price. */
  private grip = { clientX: 0, offset: 0 };
  protected readonly bounds = computed(() => this.state().pricingData?._ext);
  private readonly listPrice = computed(() => this.state().pricingData?.retail_price ?? null);
  protected readonly price = computed(() => this.moved() ?? this.listPrice());
  protected readonly display = computed(() => dollarDisplay(this.price(), 0));
  /** A price beside the plot holds the tab at its edge. */
  protected readonly position = computed(() => {
    const { pricingData } = this.state();
    const x = pricingData && this.plot.priceToXCoordinate(this.price(), pricingData);
    return Math.min(Math.max(x ?? 0, 0), 100);
  });

  constructor() {
    super();
    this.takeUntilDestroyed(this.pricing.sliderMoved$).subscribe(() => this.letGo());
    // Back may come while a key is still down.
    asksWhileUnsaved({
      isPending: () => this.moved() !== null,
      settle: async () => this.release(),
    });
  }

  protected grasp(event: PointerEvent): void {
    if (this.isReadOnly() || event.button !== 0) return;
    (event.target as HTMLElement).setPointerCapture(event.pointerId);
    const { clientX } = event;
    this.grip = { clientX, offset: this.placeOf(event) - this.position() };
    this.isDragged.set(true);
  }

  protected drag(event: PointerEvent): void {
    const { pricingData } = this.state();
    const { clientX, offset } = this.grip;
    if (!this.isDragged() || !pricingData) return;
    if (this.moved() === null && Math.abs(event.clientX - clientX) < TREMBLING) return;
    const x = Math.min(Math.max(this.placeOf(event) - offset, 0), 100);
    // A price beyond the plot would come back to its edge when pulled further out.
    if (x === this.position()) return;
    this.moved.set(Math.round(this.plot.xCoordinateToPrice(x, pricingData)));
  }

  /** The price counts when the tab is let go; a held key makes many steps, and one price. */
  protected release(): void {
    const price = this.moved();
    this.letGo();
    if (price !== null) this.pricing.setRetailListPriceFromPriceEntry(price);
  }

  /** The key that is still down comes up elsewhere. Leaving the window isn't letting go. */
  protected leave({ target }: Event): void {
    if (!this.isDragged() && document.activeElement !== target) this.release();
  }

  protected letGo(): void {
    this.isDragged.set(false);
    this.moved.set(null);
  }

  protected step(event: KeyboardEvent): void {
    const step = STEPS[event.key];
    const price = this.price();
    if (!step || price === null || this.isReadOnly()) return;
    event.preventDefault();
    this.moved.set(Math.max(0, price + step));
  }

  /** In percent of the bar. */
  private placeOf({ clientX }: PointerEvent): number {
    const { left, width } = this.bar().nativeElement.getBoundingClientRect();
    return ((clientX - left) / width) * 100;
  }
}
