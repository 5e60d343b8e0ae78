import { Directive, inject } from '@angular/core';
import type { VexaUser } from '@app/session/model/user';
import { VexaService } from '@app/session/vexa/vexa.service';
import { BaseService } from '@app/shell/base/base-service';
import { DeviceInfoService } from '@app/shell/platform/device-info.service';
import { LocalSession } from '@app/shell/platform/local-session';

/** Makes this device known to the back end, which then sends notifications to it. */
@Directive()
export abstract class PushNotificationService extends BaseService {
  /** Tells the back end which road leads to the device. */
  protected abstract readonly service: string;
  abstract get isAvailable(): boolean;

  protected user: VexaUser | null = null;
  /** Kept for the life of the page. */
  protected token: string | null = null;
  private registeredProfile: string | null = null;

  private readonly vexaService = inject(VexaService);
  private readonly deviceInfo = inject(DeviceInfoService);

  get ready(): boolean {
    return !!this.token;
  }

  get tokenKey(): string {
    return `${this.service}-token-${this.user?.profile.uuid}`;
  }

  setUp(user: VexaUser): void {
    this.endSubscriptions();
    this.user = user;
  }

  tearDown(): void {
    this.endSubscriptions();
    this.user = null;
  }

  async requestPermission(): Promise<void> {}

  register(token: string): Promise<unknown> {
    this.token = token;
    this.registeredProfile = this.user?.profile.uuid ?? null;
    LocalSession.setItem(this.tokenKey, token);
    return this.vexaService.registerDevice({
      ...this.deviceInfo.get(),
      token,
      service: this.service,
    });
  }

  /** Otherwise the device would go on showing what the user before was sent. */
  protected get isRegistered(): boolean {
    return this.ready && this.registeredProfile === this.user?.profile.uuid;
  }
}
