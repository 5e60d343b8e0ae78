import { Injectable, OnDestroy } from '@angular/core';
import { FRAME } from '@app/ui/next-picture';
import { partition } from 'lodash-es';

/** So few that nobody who scrolls or types meanwhile feels it. */
const ROWS_AT_ONCE = 4;

/** Draws the rows out of sight a few at a time, so that a new page never keeps the browser busy. */
@Injectable()
export class DrawingQueue implements OnDestroy {
  private readonly waiting = new Map<HTMLElement, () => void>();
  private isScheduled = false;

  add(row: HTMLElement, draw: () => void): void {
    this.waiting.set(row, draw);
    this.schedule();
  }

  remove(row: HTMLElement): void {
    this.waiting.delete(row);
  }

  ngOnDestroy(): void {
    this.waiting.clear();
  }

  private schedule(): void {
    if (this.isScheduled || !this.waiting.size) return;
    this.isScheduled = true;
    setTimeout(() => this.drawSome(), FRAME);
  }

  private drawSome(): void {
    this.isScheduled = false;
    // Whoever scrolls faster than this needn't wait for the rows above.
    const rows = partition([...this.waiting.keys()], isSeen).flat();
    for (const row of rows.slice(0, ROWS_AT_ONCE)) {
      this.waiting.get(row)?.();
      this.waiting.delete(row);
    }
    this.schedule();
  }
}

function isSeen(row: HTMLElement): boolean {
  const { top, bottom } = row.getBoundingClientRect();
  return bottom > 0 && top < innerHeight;
}
