/*
 * Chooses between the phone's and the web's push service, so that whoever injects the token
 * needn't know the platform.
 */
import { InjectionToken, inject } from '@angular/core';
import { isNativeApp } from '@app/core/platform/device-tests';
import { PhonePushNotificationService } from './phone-push-notification.service';
import type { PushNotificationService } from './push-notification.service';
import { WebPushNotificationService } from './web-push-notification.service';

/** The way in which this device gets notifications. */
export const DEVICE_PUSH = new InjectionToken<PushNotificationService>('DEVICE_PUSH', {
  providedIn: 'root',
  // Runs once per root injector, on first use, and asks only for the service of the branch taken.
  factory: () =>
    isNativeApp() ? inject(PhonePushNotificationService) : inject(WebPushNotificationService),
});
