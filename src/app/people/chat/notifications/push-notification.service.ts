import { Directive, inject } from '@angular/core';
import { BaseService } from '@app/core/base/base-service';
import { DeviceInfoService } from '@app/core/platform/device-info.service';
import { LocalSession } from '@app/core/platform/local-session';
import type { VexaUser } from '@app/core/session/model/user';
import { VexaService } from '@app/core/session/vexa/vexa.service';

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
