/*
 * Leads one photo box through its states by setting fields and calling handlers, and checks the
 * status, the buttons and the calls that follow. A stub takes the place of the file chooser.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { BasePhotoUploadComponent } from './photo-upload';

const dialog = { openUploadDialog: vi.fn(), onUploadComplete: vi.fn() };

@Component({ selector: 'file-uploader', template: '' })
class FileUploaderStub {
  openUploadDialog = dialog.openUploadDialog;
  onUploadComplete = dialog.onUploadComplete;
}

/**
 * The reference must be called `fileUploader`, as the base class queries it by that name and opens
 * no dialog when it finds nothing.
 */
@Component({ template: '<file-uploader #fileUploader />', imports: [FileUploaderStub] })
class PhotoBoxComponent extends BasePhotoUploadComponent {
  saveInMemoryPhoto = vi.fn();
  removeSavedPhoto = vi.fn();
}

describe('BasePhotoUploadComponent', () => {
  it('offers what fits the photo it holds', () => {
    const fixture = TestBed.createComponent(PhotoBoxComponent);
    fixture.detectChanges();
    const box = fixture.componentInstance;

    box.savedPhotoUrl = 'broken.jpg';
    box.recalculateElements();
    // A URL alone isn't enough: `hasValidSavedPhoto` is still false.
    expect([box.status, box.buttonsConfig.hasCancelButton]).toEqual(['none', false]);
    // Cancel does nothing in the status `none`, so the single dialog call comes from the
    // confirmation.
    box.handleCancel();
    box.handleConfirm();
    expect(dialog.openUploadDialog).toHaveBeenCalledOnce();

    box.hasValidSavedPhoto = true;
    box.recalculateElements();
    expect([box.status, box.buttonsConfig.confirmLabel]).toEqual(['saved', 'photoUpload.edit']);
    box.handleCancel();
    expect(box.removeSavedPhoto).toHaveBeenCalledOnce();

    box.onFileSelected({ formData: new FormData(), previewUrl: 'data:1' });
    expect([box.status, box.buttonsConfig.confirmLabel]).toEqual(['inMemory', 'common.upload']);
    box.handleConfirm();
    expect(box.saveInMemoryPhoto).toHaveBeenCalledOnce();
    // The mocked save left the photo in memory, so there is still one to cancel; the saved photo
    // then shows again.
    box.handleCancel();
    expect(box.status).toBe('saved');
  });
});
