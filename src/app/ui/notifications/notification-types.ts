import type { ComponentRef, OutputRefSubscription } from '@angular/core';
import type { TextInput } from '@app/core/translation/translation.service';

/** Also the class of the box. */
export const NotificationType = {
  SUCCESS: 'success',
  ERROR: 'error',
  ACTION_REQUIRED: 'action-required',
  ACTION_REQUIRED_ERROR: 'action-required-error',
  WARNING: 'warning',
  INLINE_ERROR: 'inline-error',
} as const;
export type NotificationType = (typeof NotificationType)[keyof typeof NotificationType];

export const NotificationClassName = {
  StandardAlert: 'standard-alert',
  /** Takes room in the page in place of lying over it: for messages that nobody can close. */
  InPage: 'in-page',
} as const;

export interface NotificationOptions {
  /** Closes the toast by itself when above 0. */
  timeoutInMs?: number;
  /** Where to look for the outlet; the whole document when missing. */
  targetElement?: Element | null;
  /** When missing, only boxes that ask for an action have one. */
  showCloseButton?: boolean | null;
  showIcon?: boolean;
  linkText?: string;
  /** The toast stays open; handlers close it themselves. */
  linkHandler?: (event: Event) => void;
  textAfterLink?: string;
  /** The object on which `linkHandler` and `onClose` run. */
  context?: unknown;
  /** Runs when the user closes the toast, not when its time is over. */
  onClose?: () => void;
  className?: string;
  style?: string;
  styles?: Record<string, string>;
  /** The message is HTML. */
  preformatted?: boolean;
}

export const NotificationOptions = {
  create: (partial: NotificationOptions = {}): NotificationOptions => ({
    showIcon: true,
    ...partial,
  }),
};

export interface NotificationInput {
  type: NotificationType;
  text: TextInput;
  options?: NotificationOptions;
}

/** What the show operations answer and `closeNotification` takes. */
export interface NotificationHandle {
  componentRef: ComponentRef<unknown>;
  actionSubscriptionRef?: OutputRefSubscription;
  closeSubscriptionRef?: OutputRefSubscription;
}
