/*
 * Derives from the page's inputs which panels show, which are covered and whether the actions bar
 * appears. It holds no records or selection: choices leave through the outputs, and the page
 * answers by changing the inputs. The only state of its own is the pair of signals telling whether
 * a watched element reaches beyond the window, and these become classes on the host.
 */
import { NgTemplateOutlet } from '@angular/common';
import {
  AfterViewInit,
  Component,
  DOCUMENT,
  computed,
  inject,
  input,
  output,
  signal,
} from '@angular/core';
import { BaseComponent } from '@app/core/base/base-component';
import type { Choice, ChoiceId } from '@app/core/common/choices';
import { WindowService } from '@app/core/state/window.service';
import {
  FloatingAction,
  FloatingActionsBarComponent,
} from '@app/ui/choices/floating-actions-bar.component';
import { ToggleButtonsConfig } from '@app/ui/choices/toggle-buttons-config';
import { ToggleButtonsComponent } from '@app/ui/choices/toggle-buttons.component';
import { RowKeysDirective } from '@app/ui/display/row-keys.directive';
import { flag, flagOr, or } from '@app/ui/input-transforms';
import { OverlayComponent } from '@app/ui/inputs/overlay.component';
import type { StyleRecord, UiText } from '@app/ui/ui-text';
import { debounceTime, fromEvent, merge, startWith } from 'rxjs';
import { ContactBrowserSearchComponent } from './contact-browser-search.component';
import { ContactBrowserViewType } from './contact-browser-view-type';

/**
 * Frame of the screens that show a list of people or records beside the chosen one. The page keeps
 * the records and fills the slots; on phones and tablets it also says which panel shows.
 */
@Component({
  selector: 'contact-browser-container',
  imports: [
    ContactBrowserSearchComponent,
    FloatingActionsBarComponent,
    NgTemplateOutlet,
    OverlayComponent,
    RowKeysDirective,
    ToggleButtonsComponent,
  ],
  templateUrl: './contact-browser-container.component.html',
  styleUrl: './contact-browser-container.component.scss',
  host: {
    '[class.top-hidden]': 'topHidden()',
    '[class.bottom-hidden]': 'bottomHidden()',
    '[class.browser-visible]': 'browserVisible()',
  },
})
export class ContactBrowserContainerComponent extends BaseComponent implements AfterViewInit {
  /** Without tabs there is no search box either. */
  readonly tabChoices = input<readonly Choice<ChoiceId | null, UiText>[] | null>(null);
  readonly selectedTab = input<ChoiceId | null>(null);
  readonly tabCounts = input(
    {},
    {
      transform: or<Readonly<Record<string, number | null | undefined>>>({}),
    },
  );
  readonly tabsDisabled = input(false, { transform: flag });
  readonly toggleButtonsConfig = input(ToggleButtonsConfig.BlackAndWhiteWithGreyBorder, {
    transform: or(ToggleButtonsConfig.BlackAndWhiteWithGreyBorder),
  });
  readonly searchVisible = input(false, { transform: flag });
  readonly searchTerm = input<string | null>(null);
  readonly searchDisabled = input(false, { transform: flag });
  /**
   * Null and undefined count as none checked.
   */
  readonly numChecked = input<number | null>();
  readonly isEditingSelectedItem = input(false, { transform: flag });
  /**
   * Matters only off the desktop, where it must name a panel for that panel to show.
   */
  readonly currentMobileView = input<ContactBrowserViewType | null>();
  readonly showBrowserOverlayWhenEditingSelectedItem = input(true, { transform: flagOr(true) });
  readonly showDetailOverlayWhenItemsSelected = input(true, { transform: flagOr(true) });
  readonly browserStyle = input({}, { transform: or<StyleRecord>({}) });
  readonly showSelectedListBorder = input(true, { transform: flagOr(true) });
  readonly actions = input<readonly FloatingAction[] | null>(null);
  readonly disabledActions = input({}, { transform: or<Partial<Record<ChoiceId, boolean>>>({}) });
  readonly actionsBarStyle = input({}, { transform: or<StyleRecord>({}) });
  readonly actionsSingularLabel = input<UiText>('common.Selected');
  readonly actionsPluralLabel = input<UiText>('common.Selected');
  readonly actionsBarCloseButtonAlwaysHidden = input(false, { transform: flag });
  readonly keepActionsBarInsideDetailPanel = input(false, { transform: flag });
  /**
   * Outweighs the other conditions for the bar, editing and checked rows included.
   */
  readonly forceHideActionsBar = input(false, { transform: flag });
  readonly useSafariHeightAdjustment = input(true, { transform: flagOr(true) });
  /** The element whose place on the screen the phone layout follows. */
  readonly parentContainerId = input<string | null>(null);

  readonly onBrowserTabSelected = output<ChoiceId | null>();
  readonly searchExecuted = output<string>();
  readonly actionClicked = output<ChoiceId>();
  readonly actionsCloseButtonClicked = output();

  private readonly document = inject(DOCUMENT);
  private readonly isDesktop = inject(WindowService).isDesktop;

  /**
   * These two stay false unless `parentContainerId` names an element that exists once the view is
   * ready.
   */
  protected readonly topHidden = signal(false);
  protected readonly bottomHidden = signal(false);
  protected readonly hasChecked = computed(() => (this.numChecked() ?? 0) > 0);
  /**
   * On a desktop this and `detailVisible` are both true. Elsewhere at most one is, and neither
   * while `currentMobileView` is null or undefined.
   */
  protected readonly browserVisible = computed(() => this.isShown(ContactBrowserViewType.Browser));
  protected readonly detailVisible = computed(() => this.isShown(ContactBrowserViewType.Detail));
  /**
   * Editing covers the list, and checked rows cover the detail below; the page can switch off
   * either cover by its own input.
   */
  protected readonly browserCovered = computed(
    () => this.isEditingSelectedItem() && this.showBrowserOverlayWhenEditingSelectedItem(),
  );
  protected readonly detailCovered = computed(
    () => this.hasChecked() && this.showDetailOverlayWhenItemsSelected(),
  );
  /**
   * Needs at least one action and a reason to act. With two actions and `numChecked` 1 the bar
   * shows; with `numChecked` 0 it shows only during editing.
   */
  protected readonly actionsBarVisible = computed(
    () =>
      !!this.actions()?.length &&
      (this.isEditingSelectedItem() || this.hasChecked()) &&
      !this.forceHideActionsBar(),
  );

  /**
   * The id is read once, after the first rendering: a later change of the input isn't followed,
   * and an element added later isn't found.
   */
  ngAfterViewInit(): void {
    const id = this.parentContainerId();
    const element = id ? this.document.getElementById(id) : null;
    if (element) this.watchPosition(element);
  }

  private isShown(view: ContactBrowserViewType): boolean {
    // The window comes first, so a view left over from a narrow screen doesn't hide a panel on a
    // desktop.
    return !!this.isDesktop() || this.currentMobileView() === view;
  }

  /** Phone browsers move the page under their own bars while it is dragged. */
  private watchPosition(element: HTMLElement): void {
    // The listeners don't cancel the touch, so the browser needn't wait for them before it
    // scrolls.
    const passive = { passive: true };
    // A touch is measured as it starts. Moves are measured once 100 ms pass without another, so a
    // long drag doesn't force a layout reading at each event.
    const moves = merge(
      fromEvent(element, 'touchstart', passive),
      fromEvent(element, 'touchmove', passive).pipe(debounceTime(100)),
    );
    // The null stands for no event; it brings a first measurement before anybody touches the
    // element.
    this.takeUntilDestroyed(moves.pipe(startWith(null))).subscribe(() => {
      const { top, bottom } = element.getBoundingClientRect();
      // With a window 800 high, an element from -20 to 810 sets both signals. One from 0 to 800
      // fits exactly and sets neither.
      this.topHidden.set(top < 0);
      this.bottomHidden.set(bottom > window.innerHeight);
    });
  }
}
