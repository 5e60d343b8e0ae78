import { Injectable } from '@angular/core';
import { isNativeApp } from './device-tests';
import { nativeShell } from './native-shell';

export interface DeviceInfo {
  platform: string;
  model: string;
  serial: string;
  [field: string]: unknown;
}

const SERIAL_KEY = 'device.serial';

/** Describes the device to the back end, which sends notifications to it. */
@Injectable({ providedIn: 'root' })
export class DeviceInfoService {
  get(): DeviceInfo {
    if (isNativeApp()) return { ...nativeShell().device } as DeviceInfo;
    return { platform: 'browser', model: navigator.appVersion, serial: browserSerial() };
  }
}

function browserSerial(): string {
  const known = localStorage.getItem(SERIAL_KEY);
  if (known) return known;
  const serial = String(Date.now());
  localStorage.setItem(SERIAL_KEY, serial);
  return serial;
}
