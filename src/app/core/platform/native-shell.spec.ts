/*
 * Checks how the page works with the phone shell and without it, and how links to outside pages
 * are opened. The shell is played by an object on `window` and by events on the document, so the
 * services under test run their own code. The link test renders a small component and replaces
 * `window.open`, which shows the exact arguments and opens nothing.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { BranchLinkService } from './branch-link.service';
import { DeviceInfoService } from './device-info.service';
import { DeviceService } from './device.service';
import { ExternalLinkDirective } from './external-link.directive';
import { UrlService } from './url.service';

@Component({
  selector: 'test-links',
  imports: [ExternalLinkDirective],
  template: `<a [href]="address">Report</a>`,
})
class LinksComponent {
  address = 'https://example.com/report';
}

describe('phone shell', () => {
  afterEach(() => vi.restoreAllMocks());

  it('is never waited for in a browser', async () => {
    // In a browser the shell's promise never resolves, so an `onReady` that waited for it would
    // let this test time out.
    await TestBed.inject(DeviceService).onReady();
    const { platform, serial } = TestBed.inject(DeviceInfoService).get();
    expect(platform).toBe('browser');
    expect(TestBed.inject(DeviceInfoService).get().serial).toBe(serial);
  });

  it('hands over addresses of the own scheme and deep links, also of later resumes', async () => {
    vi.spyOn(console, 'log').mockImplementation(() => undefined);
    // One answer for the start and one for each of the three resumes. The empty record and the
    // failure must add no path and must not end the listening, so that the last resume still
    // delivers 'appraisal/2'.
    const startSession = vi
      .fn()
      .mockResolvedValueOnce({ $deeplink_path: 'appraisal/1' })
      .mockResolvedValueOnce({})
      .mockRejectedValueOnce(new Error('no network'))
      .mockResolvedValue({ $deeplink_path: 'appraisal/2' });
    window.nativeShell = { deepLinks: { startSession } };
    const urls = TestBed.inject(UrlService).url;
    const paths: (string | null)[] = [];
    TestBed.inject(BranchLinkService).url.subscribe((path) => paths.push(path));

    // `nativeShellReady` was made when its module loaded, without a shell, and so waits for this
    // event. `handleOpenURL` is set only after it.
    document.dispatchEvent(new Event('deviceready'));
    await vi.waitFor(() => expect(paths).toEqual([null, 'appraisal/1']));
    for (let resume = 0; resume < 3; resume++) document.dispatchEvent(new Event('resume'));
    await vi.waitFor(() => expect(paths).toEqual([null, 'appraisal/1', 'appraisal/2']));

    const url = 'brontide://login/callback?code=1';
    window.handleOpenURL?.(url);
    // The address is split at ":/", which leaves the second slash at the front of the path.
    expect(urls.value).toEqual({ protocol: 'brontide', path: '/login/callback?code=1', url });
    window.handleOpenURL?.('');
    expect(urls.value).toBeNull();
    delete window.nativeShell;
  });
});

describe('ExternalLinkDirective', () => {
  it('opens a new tab also without a target, and no script', async () => {
    const open = vi.spyOn(window, 'open').mockReturnValue(null);
    const fixture = TestBed.createComponent(LinksComponent);
    await fixture.whenStable();
    const link = (fixture.nativeElement as HTMLElement).querySelector('a');
    const click = new MouseEvent('click', { cancelable: true });
    link?.dispatchEvent(click);
    expect(click.defaultPrevented).toBe(true);
    expect(open.mock.calls).toEqual([['https://example.com/report', '_blank', 'noopener']]);

    fixture.componentInstance.address = 'javascript:alert(1)';
    // The address is a plain field and no signal, so its change has to be announced before the
    // link is drawn again.
    fixture.changeDetectorRef.markForCheck();
    await fixture.whenStable();
    link?.click();
    expect(link?.hasAttribute('href')).toBe(false);
    expect(open).toHaveBeenCalledTimes(1);
  });
});
