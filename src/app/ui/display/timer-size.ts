/**
 * Names the timer's sizes, as constants and as a type.
 */
export const TimerSize = { SMALL: 'small', MEDIUM: 'medium', LARGE: 'large' } as const;
export type TimerSize = (typeof TimerSize)[keyof typeof TimerSize];
