/*
 * Lets the user pick a file through a hidden native file input, which a styled button clicks on
 * their behalf. The native change event hands the first chosen file to `take`, which empties the
 * native field and runs `check`. A file that passes is kept in `file` and emitted; a refused one
 * leaves a message in `error` and drops the file held before. The template draws the name, the
 * remove icon and the message from those two signals.
 */
import { Component, ElementRef, computed, input, output, signal, viewChild } from '@angular/core';
import { Translatable } from '@app/core/common/translatable';
import { TranslationComponent } from '@app/core/translation/translation.component';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { or } from '@app/ui/input-transforms';
import { FormErrorComponent } from '../base/form-error.component';

/**
 * A decimal megabyte, not 1,048,576 bytes: a limit of 5 lets 5,000,000 bytes through.
 */
const BYTES_IN_MB = 1_000_000;

/** Picks one file from the user's device. Only a file that passes the checks is reported. */
@Component({
  selector: 'file-input',
  imports: [BrontIconComponent, FormErrorComponent, TranslationComponent],
  template: `
    <div class="row">
      <button type="button" class="choose" (click)="open()">
        <bront-icon name="attach_file" [fontSizePx]="16" />
        @if (file(); as chosen) {
          <span class="name">{{ chosen.name }}</span>
        } @else {
          <translation t="fileInput.choose" />
        }
      </button>
      @if (file()) {
        <bront-icon
          name="cancel"
          label="common.remove"
          isClickable
          [fontSizePx]="20"
          (onClick)="clear()"
        />
      }
    </div>
    <input
      #field
      hidden
      type="file"
      [attr.accept]="accept() || acceptedExtensions().join(',') || null"
      (change)="$event.stopPropagation(); take(field.files?.[0])"
    />
    <form-error aria-live="polite" [t]="error()" />
  `,
  styles: `
    :host {
      display: block;
      min-width: 0;
    }

    .row {
      display: flex;
      align-items: center;
      gap: 8px;
    }

    .choose {
      display: flex;
      align-items: center;
      gap: 8px;
      min-width: 0;
      height: 32px;
      padding: 0 12px;
      border: 1px solid var(--color-iron);
      border-radius: 4px;
      background: var(--color-white);
      cursor: pointer;
    }

    .name {
      overflow: hidden;
      text-overflow: ellipsis;
      white-space: nowrap;
    }

    form-error {
      margin-top: 4px;
    }
  `,
})
export class FileInputComponent {
  /** What the file dialog offers; without it the accepted extensions. */
  readonly accept = input<string | null>();
  /** Endings such as ".csv", in any case. An empty list takes all files. */
  readonly acceptedExtensions = input([], { transform: or<readonly string[]>([]) });
  /**
   * Null, undefined and 0 all mean no limit.
   */
  readonly maxSizeInMb = input<number | null>();

  readonly onValidFileSelected = output<File>();
  /**
   * Fires only when a file was held: on removal, and also when a refused file pushes out the one
   * before it.
   */
  readonly onFileCleared = output();

  private readonly field = viewChild.required<ElementRef<HTMLInputElement>>('field');

  protected readonly file = signal<File | null>(null);
  protected readonly error = signal<Translatable | null>(null);
  /**
   * Lower-cased here and the name in `check`, so that ".CSV" accepts "report.csv".
   */
  private readonly endings = computed(() =>
    this.acceptedExtensions().map((extension) => extension.toLowerCase()),
  );

  protected open(): void {
    this.field().nativeElement.click();
  }

  protected take(file: File | undefined): void {
    // Emptied, or the browser is silent when the same file is picked again after a change.
    this.field().nativeElement.value = '';
    // With nothing chosen, the held file and any message stay as they are.
    if (!file) return;
    const error = this.check(file);
    if (error) {
      // Must come before the error is set, because `clear` also wipes the message.
      this.clear();
      this.error.set(error);
      return;
    }
    this.error.set(null);
    this.file.set(file);
    this.onValidFileSelected.emit(file);
  }

  protected clear(): void {
    this.error.set(null);
    if (!this.file()) return;
    this.file.set(null);
    this.onFileCleared.emit();
  }

  private check({ name, size }: File): Translatable | null {
    const lowerCaseName = name.toLowerCase();
    const endings = this.endings();
    if (endings.length && !endings.some((ending) => lowerCaseName.endsWith(ending))) {
      // "report.final.PDF" is named as ".PDF" in the message; a name without a dot, such as
      // "README", appears whole.
      const fileType = name.includes('.') ? name.slice(name.lastIndexOf('.')) : name;
      return new Translatable('formError.invalidFileType', { fileType });
    }
    const limit = this.maxSizeInMb();
    // Exactly the limit still passes: with 2, a file of 2,000,000 bytes is accepted and one of
    // 2,000,001 is refused with "2mb" in the message.
    return limit && size > limit * BYTES_IN_MB
      ? new Translatable('formError.maxFileSizeExceeded', { fileSize: `${limit}mb` })
      : null;
  }
}
