/*
 * Listens to the native scanner plugin during a user session and turns its responses into notices
 * made of text keys. `setUp` hands the plugin a callback; `processKestrinResponse` then separates
 * errors from other statuses, looks up their keys in the two tables and emits the notice on a
 * subject. The constructor has already connected both subjects to the notification service. A
 * response without an entry in the tables is dropped silently.
 */
import { Injectable, inject } from '@angular/core';
import { BaseService } from '@app/core/base/base-service';
import { usesPeripheralScanner } from '@app/core/platform/device-tests';
import { type NativeShell, nativeShell } from '@app/core/platform/native-shell';
import type { VexaUser } from '@app/core/session/model/user';
import { UserScope } from '@app/core/state/user-scope';
import { NotificationService } from '@app/ui/notifications/notification.service';
import { Subject } from 'rxjs';
import type {
  CorvaskErrorNotice,
  CorvaskMessageNotice,
  KestrinConnectionStatus,
  KestrinPluginResponse,
} from './types';

interface ScannerFacet {
  scanKestrinDevice(callback: (response: KestrinPluginResponse) => void, flag: boolean): void;
}

/**
 * Each level is optional: without them `facet` is undefined and the service stays idle.
 */
interface ScannerShell extends NativeShell {
  readonly kestrin?: { readonly bleperipheral?: ScannerFacet; readonly blecentral?: ScannerFacet };
}

/**
 * The keys must be in capitals, since `errorNotice` converts the code before its lookup.
 * `category` is a status whose own text key comes from `messageMap`: C011 has 'completed' and so
 * gives 'scanComplete'.
 */
const errorMap: Record<string, { category: KestrinConnectionStatus; messageKey: string }> = {
  C001: { category: 'error', messageKey: 'corvask.error.noInternet' },
  C002: { category: 'disconnected', messageKey: 'corvask.error.bluetoothNotEnabled' },
  C003: { category: 'disconnected', messageKey: 'corvask.error.unableToConnectDevice' },
  C004: { category: 'disconnected', messageKey: 'corvask.error.deviceNotFound' },
  C005: { category: 'disconnected', messageKey: 'corvask.error.unableToEnableBluetooth' },
  C006: { category: 'error', messageKey: 'corvask.error.somethingWentWrong' },
  C007: { category: 'connected', messageKey: 'corvask.error.scanningFailed' },
  C008: { category: 'connected', messageKey: 'corvask.error.unableToReadData' },
  C009: { category: 'connected', messageKey: 'corvask.error.unableToWriteData' },
  C010: { category: 'connected', messageKey: 'corvask.error.unableToDisconnect' },
  C011: { category: 'completed', messageKey: 'corvask.error.dataSendFailedToServer' },
  C012: { category: 'completed', messageKey: 'corvask.error.gettingDeviceInfoFailed' },
  C019: { category: 'error', messageKey: 'corvask.error.bluetoothScanPermissionNotGranted' },
};

/**
 * `Record` over the status type makes the compiler demand an entry for a newly added status.
 */
const messageMap: Record<KestrinConnectionStatus, { messageKey: string }> = {
  completed: { messageKey: 'scanComplete' },
  connect: { messageKey: 'connect' },
  connected: { messageKey: 'connected' },
  disconnected: { messageKey: 'disconnected' },
  success: { messageKey: 'success' },
  error: { messageKey: 'error' },
};

/**
 * Tells the user what the phone's scanner plugin reports. The scan itself takes another way. The notices
 * hold keys: the first reports may come before the texts.
 */
@Injectable({ providedIn: 'root' })
export class CorvaskPluginService extends BaseService {
  /**
   * Plain subjects replay nothing, so a later subscriber misses earlier notices.
   */
  readonly onError = new Subject<CorvaskErrorNotice>();
  readonly onMessage = new Subject<CorvaskMessageNotice>();
  readonly errorMap = errorMap;
  readonly messageMap = messageMap;

  private readonly notificationService = inject(NotificationService);

  /**
   * True while the plugin has the real callback; it guards against registering twice and against
   * tearing down what was never started.
   */
  private isStarted = false;

  constructor() {
    super();
    // These subscriptions last as long as the service. `tearDown` leaves them alone, so the next
    // login can use them again.
    this.onError.subscribe((notice) => this.showError(notice));
    this.onMessage.subscribe((notice) => this.showMessage(notice));
    inject(UserScope).onEnd(() => this.tearDown());
  }

  setUp(user: VexaUser): void {
    if (this.isStarted) return;
    this.debugLog('is kestrin ready? ', this.isAvailable());
    // Leaves before the flag is set, so a later call can still start the plugin, for instance
    // after another user logs in.
    if (!this.isAvailable() || !user.profile.dealer.obd_enabled) return;
    this.isStarted = true;
    this.facet?.scanKestrinDevice((response) => this.processKestrinResponse(response), false);
  }

  /** The plugin keeps reporting: from now on to nobody. */
  tearDown(): void {
    if (!this.isStarted) return;
    this.isStarted = false;
    // Hands over an empty callback. As the flag is cleared, the next `setUp` registers the real
    // one again.
    this.facet?.scanKestrinDevice(() => undefined, false);
  }

  isAvailable(): boolean {
    return !!this.facet;
  }

  processKestrinResponse(response: KestrinPluginResponse): void {
    this.debugLog('corvask plugin response', response);
    // `statusCode` is read for errors alone; the other statuses carry their meaning themselves.
    if (response.status === 'error') {
      const notice = this.errorNotice(response.statusCode);
      if (notice) this.onError.next(notice);
      return;
    }
    const notice = this.messageNotice(response.status);
    if (notice) this.onMessage.next(notice);
  }

  /**
   * Null, undefined, an empty or an unknown code give null. For 'c007' the entry of C007 is used,
   * while the notice keeps 'c007' as its code.
   */
  errorNotice(code: string | null | undefined): CorvaskErrorNotice | null {
    const entry = code ? errorMap[code.toUpperCase()] : undefined;
    // Testing `code` again narrows its type to a string for the notice below.
    if (!code || !entry) return null;
    return {
      code,
      message: entry.messageKey,
      category: messageMap[entry.category].messageKey,
    };
  }

  messageNotice(status: KestrinConnectionStatus): CorvaskMessageNotice | null {
    // The plugin's values aren't checked at run time, so a status outside the type must not throw
    // here.
    const messageKey = messageMap[status]?.messageKey;
    return messageKey ? { message: messageKey } : null;
  }

  showError(notice: CorvaskErrorNotice): void {
    this.notificationService.showCorvaskError(notice);
  }

  showMessage(notice: CorvaskMessageNotice): void {
    this.notificationService.showCorvaskMessage(notice);
  }

  /**
   * Looked up anew at each access, so a shell that appears later is still found.
   */
  private get facet(): ScannerFacet | undefined {
    const { kestrin } = nativeShell() as ScannerShell;
    return usesPeripheralScanner() ? kestrin?.bleperipheral : kestrin?.blecentral;
  }
}
