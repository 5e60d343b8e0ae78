/*
 * Builds the controls of the overlay form and the rules they must meet. Title, notes and file each
 * have rules of their own, while the group as a whole checks that there is a picture at all. The
 * base form class supplies `field` and works with the group that `buildForm` returns.
 */
import { Component } from '@angular/core';
import { FormGroup, Validators } from '@angular/forms';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { BaseFormComponent, type FlatFormGroup } from '@app/ui/forms/base/base-form.component';
import { ImageMimeType } from '@app/ui/inputs/file-types';
import { FormControlContainerComponent } from '@app/ui/forms/base/form-control-container.component';
import { TextAreaComponent } from '@app/ui/forms/inputs/text-area.component';
import { TextInputComponent } from '@app/ui/forms/inputs/text-input.component';
import { PhotoOverlayFormField } from './photo-overlay';
import { PhotoOverlayFormFileInputComponent } from './photo-overlay-form-file-input.component';
import { PhotoOverlayFormRequirementsComponent } from './photo-overlay-form-requirements.component';
import type { PhotoOverlayFormValue } from './photo-overlay-form-value';
import { fileType, imageFormDataOrSavedUrl, maxFileSize } from './photo-overlay-validators';

/**
 * Counted in millions of bytes by `maxFileSize`, so a file of exactly 5,000,000 bytes still
 * passes.
 */
const MAX_MEGABYTES = 5;
/**
 * Compared with the type that the browser reports for the file, not with its name or content.
 */
const ALLOWED_TYPES = [ImageMimeType.JPEG, ImageMimeType.JPG, ImageMimeType.PNG];

@Component({
  selector: 'photo-overlay-form',
  imports: [
    FormControlContainerComponent,
    PhotoOverlayFormFileInputComponent,
    PhotoOverlayFormRequirementsComponent,
    TextAreaComponent,
    TextInputComponent,
    TranslatePipe,
  ],
  templateUrl: './photo-overlay-form.component.html',
  styles: `
    :host {
      display: grid;
      gap: var(--space-4);
      max-width: 500px;
    }

    h2 {
      font: var(--text-title) / 24px var(--font-medium);
    }

    h3 {
      margin-bottom: 4px;
      font: var(--text-small) / 16px var(--font-medium);
    }
  `,
})
export class PhotoOverlayFormComponent extends BaseFormComponent<PhotoOverlayFormValue> {
  /**
   * Gives the template the control names, which must match the keys in `buildForm`.
   */
  protected readonly fields = PhotoOverlayFormField;

  protected buildForm(value: Partial<PhotoOverlayFormValue>): FlatFormGroup<PhotoOverlayFormValue> {
    // A title of 100 characters passes and one of 101 fails. Notes may stay empty, because only
    // the title is required.
    const controls = {
      title: this.field(value.title, Validators.required, Validators.maxLength(100)),
      notes: this.field(value.notes, Validators.maxLength(10_000)),
      imageFormData: this.field(
        value.imageFormData,
        maxFileSize(MAX_MEGABYTES),
        fileType(ALLOWED_TYPES),
      ),
      savedPhotoUrl: this.field(value.savedPhotoUrl),
    };
    // This rule needs two controls, so it belongs to the group. A new overlay with neither file
    // nor saved URL is invalid; an existing one with a saved URL passes without a new file.
    return new FormGroup(controls, { validators: imageFormDataOrSavedUrl });
  }
}
