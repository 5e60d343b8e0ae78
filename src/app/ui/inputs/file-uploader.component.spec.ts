/*
 * Runs the uploader in a test bed and checks what it emits for picked and dropped files. A shared
 * setup gathers uploads and error messages in arrays, while the tests send change or drop events
 * and wait for the arrays to fill, as files are processed asynchronously. Apart from the label
 * pattern no texts are given, so messages show their translation keys.
 */
import { TestBed } from '@angular/core/testing';
import { TranslateService, provideTranslateService } from '@ngx-translate/core';
import { FileUploaderComponent, UploadReady } from './file-uploader.component';
import { PhotoCaptureService } from './photo-capture.service';

describe('file-uploader', () => {
  async function setUp(fileTypes: 'images' | 'imagesAndDocs') {
    TestBed.configureTestingModule({ providers: [provideTranslateService()] });
    const texts = TestBed.inject(TranslateService);
    texts.setTranslation('en', { labelBeforeValue: '{{label}}:' });
    texts.use('en');
    const fixture = TestBed.createComponent(FileUploaderComponent);
    // Must be set before the first rendering, since the component reads it once in ngOnInit.
    fixture.componentRef.setInput('fileTypes', fileTypes);
    await fixture.whenStable();
    const ready: UploadReady[] = [];
    const errors: string[] = [];
    fixture.componentInstance.uploadReady.subscribe((event) => ready.push(event));
    fixture.componentInstance.onError.subscribe((message) => errors.push(message));
    return { element: fixture.nativeElement as HTMLElement, ready, errors };
  }

  const file = (name: string, type = '') => new File(['content'], name, { type });
  const pick = (element: HTMLElement, files: File[]) => {
    const field = element.querySelector('input') as HTMLInputElement;
    // A field takes no plain array as its files, so an own property hides the built-in one. The
    // component copies it by spreading, for which an array will do.
    Object.defineProperty(field, 'files', { value: files, configurable: true });
    field.dispatchEvent(new Event('change'));
  };
  const nameOf = ({ formData }: UploadReady) => (formData.get('file') as File).name;

  it('takes pictures and refuses the rest', async () => {
    const { element, ready, errors } = await setUp('images');
    // The first file has no type and is judged by its ending, the second by its type.
    pick(element, [file('a.heic'), file('b.jpg', 'image/jpeg')]);
    await vi.waitFor(() => expect(ready).toHaveLength(1));
    expect(errors).toEqual(['a.heic: onlyImagesAreAllowed: gif, jpg, jpeg, png']);
    expect([nameOf(ready[0]!), 'orderId' in ready[0]!]).toEqual(['b.jpg', false]);
    expect(ready[0]?.previewUrl).toMatch(/^data:image\/jpeg;base64,/);
  });

  it('has one photo in hand at a time, and goes on after one that can’t be read', async () => {
    const { element, ready, errors } = await setUp('images');
    let [inHand, most] = [0, 0];
    vi.spyOn(TestBed.inject(PhotoCaptureService), 'process').mockImplementation(async ([photo]) => {
      most = Math.max(most, ++inHand);
      // Waits one timer turn, so that a second photo started alongside would raise the count to 2
      // before the first one lowers it.
      await new Promise((resolve) => setTimeout(resolve));
      inHand--;
      if ((photo as File).name === 'b.jpg') throw new Error();
      return [photo as File];
    });
    const names = ['a.jpg', 'b.jpg', 'c.jpg'];
    pick(
      element,
      names.map((name) => file(name, 'image/jpeg')),
    );
    await vi.waitFor(() => expect(ready.map(nameOf)).toEqual(['a.jpg', 'c.jpg']));
    expect([most, errors]).toEqual([1, ['b.jpg: fileNotReadable']]);
  });

  it('hands over documents unchanged and without a preview', async () => {
    const { element, ready, errors } = await setUp('imagesAndDocs');
    const large = new File([new Uint8Array(2_000_000)], 'a.pdf', { type: 'application/pdf' });
    pick(element, [large]);
    await vi.waitFor(() => expect(ready).toHaveLength(1));
    expect([(ready[0]?.formData.get('file') as File).size, ready[0]?.previewUrl, errors]).toEqual([
      2_000_000,
      null,
      [],
    ]);
  });

  it('numbers dropped pictures, whatever the case of their endings, and names other files', async () => {
    const { element, ready, errors } = await setUp('images');
    const drop = new Event('drop', { cancelable: true });
    // The last file has no type, so its capital ending decides. The refused text file takes no
    // number: the pictures get 0 and 1, not 0 and 2.
    const files = [file('a.png', 'image/png'), file('notes.txt'), file('DSC_0042.JPG')];
    Object.assign(drop, { dataTransfer: { files } });
    element.querySelector('.file-uploader-container')?.dispatchEvent(drop);
    await vi.waitFor(() => expect(ready).toHaveLength(2));
    // Dropped files are processed side by side and may be ready in any order, hence the sorting.
    const numbered = ready.map((event) => [event.orderId, nameOf(event)]).sort();
    expect(numbered).toEqual([
      [0, 'a.png'],
      [1, 'DSC_0042.JPG'],
    ]);
    expect(errors).toEqual(['notes.txt: onlyImagesAreAllowed: gif, jpg, jpeg, png']);
    expect(drop.defaultPrevented).toBe(true);
  });
});
