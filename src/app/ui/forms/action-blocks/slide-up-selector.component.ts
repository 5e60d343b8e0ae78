/*
 * Opens and closes a list of options by giving its container a height. toggle() flips the open
 * state and reports it; select() reports the chosen value and then closes through toggle(). After
 * rendering, an effect measures the list, because the pixel height depends on what is drawn. With
 * inPlace the list starts open at its natural height, has no overlay and stays open after a
 * choice.
 */
import {
  Component,
  ElementRef,
  afterRenderEffect,
  computed,
  inject,
  input,
  linkedSignal,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { BrontideColor } from '@app/core/common/colors';
import { PillButtonComponent } from '@app/ui/buttons/pill-button.component';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { flag, or } from '@app/ui/input-transforms';
import { OverlayComponent } from '@app/ui/inputs/overlay.component';
import type { UiText } from '@app/ui/ui-text';
import { OptionStatuses, SelectableOption, SelectableOptionDisplayType } from './selectable-option';
import { SelectableOptionsComponent } from './selectable-options.component';

/**
 * Pixels kept free between the open list and the top of the window.
 */
const MARGIN_ABOVE = 8;

/** A button from which the options slide up. */
@Component({
  selector: 'slide-up-selector',
  imports: [BrontIconComponent, OverlayComponent, PillButtonComponent, SelectableOptionsComponent],
  templateUrl: './slide-up-selector.component.html',
  styleUrl: './slide-up-selector.component.scss',
})
export class SlideUpSelectorComponent {
  readonly buttonLabel = input<UiText>();
  readonly options = input([], { transform: or<readonly SelectableOption[]>([]) });
  readonly statuses = input<OptionStatuses | null>();
  readonly displayType = input<SelectableOptionDisplayType | null>();
  readonly disabled = input(false, { transform: flag });
  /** Shown as they are. */
  readonly errorMessages = input([], { transform: or<readonly string[]>([]) });
  readonly overlayEnabled = input(false, { transform: flag });
  readonly overlayZIndex = input<number | null>();
  /** The list is there from the start, and takes room of its own: it covers nothing. */
  readonly inPlace = input(false, { transform: flag });
  readonly width = input('100%', { transform: or('100%') });

  readonly onDrawerToggled = output<boolean>();
  readonly onSelection = output<string>();

  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly content = viewChild.required<ElementRef<HTMLElement>>('content');

  protected readonly BrontideColor = BrontideColor;
  /**
   * Writable, so toggle() can flip it, yet it starts again from inPlace() whenever that input
   * changes.
   */
  protected readonly isOpen = linkedSignal(() => this.inPlace());
  private readonly openHeight = signal(0);
  /**
   * Gives '0' when closed, 'auto' in place, and otherwise the measured height, such as '240px'.
   */
  protected readonly height = computed(() => {
    if (!this.isOpen()) return '0';
    return this.inPlace() ? 'auto' : `${this.openHeight()}px`;
  });
  protected readonly hasOverlay = computed(
    () => this.overlayEnabled() && this.isOpen() && !this.inPlace(),
  );

  constructor() {
    // Runs in the read phase, when the new options are already in the DOM; measured earlier, the
    // height would be that of the former list.
    afterRenderEffect({
      read: () => {
        // Whatever changes the height of the list.
        this.options();
        this.errorMessages();
        this.displayType();
        // isOpen() is read here too, so opening the list triggers a measurement. While it is
        // closed the old height stays, unused.
        if (this.isOpen() && !this.inPlace()) this.openHeight.set(this.measure());
      },
    });
  }

  protected toggle(): void {
    if (this.disabled()) return;
    this.isOpen.update((isOpen) => !isOpen);
    // Read after the update, so true means that the list has just opened.
    this.onDrawerToggled.emit(this.isOpen());
  }

  protected select(value: string): void {
    if (this.disabled()) return;
    this.onSelection.emit(value);
    // The choice goes out first, then the closing. toggle() flips whatever state there is, so
    // select() presumes an open list.
    if (!this.inPlace()) this.toggle();
  }

  /** As high as the list, but never beyond the top of the window: then the list scrolls. */
  private measure(): number {
    // The top is relative to the window. With the host at 300 there are 292 pixels free: a list of
    // 400 gets 292, one of 200 keeps 200. With the host at 5 the result is -3, which is raised to
    // 0.
    const free = this.host.getBoundingClientRect().top - MARGIN_ABOVE;
    return Math.min(this.content().nativeElement.offsetHeight, Math.max(free, 0));
  }
}
