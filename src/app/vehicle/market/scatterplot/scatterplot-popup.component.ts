/*
 * Shows a card about one listing beside its point in the plot. Its place depends on its own size,
 * which is known only once the content is rendered, so opening takes two steps: open() sets the
 * record with the card hidden, and after the next render the card is measured, placed and made
 * visible. All of this runs through three signals that the host bindings and the template read.
 */
import {
  Component,
  ElementRef,
  Injector,
  afterNextRender,
  inject,
  input,
  signal,
} from '@angular/core';
import { cssUrl } from '@app/core/platform/image-url';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import type { DistanceUnit } from '@app/core/utils/numbers';
import { DollarDisplayPipe } from '@app/ui/display/dollar-display.pipe';
import { NumberDisplayPipe } from '@app/ui/display/number-display.pipe';
import type { MarketCheckListing } from '../store/market-listing';
import type { ScatterplotRecord } from './scatterplot-layout';

const PLACEHOLDER = 'assets/images/car-placeholder.png';
/**
 * Pixels between the given corner and the card. The right one is larger because it is counted from
 * the marker's left edge and has to span the marker.
 */
const GAP = { right: 14, left: 6 };

interface CardPlace {
  left: number;
  top: number;
  arrowTop: number;
  isLeftOfPoint: boolean;
}

/** Tells about the vehicle under the pointer, beside its point. */
@Component({
  selector: 'scatterplot-popup',
  imports: [DollarDisplayPipe, NumberDisplayPipe, TranslatePipe],
  templateUrl: './scatterplot-popup.component.html',
  styleUrl: './scatterplot-popup.component.scss',
  host: {
    '[class.open]': 'isOpen()',
    '[class.left]': 'place()?.isLeftOfPoint',
    '[style.visibility]': "place() ? null : 'hidden'",
    '[style.left.px]': 'place()?.left',
    '[style.top.px]': 'place()?.top',
  },
})
export class ScatterplotPopupComponent {
  readonly unit = input<DistanceUnit>('mi');
  readonly photoWidth = input<string | null>();
  readonly photoHeight = input<string | null>();

  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly injector = inject(Injector);

  protected readonly record = signal<MarketCheckListing | null>(null);
  protected readonly isOpen = signal(false);
  /**
   * Null means not measured yet; the host is then hidden by visibility, which keeps its size
   * measurable.
   */
  protected readonly place = signal<CardPlace | null>(null);

  /** The marker's top left corner, in pixels of the plot. */
  open(x: number, y: number, record: ScatterplotRecord): void {
    // Unchecked: the plot knows only general records, so whoever fills it has to supply listings
    // for this card.
    this.record.set(record as unknown as MarketCheckListing);
    this.isOpen.set(true);
    // Drops the former place, else the new content would show beside the previous point until it
    // is measured.
    this.place.set(null);
    // Reads the size in the read phase, after the DOM was written. The injector is passed because
    // open() is called from event handlers, outside an injection context.
    afterNextRender(
      { read: () => this.place.set(this.placeBeside(x, y)) },
      { injector: this.injector },
    );
  }

  close(): void {
    this.isOpen.set(false);
  }

  protected photo({ photo_url }: MarketCheckListing): string {
    // The photo comes first and the placeholder second; a URL for which cssUrl gives null or
    // undefined drops out of the list.
    return [photo_url, PLACEHOLDER].flatMap((url) => cssUrl(url) ?? []).join(', ');
  }

  /** Most points aren't in the list, which alone tells. */
  protected isHistoryKnown(vehicle: MarketCheckListing): boolean {
    return vehicle.carfax_clean_title !== undefined || vehicle.carfax_1_owner !== undefined;
  }

  private placeBeside(x: number, y: number): CardPlace {
    const { offsetWidth: width, offsetHeight: height, parentElement } = this.host;
    // With a card 200 wide in a parent of 300, x = 250 would reach 464, so the card goes left, to
    // 250 - 200 - 6 = 44. At x = 100 it would reach 314, and the left side gives -106, which is
    // raised to 0.
    const isLeftOfPoint = x + GAP.right + width > (parentElement?.clientWidth ?? 0);
    const left = isLeftOfPoint ? x - width - GAP.left : x + GAP.right;
    return {
      isLeftOfPoint,
      // Phones have room on neither side.
      left: Math.max(left, 0),
      top: y - (height - 8) / 2,
      arrowTop: height / 2 - 11,
    };
  }
}
