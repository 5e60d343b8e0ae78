/*
 * Runs the service on small blobs and data URIs, without a camera. It checks the order of the
 * callbacks, the handling of a broken photo with and without onFailure, and the refusal to capture
 * in a browser.
 */
import { TestBed } from '@angular/core/testing';
import { PhotoCaptureService } from './photo-capture.service';

describe('PhotoCaptureService', () => {
  it('reports each file of a list in turn, and nothing for an empty one', async () => {
    const service = TestBed.inject(PhotoCaptureService);
    const told: unknown[] = [];
    const options = {
      onBeforeProcess: ({ source }: { source: readonly unknown[] }) => told.push(source.length),
      // The sizes are copied out at once, because the service passes the same growing array each
      // time.
      onProcess: ({ result }: { result: readonly Blob[] }) =>
        told.push(result.map(({ size }) => size)),
    };
    expect(await service.process([], options)).toEqual([]);
    expect(told).toEqual([]);
    // A document stays as it is.
    const files = [new Blob(['a']), `data:text/plain;base64,${btoa('bcd')}`];
    const processed = await service.process(files, options);
    // The same object, not a copy: a blob whose type is no image is returned untouched.
    expect(processed[0]).toBe(files[0]);
    expect(told).toEqual([2, [1], [1, 3]]);
  });

  it('goes on after a photo that can’t be prepared, for whoever wants to hear of it', async () => {
    const service = TestBed.inject(PhotoCaptureService);
    // "%" is no base64, so decoding the second photo throws.
    const files = [new Blob(['a']), 'data:image/png;base64,%', new Blob(['c'])];
    await expect(service.process(files)).rejects.toThrow();
    const failed: number[] = [];
    const onFailure = ({ position }: { position: number }) => failed.push(position);
    expect(await service.process(files, { onFailure })).toEqual([files[0], files[2]]);
    // Positions count from 1, so the photo at index 1 is reported as 2.
    expect(failed).toEqual([2]);
  });

  it('offers no camera in a browser', async () => {
    const service = TestBed.inject(PhotoCaptureService);
    expect(service.available).toBe(false);
    await expect(service.capture()).rejects.toThrow();
  });
});
