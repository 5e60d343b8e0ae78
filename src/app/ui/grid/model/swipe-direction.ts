import { SwipeCode } from '@app/ui/gestures/swipe.directive';

/** The side to which a row is drawn open. */
export const SwipeDirection = { Left: 'left', Right: 'right' } as const;
export type SwipeDirection = (typeof SwipeDirection)[keyof typeof SwipeDirection];

export function swipeDirectionFromGesture(code: number): SwipeDirection | null {
  if (code === SwipeCode.LEFT) return SwipeDirection.Left;
  return code === SwipeCode.RIGHT ? SwipeDirection.Right : null;
}

export interface EnabledSwipes {
  swipeLeftEnabled: boolean;
  swipeRightEnabled: boolean;
}

/** A swipe against the open side closes the row, one to a side that is off never opens it. */
export function nextSwipeDirection(
  current: SwipeDirection | null | undefined,
  swipe: SwipeDirection | null,
  { swipeLeftEnabled, swipeRightEnabled }: EnabledSwipes,
): SwipeDirection | null {
  if (current && current !== swipe) return null;
  const isEnabled = swipe === SwipeDirection.Left ? swipeLeftEnabled : swipeRightEnabled;
  return isEnabled ? swipe : null;
}
