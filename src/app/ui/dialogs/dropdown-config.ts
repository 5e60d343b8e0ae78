import type { WindowState } from '@app/core/state/window-state';

export const DropdownPlacement = { ABOVE: 'ABOVE', BELOW: 'BELOW' } as const;
export type DropdownPlacement = (typeof DropdownPlacement)[keyof typeof DropdownPlacement];

type Offset = string | null | undefined;

/** Where a `dropdown` hangs and what it looks like. */
export class DropdownConfig {
  /** The box's element id; needed to measure a box that is placed above its anchor. */
  id?: string | null = null;
  placement?: DropdownPlacement | null = DropdownPlacement.BELOW;
  abovePlacementVerticalMargin?: number | null = 16;
  positionFromTop?: Offset = null;
  positionFromBottom?: Offset = null;
  positionFromRight?: Offset = null;
  positionFromLeft?: Offset = null;
  hasArrow?: boolean | null = true;
  arrowPositionFromRight?: Offset = '15px';
  arrowPositionFromLeft?: Offset = null;
  arrowPositionFromTop?: Offset = null;
  arrowPositionFromBottom?: Offset = null;
  width?: string | null = '50%';
  padding?: string | null = null;
  backgroundColor?: string | null = null;
  /** A bottom sheet at every screen size. */
  isMaxHeight?: boolean | null = null;
  /** A bottom sheet up to 1,023 pixels. */
  isFullScreenMobile?: boolean | null = null;
  hasCloseButton?: boolean | null = false;
  closeButtonPositionFromRight?: Offset = '12px';
  closeButtonPositionFromTop?: Offset = '12px';

  /** The defaults under the given record; a key given with an absent value clears its default. */
  static create(partial: Partial<DropdownConfig> = {}): DropdownConfig {
    if (partial.placement === DropdownPlacement.ABOVE) checkPlacedAbove(partial);
    return Object.assign(new DropdownConfig(), partial);
  }
}

function checkPlacedAbove({ positionFromTop, id }: Partial<DropdownConfig>): void {
  if (positionFromTop) {
    throw new Error(
      'Invalid configuration.  If placement is ABOVE, positionFromTop can not be set.  Use abovePlacementVerticalMargin.  This will be added to the content height to place appropriately.',
    );
  }
  if (!id) throw new Error('An id must be provided when placement is ABOVE.');
}

/** What changes with the window; keys that it doesn't return keep their values. */
export type DropdownConfigReducer = (state: WindowState) => Partial<DropdownConfig>;

/** Classes of the kit's own overlays: a click in a date picker or an option list isn't outside. */
export const OVERLAY_CLICK_CLASSES = [
  'mat-datepicker-content',
  'mat-calendar-table',
  'cdk-overlay-transparent-backdrop',
  'mdc-list-item__primary-text',
];
