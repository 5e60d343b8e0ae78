/*
 * Keeps one of the projected tabs active. An effect applies selectedIndex as soon as there are
 * tabs; later the choice comes through selectTab or selectTabIndex. These paths all end in
 * activate, which writes the `active` model of each tab.
 */
import { Directive, contentChildren, effect, input, model, untracked } from '@angular/core';
import { BrontideColor } from '@app/core/common/colors';
import { flag, or } from '../input-transforms';
import { TabBase } from './tab.base';
import { TabsFlavor } from './tabs-flavor';

const { Blue, White } = BrontideColor;

/** A tab bar that collects the tabs placed inside it and keeps the active one itself. */
@Directive({ host: { '[class.rounded]': 'rounded()' } })
export abstract class TabsBase {
  readonly borderColor = input(Blue, { transform: or<string>(Blue) });
  readonly backgroundColor = input(White, { transform: or<string>(White) });
  readonly textColor = input(Blue, { transform: or<string>(Blue) });
  readonly selectedTextColor = input(White, { transform: or<string>(White) });
  readonly selectedBackgroundColor = input(Blue, { transform: or<string>(Blue) });
  readonly selectedBorderColor = input(Blue, { transform: or<string>(Blue) });
  readonly readOnly = input(false, { transform: flag });
  readonly rounded = input(false, { transform: flag });
  readonly evenlySpaced = input(false, { transform: flag });
  readonly selectedIndex = model<number | null>(0);
  readonly flavor = input('original', { transform: or<TabsFlavor>('original') });

  readonly tabFlavors = TabsFlavor;
  readonly tabs = contentChildren(TabBase);

  /** Whether a later change of `selectedIndex` moves the selection, too. */
  protected readonly followsSelectedIndex: boolean = false;
  /**
   * Set by the first index that is applied. From then on the effect changes nothing, unless a
   * subclass follows the index and the bar isn't read-only.
   */
  private areCollected = false;

  constructor() {
    effect(() => {
      const index = this.selectedIndex() ?? 0;
      // Untracked, so that only selectedIndex and the list of tabs rerun the effect, not the
      // signals that applyIndex reads.
      if (this.tabs().length) untracked(() => this.applyIndex(index));
    });
  }

  /** The user's choice. */
  selectTab(tab: TabBase, index: number): void {
    // Stored even in a read-only bar, where the active tab stays and onSelect is silent.
    this.selectedIndex.set(index);
    if (this.readOnly()) return;
    this.activate(tab);
    tab.onSelect.emit(tab);
  }

  /** The screen's choice: it reports nothing. */
  selectTabIndex(index: number): void {
    this.selectedIndex.set(index);
    this.activate(this.tabs()[index]);
  }

  /**
   * Falls back to the first tab while none is active, so that the bar can still be reached.
   */
  protected isReached(tab: TabBase, isFirst: boolean): boolean {
    return tab.active() || (isFirst && !this.tabs().some(({ active }) => active()));
  }

  private applyIndex(index: number): void {
    if (this.areCollected && (!this.followsSelectedIndex || this.readOnly())) return;
    this.areCollected = true;
    this.activate(this.tabs()[index]);
  }

  /**
   * An index outside the list arrives as undefined, which matches no tab and so leaves all of them
   * inactive.
   */
  private activate(chosen: TabBase | undefined): void {
    for (const tab of this.tabs()) tab.active.set(tab === chosen);
  }
}
