/*
 * Loads, adds, changes and removes scanners, and keeps the store in step with the back end. A
 * change goes through one shared method, which sends it, sorts the outcome and tells the user of a
 * failure. On success the caller closes the form and fetches the list again; on failure it gets
 * null and stops, so the input is kept unless the scanner is gone. Adding and removing ask for
 * confirmation first.
 */
import { Injectable, inject } from '@angular/core';
import { Translatable } from '@app/core/common/translatable';
import { type Change, ChangeSender } from '@app/core/session/http/change-sender';
import { describeFailure, logError } from '@app/core/session/http/errors';
import { type Taken, textOfFailure } from '@app/core/session/http/outcome';
import { changesSince, hasTaken } from '@app/core/utils/changes-since';
import type { ConfirmCancelModalConfig } from '@app/ui/dialogs/confirm-modal-config';
import { ConfirmService } from '@app/ui/dialogs/confirm.service';
import { DialogService } from '@app/ui/dialogs/dialog.service';
import { findChoice } from '@app/ui/forms/inputs/choice';
import { NotificationService } from '@app/ui/notifications/notification.service';
import { firstValueFrom } from 'rxjs';
import {
  type KestrinDevice,
  type KestrinDeviceFormValue,
  createDeviceFormValue,
} from './kestrin-device';
import {
  type AlertTexts,
  KestrinDeviceApiService,
  type KestrinDeviceBody,
} from './kestrin-device-api.service';
import { KestrinStore } from './kestrin.store';

/**
 * Has the shape of the back end's own refusal, so a duplicate found here leads to the same alert.
 */
const alreadyAssigned = { module_id: 'already_exists' };

/** What can be done with the dealership's scanners. Nothing here rejects: the user is told. */
@Injectable({ providedIn: 'root' })
export class KestrinDeviceService {
  private readonly api = inject(KestrinDeviceApiService);
  private readonly store = inject(KestrinStore);
  private readonly confirmService = inject(ConfirmService);
  private readonly notificationService = inject(NotificationService);
  private readonly sender = inject(ChangeSender);
  private readonly dialogs = inject(DialogService);

  /** After a failure the held list stays. */
  async fetchDevices(): Promise<void> {
    this.store.setState({ isLoadingDevices: true });
    // Relies on logError returning nothing, which marks the failure. An empty list is truthy, so
    // it is stored as a proper result and does not count as failed.
    const devices = await this.api.fetchDevices().catch(logError);
    this.store.setState({
      isLoadingDevices: false,
      didLoadingFail: !devices,
      ...(devices && { devices }),
    });
  }

  async fetchOwnerChoices(): Promise<void> {
    this.store.setState({ isLoadingOwnerChoices: true });
    const ownerChoices = await this.api.fetchOwnerChoices().catch(logError);
    // A failure keeps the former choices and, unlike with the devices, sets no flag.
    this.store.setState({ isLoadingOwnerChoices: false, ...(ownerChoices && { ownerChoices }) });
  }

  /**
   * Showing and hiding both reset the value and the change flag, so nothing typed earlier comes
   * back.
   */
  setCreateFormVisibility(isCreatingNewDevice: boolean): void {
    this.store.setState({
      isCreatingNewDevice,
      newDeviceFormValue: createDeviceFormValue(),
      hasFormChanges: false,
    });
  }

  async confirmThenCreateDevice(value: KestrinDeviceFormValue): Promise<void> {
    const { deviceId, attribution, ownerId } = value;
    // Asked of the store before any question or request. A scanner registered elsewhere shows up
    // only in the back end's refusal.
    if (this.store.deviceExistsInCurrentDealership(deviceId))
      return this.tellRefusal(alreadyAssigned);

    // The label may be missing when the choices have not loaded, and the question then goes out
    // without a name.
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
    // Used twice: for the creation, and for the update that follows when the sender reports an
    // earlier creation.
    const settings = { attribution, account: ownerId };
    const created = await this.change({
      once: `scanner ${deviceId}`,
      send: () => this.api.createDevice({ module_id: deviceId, ...settings }),
      // A new scanner has no known id until the reply arrives, so it is looked up by its
      // module_id.
      readBack: () => this.find(({ module_id }) => module_id === deviceId),
    });
    if (!created) return;
    // They may have been changed between the two tries.
    if (created.isEarlier && !(await this.update(created.reply.id, settings))) return;
    this.setCreateFormVisibility(false);
    await this.fetchDevices();
  }

  async updateSelectedDevice({ attribution, ownerId }: KestrinDeviceFormValue): Promise<void> {
    const { selectedDeviceId, selectedDeviceFormValue: opened } = this.store.getState();
    if (selectedDeviceId === null) return;
    // The owner is renamed from ownerId to account, so that both sides of the comparison, and the
    // body made from it, use the back end's field names.
    const before = { attribution: opened?.attribution, account: opened?.ownerId };
    const changes = changesSince(before, { attribution, account: ownerId });
    if (!(await this.update(selectedDeviceId, changes))) return;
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
    if (!isConfirmed) return;
    const removed = await this.change<unknown>({
      send: () => this.api.removeDevice(selectedDeviceId),
      // Reads the other way round from the other changes: a scanner that is no longer listed means
      // success and gives an object, while one that is still there gives null.
      readBack: async () => ((await this.find(({ id }) => id === selectedDeviceId)) ? null : {}),
    });
    if (!removed) return;
    this.store.cancelEditDevice();
    await this.fetchDevices();
  }

  /**
   * Either form may be open when the dialog closes, so both are cleared.
   */
  onDeviceModalClose(): void {
    this.setCreateFormVisibility(false);
    this.store.cancelEditDevice();
  }

  private async find(isIt: (device: KestrinDevice) => boolean): Promise<KestrinDevice | undefined> {
    // Asks the back end instead of the store, whose list may date from before the change. The held
    // list is left alone.
    return (await this.api.fetchDevices()).find(isIt);
  }

  private update(id: number, changes: Partial<KestrinDeviceBody>): Promise<unknown> {
    return this.change({
      // The id goes along because updateDevice builds its path from it.
      send: () => this.api.updateDevice({ id, ...changes }),
      readBack: async () => {
        const device = await this.find((one) => one.id === id);
        const { attribution = null, account } = device ?? {};
        // The listed device holds its owner as an object and the changes hold a number, so the
        // account is reduced to its id before the two are compared.
        return hasTaken({ attribution, account: account?.id ?? null }, changes) ? device : null;
      },
    });
  }

  /** The form stays as it is until its scanner has been saved. */
  private async change<T>(change: Change<T>): Promise<Taken<T> | null> {
    this.store.setState({ isLoadingSelectedDevice: true });
    // The sender has to report a failure as an outcome. If it rejected, the next line would not
    // run and the form would go on showing as loading.
    const outcome = await this.sender.send(change);
    this.store.setState({ isLoadingSelectedDevice: false });
    // Only this way out gives the caller a result. An unknown outcome shows a notice, a refusal
    // with 404 closes the form and reloads, and other refusals go to tellRefusal. All of these end
    // in null.
    if (outcome.kind === 'taken') return outcome;
    if (outcome.kind === 'unknown') this.notificationService.showError(textOfFailure(outcome, ''));
    else if (describeFailure(outcome.error).status === 404) await this.showWithoutRemoved();
    else await this.tellRefusal(outcome.error);
    return null;
  }

  /** A colleague has removed the open scanner. */
  private async showWithoutRemoved(): Promise<void> {
    this.notificationService.showError('kestrin.error.removed');
    // The form has to go, as its scanner no longer exists. The reload then takes the row out of
    // the table.
    this.store.cancelEditDevice();
    await this.fetchDevices();
  }

  /**
   * The callers take undefined as a no. The config is spread last, so it can replace the cancel
   * label.
   */
  private ask(config: Partial<ConfirmCancelModalConfig>): Promise<boolean | undefined> {
    return firstValueFrom(
      this.confirmService.doBasicYesNoConfirm({ cancelLabel: 'common.cancel', ...config }),
    );
  }

  private async tellRefusal(error: unknown): Promise<void> {
    const data = this.api.getAlertTranslationsFromError(error);
    // Without texts the error is no duplicate, so a general notice has to do.
    if (!data) {
      this.notificationService.showError('kestrin.error.notSaved');
      return;
    }
    // The import runs only when the dialog service calls this function, so the alert's code is not
    // loaded before it is needed.
    const load = async () =>
      (await import('./kestrin-alert-modal.component')).KestrinAlertModalComponent;
    // Not awaited, so the change ends while the alert is still open, and the form is ready again
    // behind it.
    void this.dialogs.open<void, AlertTexts>(load, { data });
  }
}
