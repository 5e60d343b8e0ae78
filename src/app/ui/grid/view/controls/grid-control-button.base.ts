/*
 * Gives the control buttons their inputs, the grid's state as signals and one path for clicks,
 * which ends early while the button is blocked. Subclasses supply icon, tooltip, visibility and
 * the effect of a click, and override the state methods whose defaults don't fit.
 */
import { Directive, computed, input, output } from '@angular/core';
import { MatTooltip } from '@angular/material/tooltip';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { GridControlButtonComponent } from '@app/ui/buttons/grid-control-button.component';
import type { IconName } from '@app/ui/icons/icon-names';
import { flag } from '@app/ui/input-transforms';
import { GridElements } from '../../model/elements';
import type { GridStore } from '../../store/grid-store';

/** What their common template draws with. */
export const GRID_CONTROL_BUTTON = [GridControlButtonComponent, MatTooltip, TranslatePipe] as const;

/** Base of the round buttons that each drive one thing of a grid. */
@Directive()
export abstract class GridControlButtonBase {
  readonly grid = input.required<GridStore>();
  readonly disabled = input(false, { transform: flag });
  readonly noMargin = input(false, { transform: flag });

  readonly onClick = output();

  abstract readonly iconName: IconName;
  /** Shown on hover and read out. */
  abstract readonly tooltip: string;
  readonly inactiveColor: string | null = null;

  /**
   * Computed signals are lazy, so the required grid input is read on first use and not during
   * construction, where it would throw.
   */
  protected readonly gridState = computed(() => this.grid().view());
  protected readonly elements = computed<GridElements>(() => this.gridState().elements);

  abstract isVisible(): boolean;
  protected abstract executeCustomClickEvent(): void;

  isActive(): boolean {
    return false;
  }

  isHighlighted(): boolean {
    return false;
  }

  /**
   * An override replaces this test, so it has to ask disabled() itself.
   */
  isBlocked(): boolean {
    return this.disabled();
  }

  notificationCount(): number | null {
    return null;
  }

  protected handleClick(): void {
    if (this.isBlocked()) return;
    // Listeners run before the subclass acts, so they still meet the grid as it was before the
    // click.
    this.onClick.emit();
    this.executeCustomClickEvent();
  }
}
