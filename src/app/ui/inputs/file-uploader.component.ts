/*
 * Turns chosen files into form data for its host to post. Picked and dropped files are first
 * checked against the allowed types, then go through the photo service and are emitted one by one;
 * in the native app the camera delivers photos instead. Picked files are handled one after
 * another, dropped ones all at once. Refused and unreadable files are reported as a text with
 * their names. Once the component is destroyed, finished files go to a callback and errors are
 * dropped.
 */
import {
  Component,
  ElementRef,
  OnInit,
  inject,
  input,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { BaseComponent } from '@app/core/base/base-component';
import { isMobileDevice, isNativeApp } from '@app/core/platform/device-tests';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { TranslationService } from '@app/core/translation/translation.service';
import { warnsBeforeClosing } from '../dialogs/warn-before-closing';
import { BrontIconComponent } from '../icons/bront-icon.component';
import { flag, flagOr, or } from '../input-transforms';
import type { UiText } from '../ui-text';
import { DOCUMENT_FILE_TYPES, FileType, IMAGE_FILE_TYPES } from './file-types';
import { PhotoCaptureService } from './photo-capture.service';

export type UploadableFileTypes = 'images' | 'imagesAndDocs';

/** One file, ready to be posted. */
export interface UploadReady {
  /**
   * Holds the file under the name given by fileKey, along with its file name.
   */
  formData: FormData;
  /** Only for pictures from the file picker. */
  previewUrl: string | null;
  /** The place within one drop or one visit of the camera. */
  orderId?: number;
}

const REDRAW_AFTER_UPLOAD = 500;

/** Takes photos and documents from the picker, a drop or the phone's camera, and sends nothing. */
@Component({
  selector: 'file-uploader',
  imports: [BrontIconComponent, TranslatePipe],
  templateUrl: './file-uploader.component.html',
  styleUrl: './file-uploader.component.scss',
})
export class FileUploaderComponent extends BaseComponent implements OnInit {
  /** Read once, at the start. */
  readonly fileTypes = input('images', { transform: or<UploadableFileTypes>('images') });
  readonly text = input<UiText>(isMobileDevice() ? '' : 'dropPhotosHere');
  readonly multiple = input(true, { transform: flagOr(true) });
  readonly fileKey = input('file', { transform: or('file') });
  readonly disabled = input(false, { transform: flag });
  readonly showUI = input(false, { transform: flag });
  /** Gets what was chosen before the uploader went, and is ready after: outputs end with it. */
  readonly takeLate = input<((file: UploadReady) => void) | null>(null);

  readonly uploadReady = output<UploadReady>();
  readonly onProcess = output<{ position: number; total: number }>();
  readonly onError = output<string>();

  private readonly fileField = viewChild.required<ElementRef<HTMLInputElement>>('fileField');
  private readonly photoCaptureService = inject(PhotoCaptureService);
  private readonly translation = inject(TranslationService);

  private allowedTypes: readonly FileType[] = [];
  protected acceptedTypes = '';
  protected readonly isDraggedOver = signal(false);
  /**
   * Picked files not yet processed. Closing is warned about while it is above zero.
   */
  private waiting = 0;

  constructor() {
    super();
    warnsBeforeClosing(() => this.waiting > 0);
  }

  ngOnInit(): void {
    const documents = this.fileTypes() === 'imagesAndDocs' ? DOCUMENT_FILE_TYPES : [];
    this.allowedTypes = [...IMAGE_FILE_TYPES, ...documents];
    // For pictures alone this gives "image/gif,image/jpg,image/jpeg,image/png".
    this.acceptedTypes = this.allowedTypes.map(({ mimeType }) => mimeType).join(',');
  }

  openUploadDialog(): void {
    if (isNativeApp()) this.takePhotos();
    else this.openFilePicker();
  }

  onUploadComplete(): void {
    setTimeout(() => this.redraw(), REDRAW_AFTER_UPLOAD);
  }

  protected handlePick(): void {
    // A copy: refusing one file empties the field.
    const files = [...(this.fileField().nativeElement.files ?? [])];
    void this.takePickedFiles(this.takeAllowed(files));
  }

  protected handleDrop(event: DragEvent): void {
    // Without this the browser would open the dropped file itself and leave the page.
    event.preventDefault();
    event.stopPropagation();
    this.isDraggedOver.set(false);
    const files = [...(event.dataTransfer?.files ?? [])];
    // Numbers are given after the refused files are gone, so they have no gaps: a.png, notes.txt
    // and b.jpg become 0 and 1.
    this.takeAllowed(files).forEach((file, orderId) => void this.process(file, orderId));
  }

  protected handleDragLeave(event: DragEvent): void {
    const area = event.currentTarget as Element;
    // The event also comes when the pointer moves onto a child of the area, which must not end the
    // highlight. Outside the window the related target is null, which the area doesn't contain.
    if (!area.contains(event.relatedTarget as Node | null)) this.isDraggedOver.set(false);
  }

  private openFilePicker(): void {
    this.clearField();
    this.fileField().nativeElement.click();
  }

  /** Whoever chooses twenty photos on a phone would run out of memory with all at once. */
  private async takePickedFiles(files: readonly File[]): Promise<void> {
    // All are counted before the first is begun, so the warning holds through the whole batch:
    // three files count 3, 2, 1, 0. The count gets back to zero because process catches a failed
    // read instead of rejecting.
    this.waiting += files.length;
    for (const file of files) {
      await this.process(file);
      this.waiting--;
    }
  }

  /** The others are named. */
  private takeAllowed(files: readonly File[]): File[] {
    // One message names all refused files together, such as "a.heic, b.txt: " followed by the
    // allowed endings.
    const refused = files.filter((file) => !this.isAllowed(file));
    if (refused.length > 0) {
      this.refuse(`${refused.map(({ name }) => name).join(', ')}: ${this.refusal()}`);
    }
    return files.filter((file) => !refused.includes(file));
  }

  /** Only where the system doesn't know the type, the ending tells it; cameras write it in capitals. */
  private isAllowed({ name, type }: File): boolean {
    // "DSC_0042.JPG" gives "jpg". A name without a dot gives the whole name.
    const ending = name.split('.').pop()?.toLowerCase();
    return this.allowedTypes.some(({ mimeType, extension }) =>
      type ? mimeType === type : extension === ending,
    );
  }

  /** Dropped files have a place, picked ones a preview. */
  private async process(file: File, orderId?: number): Promise<void> {
    // A picture with transparent parts must not come back as a solid one.
    const options = file.type === 'image/png' ? { imageType: file.type } : {};
    // Compared with undefined because the first dropped file has the number 0.
    const hasPreview = orderId === undefined && file.type.includes('image');
    try {
      // Read from the file as it was chosen, before the photo service works on it.
      const previewUrl = hasPreview ? await readAsDataUrl(file) : null;
      // An empty result is neither reported nor refused.
      const [processed] = await this.photoCaptureService.process([file], options);
      if (processed) this.report(processed, file.name, previewUrl, orderId);
    } catch (error) {
      // Caught for each file, so that the loop over picked files goes on with the next one.
      this.debugLog(error);
      this.refuseUnreadable(file.name);
    }
  }

  private async takePhotos(): Promise<void> {
    await this.photoCaptureService.onReady();
    // Serves both progress callbacks. Where no position comes along, it counts as the first.
    const tell = ({ source, position = 1 }: { source: readonly unknown[]; position?: number }) =>
      this.onProcess.emit({ position, total: source.length });
    // All photos of one visit share this name; their orderId tells them apart.
    const name = `device-picture-${Date.now()}.jpg`;
    try {
      const photos = await this.photoCaptureService.capture({
        onBeforeProcess: tell,
        onProcess: tell,
        onFailure: (failed) => {
          // A failed photo also moves the progress on, or the count would stop short of the total.
          tell(failed);
          this.refuseUnreadable(`${this.translation.translate('ui.photo')} ${failed.position}`);
        },
      });
      photos.forEach((photo, orderId) => this.report(photo, name, null, orderId));
    } catch (cancelled) {
      // When capturing as a whole fails, it is only logged; the host gets no error message.
      this.debugLog(cancelled);
    }
  }

  private report(file: Blob, name: string, previewUrl: string | null, orderId?: number): void {
    const formData = new FormData();
    formData.append(this.fileKey(), file, name);
    // Spreading false adds nothing, so a picked file has no orderId key at all, rather than an
    // undefined one.
    const ready = { formData, previewUrl, ...(orderId !== undefined && { orderId }) };
    // An output can't emit after its component is destroyed, so a late file is handed to the
    // callback, if there is one.
    if (this.destroyed$.closed) this.takeLate()?.(ready);
    else this.uploadReady.emit(ready);
  }

  private refusal(): string {
    const key =
      this.fileTypes() === 'images' ? 'onlyImagesAreAllowed' : 'onlyImagesAndDocumentsAreAllowed';
    const extensions = this.allowedTypes.map(({ extension }) => extension).join(', ');
    return `${this.translation.label(key)} ${extensions}`;
  }

  private refuseUnreadable(name: string): void {
    this.refuse(`${name}: ${this.translation.translate('fileNotReadable')}`);
  }

  private refuse(message: string): void {
    // Neither the output nor the field may be used any more once the component is gone.
    if (this.destroyed$.closed) return;
    this.onError.emit(message);
    this.clearField();
  }

  /** Otherwise choosing the same file again would change nothing. */
  private clearField(): void {
    this.fileField().nativeElement.value = '';
  }
}

/**
 * Wraps the reader's events in a promise. A failed read rejects, which process turns into the
 * message about an unreadable file.
 */
function readAsDataUrl(file: File): Promise<string> {
  return new Promise((resolve, reject) => {
    const reader = new FileReader();
    reader.onload = () => resolve(String(reader.result));
    reader.onerror = () => reject(reader.error);
    reader.readAsDataURL(file);
  });
}
