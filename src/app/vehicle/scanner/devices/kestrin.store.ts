/*
 * Holds the dealership's scanners together with the state of the dialog that adds and edits them.
 * Choosing a device copies its fields into a form value, and cancelling drops that copy and the
 * changed flag, leaving the device list untouched. The store lives as long as the application, so
 * the end of a user's scope has to reset it.
 */
import { Injectable, inject } from '@angular/core';
import { BaseStore } from '@app/core/base/base-store';
import { UserScope } from '@app/core/state/user-scope';
import type { Choice } from '@app/ui/forms/inputs/choice';
import {
  type KestrinDevice,
  type KestrinDeviceFormValue,
  createDeviceFormValue,
} from './kestrin-device';

export interface KestrinDevicesState {
  devices: KestrinDevice[];
  hasDevices: boolean;
  ownerChoices: Choice<number>[];
  isLoadingDevices: boolean;
  /** Whether there are any is unknown. */
  didLoadingFail: boolean;
  isLoadingSelectedDevice: boolean;
  isLoadingOwnerChoices: boolean;
  isCreatingNewDevice: boolean;
  isEditingDevice: boolean;
  newDeviceFormValue: KestrinDeviceFormValue;
  selectedDeviceFormValue: KestrinDeviceFormValue | null;
  selectedDeviceId: number | null;
  /** The open form holds what isn't saved. */
  hasFormChanges: boolean;
}

/**
 * A function rather than a constant, so that each call yields its own arrays and form value.
 */
const createDevicesState = (): KestrinDevicesState => ({
  devices: [],
  hasDevices: false,
  ownerChoices: [],
  isLoadingDevices: false,
  didLoadingFail: false,
  isLoadingSelectedDevice: false,
  isLoadingOwnerChoices: false,
  isCreatingNewDevice: false,
  isEditingDevice: false,
  newDeviceFormValue: createDeviceFormValue(),
  selectedDeviceFormValue: null,
  selectedDeviceId: null,
  hasFormChanges: false,
});

/** The scanners of the dealership, and the one that is being added or edited. */
@Injectable({ providedIn: 'root' })
export class KestrinStore extends BaseStore<KestrinDevicesState> {
  constructor() {
    super(createDevicesState());
    inject(UserScope).onEnd(() => this.resetForNewUser());
  }

  /**
   * Derives hasDevices from the list: an empty list gives false, one device is enough for true.
   */
  protected override fieldsThatFollow({
    devices,
  }: KestrinDevicesState): Partial<KestrinDevicesState> {
    return { hasDevices: devices.length > 0 };
  }

  /**
   * Translates the record into the form's shape; a device without an account gets a null ownerId.
   * The id is kept apart, since deviceId in the form is the module_id, not the record's key.
   */
  setSelectedDeviceToEdit({ id, attribution, module_id, account }: KestrinDevice): void {
    this.setState({
      isEditingDevice: true,
      selectedDeviceId: id,
      selectedDeviceFormValue: {
        attribution,
        deviceId: module_id,
        ownerId: account?.id ?? null,
      },
    });
  }

  cancelEditDevice(): void {
    this.setState({
      isEditingDevice: false,
      selectedDeviceFormValue: null,
      hasFormChanges: false,
    });
  }

  /**
   * Spaces around either id are ignored, so ' K12 ' matches 'K12', but upper and lower case still
   * differ.
   */
  deviceExistsInCurrentDealership(moduleId: string | null): boolean {
    const id = String(moduleId).trim();
    return this.state.devices.some(({ module_id }) => String(module_id).trim() === id);
  }
}
