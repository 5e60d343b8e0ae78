/*
 * Checks the outlet with a `load` whose promise never settles: within a minute of fake time it
 * must ask once to be closed and show the notice.
 */
import { ErrorHandler } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { NotificationService } from '@app/ui/notifications/notification.service';
import { provideTranslateService } from '@ngx-translate/core';
import { DialogOutletComponent } from './dialog-outlet.component';
import type { Dialog } from './dialogs';

afterEach(() => vi.useRealTimers());

it('lets go of the page when the code of a dialog never comes, and says so', async () => {
  vi.useFakeTimers();
  const showError = vi.fn();
  TestBed.configureTestingModule({
    providers: [
      provideTranslateService(),
      { provide: ErrorHandler, useValue: { handleError: vi.fn() } },
      { provide: NotificationService, useValue: { showError } },
    ],
  });
  const outlet = TestBed.createComponent(DialogOutletComponent);
  // The outlet takes a host outside the document for one already closed, and would then end
  // without notice or `close`.
  document.body.append(outlet.nativeElement);
  const load = () => new Promise<never>(() => undefined);
  const dialog: Dialog = { key: 'notes', size: 'small', inputs: {}, load };
  outlet.componentRef.setInput('dialog', dialog);
  outlet.componentRef.setInput('entry', { visible: true });
  const close = vi.fn();
  outlet.componentInstance.close.subscribe(close);
  // The first change detection runs `ngOnInit`, which starts the load; the required inputs must be
  // set by then.
  outlet.detectChanges();
  // The async form lets promise callbacks run too, so the outlet's `catch` is through before the
  // expectations.
  await vi.advanceTimersByTimeAsync(60_000);
  expect(close).toHaveBeenCalledOnce();
  expect(showError).toHaveBeenCalledWith('pageNotLoaded');
});
