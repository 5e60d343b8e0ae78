import { linkedSignal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Subject, debounce, merge, timer } from 'rxjs';
import { VehiclePricingService } from '../market/vehicle-pricing.service';

type Figure = number | null | undefined;

/**
 * A figure being typed: passed on after a pause, or at once when the field is left. Keys that
 * change nothing, such as Tab, pass nothing, nor does an emptied field.
 */
export class TypedFigure {
  /** What the field is to show: once it is left, the kept figure again, whatever was typed. */
  readonly shown;

  private readonly typed$ = new Subject<Figure>();
  private readonly left$ = new Subject<void>();

  /** To be made where a component is being constructed. */
  constructor(kept: () => Figure, pass: (figure: number) => void) {
    this.shown = linkedSignal(kept);
    const pause = () => merge(timer(VehiclePricingService.INPUT_FIELD_CHANGE_DELAY), this.left$);
    this.typed$.pipe(debounce(pause), takeUntilDestroyed()).subscribe((figure) => {
      if (figure != null && figure !== kept()) pass(figure);
      this.shown.set(kept());
    });
  }

  type(figure: Figure): void {
    this.shown.set(figure);
    this.typed$.next(figure);
  }

  /** Pasted text and the key that leaves a field are reported by nothing else. */
  leave(figure?: Figure): void {
    if (figure !== undefined) this.type(figure);
    this.left$.next();
  }
}
