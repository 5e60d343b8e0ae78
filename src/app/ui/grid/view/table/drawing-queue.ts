import { Injectable, OnDestroy } from '@angular/core';

/** So few that nobody who scrolls or types meanwhile feels it. */
const ROWS_AT_ONCE = 4;
/** Time enough to paint what is there already. */
const FRAME = 16;

/** Draws the rows out of sight a few at a time, so that a new page never keeps the browser busy. */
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
    setTimeout(() => this.drawSome(), FRAME);
  }

  private drawSome(): void {
    this.isScheduled = false;
    for (const draw of this.waiting.splice(0, ROWS_AT_ONCE)) draw();
    this.schedule();
  }
}
