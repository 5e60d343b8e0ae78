import { Injectable } from '@angular/core';
import { isNativeApp } from '@app/core/platform/device-tests';
import { NativeShell, nativeShell, nativeShellReady } from '@app/core/platform/native-shell';
import { ProcessingOptions, RawPhoto, dataUriToBlob, processPhoto } from './photo-processing';

const MOST_SHOTS = 20;

interface Position {
  source: readonly RawPhoto[];
  /** From 1. */
  position: number;
}

export interface CaptureProgress extends Position {
  processed: Blob;
  result: readonly Blob[];
}

export interface CaptureOptions extends Partial<ProcessingOptions> {
  singleShot?: boolean;
  limit?: number;
  onBeforeProcess?: (start: { source: readonly RawPhoto[] }) => void;
  onProcess?: (progress: CaptureProgress) => void;
  /** Without it, one photo that can't be prepared ends the whole list. */
  onFailure?: (failed: Position) => void;
}

/** The camera of the phone shell: one visit takes several shots. */
interface PhotoShell extends NativeShell {
  takePhotos?(options: { limit: number }): Promise<RawPhoto[]>;
}

/** Takes photos with the phone's camera, and turns and shrinks photos from anywhere for sending. */
@Injectable({ providedIn: 'root' })
export class PhotoCaptureService {
  ready = false;

  get available(): boolean {
    return isNativeApp() && !!camera();
  }

  /** Never resolves in a browser. */
  async onReady(): Promise<void> {
    await nativeShellReady;
    this.ready = true;
  }

  async capture(options: CaptureOptions = {}): Promise<Blob[]> {
    const takePhotos = camera();
    if (!takePhotos) throw new Error('No camera is available.');
    const limit = options.singleShot ? 1 : (options.limit ?? MOST_SHOTS);
    return this.process(await takePhotos({ limit }), options);
  }

  /** One after the other: several large pictures at once exhaust a phone's memory. */
  async process(source: readonly RawPhoto[], options: CaptureOptions = {}): Promise<Blob[]> {
    const result: Blob[] = [];
    if (source.length > 0) options.onBeforeProcess?.({ source });
    for (const [index, photo] of source.entries()) {
      const position = index + 1;
      try {
        const processed = await processPhoto(photo, options);
        result.push(processed);
        options.onProcess?.({ source, position, processed, result });
      } catch (error) {
        if (!options.onFailure) throw error;
        options.onFailure({ source, position });
      }
    }
    return result;
  }

  dataURItoBlob(dataUri: string): Blob {
    return dataUriToBlob(dataUri);
  }
}

function camera() {
  return (nativeShell() as PhotoShell).takePhotos;
}
