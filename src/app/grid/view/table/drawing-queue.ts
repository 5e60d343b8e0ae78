import { Injectable, OnDestroy } from '@angular/core';

/** So few that drawing them is never felt. */
const ROWS_AT_ONCE = 5;
/** After which a busy browser draws them all the same. */
const LONGEST_WAIT = 50;

/** Draws the rows out of sight in the browser's pauses, so that no page keeps it busy. */
@Injectable()
export class DrawingQueue implements OnDestroy {
  private waiting: (() => void)[] = [];
  private isScheduled = false;

  add(draw: () => void): void {
    this.waiting.push(draw);
    this.schedule();
  }

  remove(draw: () => void): void {
    this.waiting = this.waiting.filter((other) => other !== draw);
  }

  ngOnDestroy(): void {
    this.waiting = [];
  }

  private schedule(): void {
    if (this.isScheduled || !this.waiting.length) return;
    this.isScheduled = true;
    const pause = globalThis.requestIdleCallback ?? ((run: () => void) => setTimeout(run, 16));
    pause(() => this.drawSome(), { timeout: LONGEST_WAIT });
  }

  private drawSome(): void {
    this.isScheduled = false;
    for (const draw of this.waiting.splice(0, ROWS_AT_ONCE)) draw();
    this.schedule();
  }
}
