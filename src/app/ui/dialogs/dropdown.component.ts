/*
 * Draws a panel from one configuration signal, which is filled in steps: the host's settings over
 * the defaults, then what the reducer returns for the window, then a measured offset if the panel
 * is placed above its anchor. Whether it counts as a sheet follows from configuration and window
 * together, and decides on arrows, the "Back" button, scrolling and the chat corner. Closing is
 * only reported through the two outputs.
 */
import {
  Component,
  DOCUMENT,
  DestroyRef,
  ElementRef,
  OnInit,
  afterNextRender,
  computed,
  effect,
  inject,
  input,
  output,
  signal,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ChatCornerService } from '@app/core/state/chat-corner.service';
import { WindowState } from '@app/core/state/window-state';
import { WindowService } from '@app/core/state/window.service';
import { childrenHeightById } from '@app/core/utils/element-heights';
import { debounceTime, skip } from 'rxjs';
import { BrontIconComponent } from '../icons/bront-icon.component';
import { flag, or } from '../input-transforms';
import { ClickOutsideDirective } from '../inputs/click-outside.directive';
import { DropdownConfig, DropdownConfigReducer, DropdownPlacement } from './dropdown-config';
import { closeOnEscape } from './escape';
import { swallowOutsideClicks } from './outside-clicks';

/**
 * Milliseconds without a further window state before the latest one is applied.
 */
const RESIZE_PAUSE = 75;

/**
 * A panel around the host's content. It never hides itself: the host removes it when it reports a
 * click outside, as which the Escape key counts too. Of one that stays open, Escape presses the cross.
 */
@Component({
  selector: 'dropdown',
  imports: [BrontIconComponent, ClickOutsideDirective],
  templateUrl: './dropdown.component.html',
  styleUrl: './dropdown.component.scss',
})
export class DropdownComponent implements OnInit {
  /**
   * Read once, in `ngOnInit`; a later value changes nothing.
   */
  readonly initialConfig = input<Partial<DropdownConfig> | null>();
  /**
   * Called at the start and after each pause in resizing; a new function has no effect before the
   * next window state.
   */
  readonly configReducer = input<DropdownConfigReducer | null>();
  readonly ignoreableCloseClickClasses = input([], { transform: or<readonly string[]>([]) });

  /** The host doesn't close it when the user goes on beside it with the mouse. */
  readonly staysOpen = input(false, { transform: flag });

  readonly onOutsideClick = output<true>();
  readonly onCloseButtonClick = output();

  private readonly windowService = inject(WindowService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  /**
   * Taken while the component is created, before anything inside the panel can get the focus.
   */
  private readonly focusBefore = inject(DOCUMENT).activeElement as HTMLElement | null;
  private readonly windowState = signal<Partial<WindowState>>({});

  protected readonly config = signal(new DropdownConfig());
  protected readonly isAbove = computed(() => this.config().placement === DropdownPlacement.ABOVE);
  /** It lies at the lower edge of the window, as in the styles. */
  private readonly isSheet = computed(() => {
    const { isMaxHeight, isFullScreenMobile } = this.config();
    const { isTablet, isMobileLandscapeDown } = this.windowState();
    return !!(isMaxHeight || (isFullScreenMobile && (isTablet || isMobileLandscapeDown)));
  });
  protected readonly hideAllArrows = computed(() => !this.config().hasArrow || this.isSheet());
  /**
   * Class names become one selector: ['a', 'b'] gives '.a,.b'.
   */
  protected readonly ignored = computed(() =>
    this.ignoreableCloseClickClasses()
      .map((name) => `.${name}`)
      .join(','),
  );

  constructor() {
    // The undefined keeps the default of being open as long as the component lives. With `isSheet`
    // as the last argument, "Back" closes a sheet but not a small panel.
    closeOnEscape(() => this.closeByKey(), undefined, this.isSheet);
    swallowOutsideClicks(
      (isByFinger) => isByFinger || !this.staysOpen(),
      this.ignored,
      () => this.staysOpen() && this.onCloseButtonClick.emit(),
    );
    afterNextRender({ read: () => this.liftAboveAnchor() });
    // Once it has its place: it may open beyond the edge of what scrolls around it.
    afterNextRender({ read: () => setTimeout(() => this.bringIntoView()) });
    const chatCorner = inject(ChatCornerService);
    // The cleanup runs when the panel stops being a sheet and when it is destroyed, so the corner
    // doesn't stay covered.
    effect((onCleanup) => {
      if (this.isSheet()) onCleanup(chatCorner.cover());
    });
  }

  ngOnInit(): void {
    // Comes before `applyWindow`, whose changes are laid over it. Throws if a panel placed above
    // has no id or is given a top offset.
    this.config.set(DropdownConfig.create(this.initialConfig() ?? {}));
    this.applyWindow(this.windowService.getState());
    // The first state is skipped because the current one has just been applied.
    this.windowService.state$
      .pipe(skip(1), debounceTime(RESIZE_PAUSE), takeUntilDestroyed(this.destroyRef))
      .subscribe((state) => this.applyWindow(state));
  }

  protected close(): void {
    // Before the outputs: once the host has removed the panel, it no longer holds the focus and
    // nothing would be given back.
    this.giveFocusBack();
    this.onOutsideClick.emit(true);
    this.onCloseButtonClick.emit();
  }

  private closeByKey(): void {
    this.giveFocusBack();
    if (this.staysOpen()) this.onCloseButtonClick.emit();
    else this.onOutsideClick.emit(true);
  }

  private giveFocusBack(): void {
    // Focus that has already moved elsewhere on the page is left there.
    if (this.element.matches(':focus-within')) this.focusBefore?.focus();
  }

  private applyWindow(state: WindowState): void {
    // A copy, since a signal given the same object again would not notify.
    this.windowState.set({ ...state });
    const changes = this.configReducer()?.(state);
    // Laid over the current values, not the defaults: a width of 300px returned for a narrow
    // window stays until the reducer returns another width.
    if (changes) this.config.update((config) => ({ ...config, ...changes }));
  }

  private bringIntoView(): void {
    if (this.isSheet()) return;
    // 'nearest' scrolls no further than needed, and not at all if the panel is in view.
    this.element.querySelector('.dropdown')?.scrollIntoView?.({ block: 'nearest' });
  }

  /** Only a drawn box has a height; it is measured once. */
  private liftAboveAnchor(): void {
    const { id, isFullScreenMobile, abovePlacementVerticalMargin } = this.config();
    if (!this.isAbove() || !id) return;
    if (isFullScreenMobile && this.windowState().isMobileLandscapeDown) return;
    // A content height of 200 with the default margin of 16 gives a top offset of -216px.
    const height = childrenHeightById(id) + (abovePlacementVerticalMargin ?? 0);
    this.config.update((config) => ({ ...config, positionFromTop: `${-height}px` }));
  }
}
