/*
 * Fixes the general record browser state to photo overlays and their form value. Type and factory
 * share one name, so a single import brings both.
 */
import {
  type RecordBrowserState,
  createRecordBrowserState,
} from '@app/ui/records/record-browser-state';
import type { PhotoOverlay } from './photo-overlay';
import type { PhotoOverlayFormValue } from './photo-overlay-form-value';

export type OverlayManagerState = RecordBrowserState<PhotoOverlay, PhotoOverlayFormValue>;

export const OverlayManagerState = {
  // Spread last, so given fields replace the defaults.
  create: (partial: Partial<OverlayManagerState> = {}): OverlayManagerState => ({
    ...createRecordBrowserState<PhotoOverlay, PhotoOverlayFormValue>(),
    ...partial,
  }),
};
