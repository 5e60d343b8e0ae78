import { Injectable, computed, effect, signal } from '@angular/core';

/** Where the chat button stands, in pixels from the edges of the window. */
export interface ChatButtonPlace {
  bottom: number;
  right: number;
  size: number;
}

interface Bar {
  element: HTMLElement;
  hasRoom: boolean;
}

/** What a bar takes of the corner, measured upwards from the window's lower edge. */
interface Taken {
  from: number;
  to: number;
  hasRoom: boolean;
}

const EDGE = 15;
const SIZE = 60;
/** With each pixel or so that a bar moves in or out. */
const STEPS = Array.from({ length: 101 }, (_, index) => index / 100);
const OWN_PLACE: ChatButtonPlace = { bottom: EDGE, right: EDGE, size: SIZE };

/**
 * The lower right corner of the window, which the chat button shares with every page. Whatever lies
 * there registers and gets back how to leave.
 *
 * What scrolls below the button takes `--corner-height` as padding, so that its end comes free.
 */
@Injectable({ providedIn: 'root' })
export class ChatCornerService {
  /** Written by the chat. */
  readonly iconVisible = signal(false);
  /** The chat's window is open, which leaves little room on a phone. */
  readonly chatOpen = signal(false);

  private readonly sheets = signal(0);
  private readonly bars = new Set<Bar>();
  private readonly taken = signal<readonly Taken[]>([]);
  private moves?: IntersectionObserver;

  /** Under an open sheet or dialog the button is hidden. */
  readonly isCovered = computed(() => this.sheets() > 0);
  readonly place = computed(() => freePlace(this.taken()));

  constructor() {
    const page = document.documentElement;
    this.followMoves();
    addEventListener('resize', () => this.followMoves());
    effect(() => page.style.setProperty('--corner-height', `${this.height()}px`));
  }

  /** For an open sheet or dialog. */
  cover(): () => void {
    this.sheets.update((count) => count + 1);
    let isOver = false;
    return () => {
      if (!isOver) this.sheets.update((count) => count - 1);
      isOver = true;
    };
  }

  /** For a bar: the button stands above it or, where it leaves room at its right end, in it. */
  keepClear(element: HTMLElement, { hasRoom = false } = {}): () => void {
    const bar = { element, hasRoom };
    this.bars.add(bar);
    this.moves?.observe(element);
    return () => {
      this.bars.delete(bar);
      this.moves?.unobserve(element);
      // What stood above it comes down with the next frame.
      requestAnimationFrame(() => this.measure());
    };
  }

  private height(): number {
    const { bottom, size } = this.place();
    const taken = this.taken().filter(({ hasRoom }) => !hasRoom);
    const isAfloat = this.iconVisible() && size === SIZE;
    return Math.max(0, isAfloat ? bottom + size : 0, ...taken.map(({ to }) => to));
  }

  /**
   * Bars move with what loads above them, and some time after the window. One edge of the observed
   * strip lies across a bar in the corner, or a move inside the strip would not be heard of.
   */
  private followMoves(): void {
    this.measure();
    // Unit tests have no layout to follow.
    if (!window.IntersectionObserver) return;
    this.moves?.disconnect();
    const rootMargin = `${90 - innerHeight}px 0px -36px -50%`;
    this.moves = new IntersectionObserver(() => this.measure(), { rootMargin, threshold: STEPS });
    for (const { element } of this.bars) this.moves.observe(element);
  }

  private measure(): void {
    const { innerWidth, innerHeight } = window;
    const taken = [...this.bars].map(({ element, hasRoom }) => {
      const { top, bottom, right } = element.getBoundingClientRect();
      return { from: innerHeight - bottom, to: innerHeight - top, right, hasRoom };
    });
    const reach = EDGE + SIZE;
    this.taken.set(
      taken.filter(
        ({ from, to, right }) => to > from && from < reach && to > 0 && right > innerWidth - reach,
      ),
    );
  }
}

function freePlace(taken: readonly Taken[]): ChatButtonPlace {
  const isFree = ({ bottom, size }: ChatButtonPlace, own?: Taken) =>
    taken.every((each) => each === own || each.to <= bottom || each.from >= bottom + size);
  for (const bar of taken.filter(({ hasRoom }) => hasRoom)) {
    const place = placeIn(bar);
    // Not in one that lies mostly below the window.
    if (place.bottom > -EDGE && isFree(place, bar)) return place;
  }
  if (isFree(OWN_PLACE)) return OWN_PLACE;
  return { ...OWN_PLACE, bottom: Math.max(...taken.map(({ to }) => to)) + EDGE };
}

function placeIn({ from, to }: Taken): ChatButtonPlace {
  const size = Math.min(SIZE, to - from - 4);
  return { right: EDGE, bottom: from + (to - from - size) / 2, size };
}
