import { Injectable, inject } from '@angular/core';
import { Translatable } from '@app/core/common/translatable';
import { logError } from '@app/core/session/http/errors';
import { UserScope } from '@app/core/state/user-scope';
import { changesSince } from '@app/core/utils/changes-since';
import { sameStill } from '@app/core/utils/still';
import type { ConfirmCancelModalConfig } from '@app/ui/dialogs/confirm-modal-config';
import { ConfirmService } from '@app/ui/dialogs/confirm.service';
import { DialogService } from '@app/ui/dialogs/dialog.service';
import { findChoice } from '@app/ui/forms/inputs/choice';
import { NotificationService } from '@app/ui/notifications/notification.service';
import { firstValueFrom } from 'rxjs';
import { type KestrinDeviceFormValue, createDeviceFormValue } from './kestrin-device';
import { type AlertTexts, KestrinDeviceApiService } from './kestrin-device-api.service';
import { KestrinStore } from './kestrin.store';

const alreadyAssigned = { module_id: 'already_exists' };

/** What can be done with the dealership's scanners. Nothing here rejects: the user is told. */
@Injectable({ providedIn: 'root' })
export class KestrinDeviceService {
  private readonly api = inject(KestrinDeviceApiService);
  private readonly store = inject(KestrinStore);
  private readonly confirmService = inject(ConfirmService);
  private readonly notificationService = inject(NotificationService);
  private readonly userScope = inject(UserScope);
  private readonly dialogs = inject(DialogService);

  async fetchDevices(): Promise<void> {
    this.store.setState({ isLoadingDevices: true });
    const devices = await this.readForUser(this.api.fetchDevices());
    this.store.setState({
      isLoadingDevices: false,
      didLoadingFail: !devices,
      ...(devices && { devices }),
    });
  }

  async fetchOwnerChoices(): Promise<void> {
    this.store.setState({ isLoadingOwnerChoices: true });
    const ownerChoices = await this.readForUser(this.api.fetchOwnerChoices());
    this.store.setState({ isLoadingOwnerChoices: false, ...(ownerChoices && { ownerChoices }) });
  }

  setCreateFormVisibility(isCreatingNewDevice: boolean): void {
    this.store.setState({
      isCreatingNewDevice,
      newDeviceFormValue: createDeviceFormValue(),
      hasFormChanges: false,
    });
  }

  async confirmThenCreateDevice(value: KestrinDeviceFormValue): Promise<void> {
    const { deviceId, attribution, ownerId } = value;
    if (this.store.deviceExistsInCurrentDealership(deviceId))
      return this.tellFailure(alreadyAssigned);

    const owner = findChoice(ownerId, this.store.getState().ownerChoices)?.label;
    const isConfirmed = await this.ask({
      title: 'kestrin.confirmCreate.title',
      description: new Translatable('kestrin.confirmCreate.description', {
        deviceId,
        owner: String(owner ?? ''),
      }),
      confirmLabel: 'kestrin.deviceList.buttons.addDevice',
    });
    if (!isConfirmed) return;
    const body = { module_id: deviceId, attribution, account: ownerId };
    if (!(await this.change(() => this.api.createDevice(body)))) return;
    this.setCreateFormVisibility(false);
    await this.fetchDevices();
  }

  async updateSelectedDevice({ attribution, ownerId }: KestrinDeviceFormValue): Promise<void> {
    const { selectedDeviceId, selectedDeviceFormValue: opened } = this.store.getState();
    if (selectedDeviceId === null) return;
    const before = { attribution: opened?.attribution, account: opened?.ownerId };
    const body = {
      id: selectedDeviceId,
      ...changesSince(before, { attribution, account: ownerId }),
    };
    if (!(await this.change(() => this.api.updateDevice(body)))) return;
    this.store.cancelEditDevice();
    await this.fetchDevices();
  }

  async confirmThenRemoveSelectedDevice(): Promise<void> {
    const { selectedDeviceId, selectedDeviceFormValue } = this.store.getState();
    if (selectedDeviceId === null) return;
    const isConfirmed = await this.ask({
      title: 'kestrin.confirmRemove.title',
      description: new Translatable('kestrin.confirmRemove.description', {
        deviceId: selectedDeviceFormValue?.deviceId,
      }),
      confirmLabel: 'kestrin.deviceList.buttons.removeDevice',
    });
    if (!isConfirmed || !(await this.change(() => this.api.removeDevice(selectedDeviceId)))) return;
    this.store.cancelEditDevice();
    await this.fetchDevices();
  }

  onDeviceModalClose(): void {
    this.setCreateFormVisibility(false);
    this.store.cancelEditDevice();
  }

  /** Gives nothing after a failure: the held list stays. */
  private async readForUser<T>(reply: Promise<T>): Promise<T | null> {
    const isSameUser = sameStill(() => this.userScope.current);
    try {
      const result = await reply;
      return isSameUser() ? result : null;
    } catch (error) {
      logError(error);
      return null;
    }
  }

  /** The form stays as it is until its scanner has been saved. */
  private async change(request: () => Promise<unknown>): Promise<boolean> {
    this.store.setState({ isLoadingSelectedDevice: true });
    try {
      await request();
      return true;
    } catch (error) {
      logError(error);
      await this.tellFailure(error);
      return false;
    } finally {
      this.store.setState({ isLoadingSelectedDevice: false });
    }
  }

  private ask(config: Partial<ConfirmCancelModalConfig>): Promise<boolean | undefined> {
    return firstValueFrom(
      this.confirmService.doBasicYesNoConfirm({ cancelLabel: 'common.cancel', ...config }),
    );
  }

  private async tellFailure(error: unknown): Promise<void> {
    const data = this.api.getAlertTranslationsFromError(error);
    if (!data) {
      this.notificationService.showError('kestrin.error.notSaved');
      return;
    }
    const load = async () =>
      (await import('./kestrin-alert-modal.component')).KestrinAlertModalComponent;
    void this.dialogs.open<void, AlertTexts>(load, { data });
  }
}
