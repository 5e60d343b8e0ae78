/*
 * Tests ImportService with the real store and ChangeSender, replacing just the services for
 * posting, session and notifications. Each test gets its service from setUp, fills the form
 * through setFormData, submits, and then looks at the state or at what reached postFile. Whether
 * something is subscribed to validFileImportStarted$ stands for whether the import page is open.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { BrontideService, type FileUpload } from '@app/core/session/brontide/brontide.service';
import { TolvanUserCreds } from '@app/core/session/tolvan/endpoints';
import { TolvanService } from '@app/core/session/tolvan/tolvan.service';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { NotificationService } from '@app/ui/notifications/notification.service';
import { AppraisalAttribution } from '@app/vehicle/record/model/codes';
import { type Observable, of, throwError } from 'rxjs';
import { ImportService } from './import.service';

/**
 * Everything that getDestinationChoices asks for, so a test can take away one right at a time.
 */
const rights = {
  inventory_source: 100,
  enable_inventory: 1,
  dealer: { is_updated_inventory_enabled: 1, enable_dealer_inventory: 1 },
};

/**
 * By default the user may import to the inventory and the back end accepts the file; a test
 * overrides what it is about.
 */
function setUp(profile: object = rights, reply: object = { is_valid: true }) {
  const brontide = { postFile: vi.fn((_upload: FileUpload): Observable<object> => of(reply)) };
  const showError = vi.fn();
  TestBed.configureTestingModule({
    providers: [
      { provide: NotificationService, useValue: { showError } },
      { provide: BrontideService, useValue: brontide },
      { provide: TolvanService, useValue: {} },
      { provide: VexaService, useValue: { user: { profile } } },
    ],
  });
  const service = TestBed.inject(ImportService);
  const creds = TolvanUserCreds.create({ u: 'me', p: 'key', apiKey: 'api' });
  service.startAs({ userRegion: '3', userFullName: 'Dana', notifyEmail: 'd@cars.test', creds });
  return { service, brontide, showError };
}

const file = new File(['VIN'], 'cars.csv');

describe('ImportService', () => {
  it('offers the inventory only to users whose inventory comes from files', () => {
    expect(setUp().service.getDestinationChoices()).toHaveLength(2);
    // TestBed cannot be configured again once a service has been injected from it, and the second
    // setUp does just that.
    TestBed.resetTestingModule();
    const { service } = setUp({ ...rights, inventory_source: 12 });
    expect(service.getDestinationChoices()).toHaveLength(1);
  });

  it('asks for the text of a custom attribution and sends it in its place', () => {
    const { service, brontide } = setUp();
    service.setFormData({ file, attribution: AppraisalAttribution.CUSTOM });
    expect(service.getState().formValid).toBe(false);
    service.setFormData({ attributionCustomValue: 'Fair' });
    expect(service.getState().formValid).toBe(true);
    service.submitFile();
    // Read without waiting, so the way from submitFile to postFile has to stay synchronous. The
    // disposition is the form's default, which is sent because the attribution is custom.
    expect(brontide.postFile.mock.calls[0]?.[0]).toMatchObject({
      fileKey: 'fileKey',
      queryParams: { p: 'key', attribution: 'Fair', disposition: 'prospect', serviceDate: '' },
    });
  });

  it('tells why a file was refused, wherever the user is, and keeps it chosen', async () => {
    const { service, showError } = setUp(rights, {
      is_valid: false,
      messages: ['appraisalImport.invalidHeaders'],
    });
    const started = vi.fn();
    // With this subscription the service takes the page to be open and leaves the errors to it.
    const page = service.validFileImportStarted$.subscribe(started);
    service.setFormData({ file });
    service.submitFile();
    // submitFile sets isLoading before it returns, so this cannot pass too early. The errors are
    // set in the same run that ends the loading.
    await vi.waitFor(() => expect(service.getState().isLoading).toBe(false));
    expect(service.getState().errors).toMatchObject([{ key: 'appraisalImport.invalidHeaders' }]);
    expect([service.getState().formData.file, started.mock.calls]).toEqual([file, []]);
    expect(showError).not.toHaveBeenCalled();
    // The user leaves the page: from here on the same refusal has to arrive as a notification.
    page.unsubscribe();
    service.submitFile();
    await vi.waitFor(() => expect(showError).toHaveBeenCalledOnce());
  });

  it('asks before a file goes out again of which nobody knows whether it has arrived', async () => {
    const { service, brontide } = setUp();
    vi.spyOn(console, 'error').mockImplementation(() => undefined);
    // Status 0 is what Angular reports when no response came, so the file may or may not have
    // arrived.
    brontide.postFile.mockReturnValue(throwError(() => new HttpErrorResponse({ status: 0 })));
    service.setFormData({ file });
    // Both rounds end with the same message, but the second must get there without posting. The
    // errors are emptied when an upload starts, so a message left from round one cannot satisfy
    // round two.
    for (const _ of [1, 2]) {
      service.submitFile();
      await vi.waitFor(() => expect(service.getState().isLoading).toBe(false));
      expect(service.getState().errors).toMatchObject([{ key: 'appraisalImport.unknownOutcome' }]);
    }
    expect(brontide.postFile).toHaveBeenCalledOnce();
  });
});
