/*
 * Checks when toasts appear, where they are put and what closes them, by reading the boxes from
 * the real document. Each test calls `setUp` first, which installs fake timers and places an
 * outlet in the body, and then moves the clock by `pass`. The document is shared between the
 * tests, so whatever they add to it has to be removed again.
 */
import { TestBed } from '@angular/core/testing';
import { TranslateService, provideTranslateService } from '@ngx-translate/core';
import { UserScope } from '@app/core/state/user-scope';
import { NotificationService } from './notification.service';

/**
 * In document order and across all outlets, so the result also tells which toast stands first.
 */
const texts = () =>
  [...document.querySelectorAll('notification')].map((box) => box.textContent.trim());
const closeButton = () => document.querySelector<HTMLButtonElement>('notification .close');

/**
 * Long enough that its reading time exceeds the 2.5 seconds of a short text; the test of failures
 * relies on that.
 */
const LONG_TEXT = 'The appraisal was sold meanwhile. Look at its page before you go on.';

function setUp(): NotificationService {
  // Comes before the service exists, so that no timer of its can start on the real clock.
  vi.useFakeTimers();
  TestBed.configureTestingModule({ providers: [provideTranslateService({ lang: 'en' })] });
  TestBed.inject(TranslateService).setTranslation('en', {
    saved: 'Saved {{name}}',
    copied: 'Copied',
    failed: 'Failed',
    explained: LONG_TEXT,
  });
  document.body.append(document.createElement('notification-outlet'));
  return TestBed.inject(NotificationService);
}

async function pass(time: number): Promise<void> {
  // The async variant also lets promises settle between timers; `pass(1)` is enough for a new box
  // to get its text.
  await vi.advanceTimersByTimeAsync(time);
}

describe('NotificationService', () => {
  afterEach(() => {
    vi.useRealTimers();
    document.querySelectorAll('notification-outlet').forEach((outlet) => outlet.remove());
  });

  it('closes each toast 2.5 seconds after its own start', async () => {
    const service = setUp();
    service.showSuccess({ key: 'saved', params: { name: 'VIN' } });
    await pass(1000);
    service.showSuccessMessageOnAppraisal('copied');
    await pass(1000);
    expect(texts()).toEqual(['Saved VIN', 'Copied']);
    expect(closeButton()).toBeNull();
    // The clock stands at 2501 ms: the first toast, begun at 0, is over, while the second, begun
    // at 1000, lasts until 3500.
    await pass(501);
    expect(texts()).toEqual(['Copied']);
    await pass(1000);
    expect(texts()).toEqual([]);
  });

  it('keeps a failure until somebody is there who has had the time to read it', async () => {
    const service = setUp();
    service.showError('failed');
    service.showError('explained');
    await pass(60_000);
    // By a second try.
    service.showError('failed');
    await pass(1);
    // Three calls leave two boxes: the repeated failure stands once, and now behind the longer
    // one.
    expect(texts()).toEqual([LONG_TEXT, 'Failed']);
    // The first sign of a user starts the time for reading. The short text is gone 2501 ms later,
    // the long one by 5001 ms.
    document.body.dispatchEvent(new Event('pointermove', { bubbles: true }));
    await pass(2501);
    expect(texts()).toEqual([LONG_TEXT]);
    await pass(2500);
    expect(texts()).toEqual([]);
  });

  it('keeps a toast that asks for an action until the user closes it', async () => {
    const service = setUp();
    const context = { closed: 0, clicked: 0 };
    service.showActionRequiredError('failed', {
      timeoutInMs: 0,
      linkText: 'saved',
      context,
      // The `this` parameter is there for the types; the counts at the end prove that both
      // handlers ran on `context`.
      linkHandler(this: typeof context) {
        this.clicked++;
      },
      onClose(this: typeof context) {
        this.closed++;
      },
    });
    await pass(10_000);
    document.querySelector<HTMLButtonElement>('notification .link')?.click();
    await pass(1);
    // A click on the link runs its handler but leaves the toast open.
    expect(texts()).toHaveLength(1);

    closeButton()?.click();
    await pass(1);
    expect(texts()).toEqual([]);
    expect(context).toEqual({ closed: 1, clicked: 1 });
  });

  it('closes all toasts when the user goes, and in another dealership all but failures', async () => {
    const service = setUp();
    const userScope = TestBed.inject(UserScope);
    userScope.begin({ userId: 1, profileId: 1, dealerId: 1 });
    service.showActionRequiredError('failed', { timeoutInMs: 0 });
    service.showError('failed', { linkText: 'saved' });
    service.showError('explained');
    const saved = service.showSuccess('saved');
    await pass(1);
    userScope.begin({ userId: 1, profileId: 2, dealerId: 2 });
    // Of four toasts only the failure without a link outlives the change of dealership.
    expect(texts()).toEqual([LONG_TEXT]);
    userScope.end();
    expect(texts()).toEqual([]);
    // Its toast is gone already: closing it again must not throw, nor may a timer that is left
    // when 3 seconds pass.
    service.closeNotification(saved);
    await pass(3000);
  });

  it('puts a message of a page into that page, and fails where it has no place for one', () => {
    const service = setUp();
    const page = document.body.appendChild(document.createElement('appraisal'));
    // The outlet that `setUp` put in the body exists here, so the error shows that it doesn't
    // stand in for the page's own.
    expect(() => service.showErrorMessageOnAppraisal('failed')).toThrow(
      'notification-outlet not found in target element.',
    );
    const outlet = page.appendChild(document.createElement('notification-outlet'));
    service.showErrorMessageOnAppraisal('failed');
    expect(outlet.querySelector('notification')).not.toBeNull();

    // Whoever has scrolled down would not see it there.
    vi.spyOn(outlet, 'getBoundingClientRect').mockReturnValue(new DOMRect(0, -200, 400, 4000));
    service.showErrorMessageOnAppraisal('explained');
    // With its top 200 px above the window, the page's outlet keeps its one box and the new
    // message appears in the other outlet.
    expect(outlet.querySelectorAll('notification')).toHaveLength(1);
    expect(texts()).toHaveLength(2);
    // The cleanup after each test removes only outlets, not this element.
    page.remove();
  });

  it('shows markup without what could run', async () => {
    const service = setUp();
    service.showMessage('warning', '<b>Text</b><img src="x" onerror="alert(1)">', {
      preformatted: true,
    });
    await pass(1);
    expect(document.querySelector('notification b')).not.toBeNull();
    // If the image itself were dropped, this would be undefined and fail: the image has to stay
    // and lose only its handler.
    expect(document.querySelector('notification img')?.getAttribute('onerror')).toBeNull();
  });
});
