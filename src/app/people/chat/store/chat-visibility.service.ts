import { Injectable, computed, effect, inject, signal } from '@angular/core';
import { toObservable } from '@angular/core/rxjs-interop';
import { ChatCornerService } from '@app/core/state/chat-corner.service';

/** Distances from the edges of the window, and the button's width. */
export interface ChatIconPosition {
  bottom: string;
  right: string;
  size: string;
}

/** What a page has put where the icon would be. */
export interface ChatVisibilityCustomProps {
  auctionsRunFilterOpen: boolean;
  auctionsLaneFilterOpen: boolean;
  mobileFiltersVisible: boolean;
  odometerPanelInputFocused: boolean;
}

/** Says whether the chat icon is shown and where. Lists and pages speak to it through the corner. */
@Injectable({ providedIn: 'root' })
export class ChatVisibilityService {
  private readonly corner = inject(ChatCornerService);
  private readonly isRunning = signal(false);
  private readonly customProps = signal<ChatVisibilityCustomProps>({
    auctionsRunFilterOpen: false,
    auctionsLaneFilterOpen: false,
    mobileFiltersVisible: false,
    odometerPanelInputFocused: false,
  });

  readonly isVisible = computed(() => {
    const isCovered = this.corner.isCovered() || Object.values(this.customProps()).some(Boolean);
    return this.isRunning() && !isCovered;
  });
  readonly position = computed<ChatIconPosition>(() => {
    const { bottom, right, size } = this.corner.place();
    return { bottom: `${bottom}px`, right: `${right}px`, size: `${size}px` };
  });

  readonly iconVisible$ = toObservable(this.isVisible);
  readonly position$ = toObservable(this.position);
  readonly widgetMinimized$ = toObservable(computed(() => !this.corner.chatOpen()));

  constructor() {
    effect(() => this.corner.iconVisible.set(this.isVisible()));
  }

  init(): void {
    this.isRunning.set(true);
  }

  tearDown(): void {
    this.isRunning.set(false);
  }

  setCustomProps(props: Partial<ChatVisibilityCustomProps>): void {
    this.customProps.update((held) => ({ ...held, ...props }));
  }
}
