/*
 * Tests the devices dialog through its drawn page: they click and type, answer the requests by
 * hand, and check the page or the request bodies. The dialog is drawn afresh before each test,
 * with stubs that show translation keys as texts and answer every confirmation with yes. Drawing
 * it sends off the requests for the scanners and for their possible owners, and a test has to
 * answer the scanners before it can use a row. After a reply or a click the page needs time to
 * settle before it is read.
 */
import { MatDialogRef } from '@angular/material/dialog';
import { settled } from '@app/core/testing/settled';
import { TranslationService } from '@app/core/translation/translation.service';
import { ConfirmService } from '@app/ui/dialogs/confirm.service';
import { DialogService } from '@app/ui/dialogs/dialog.service';
import { draw } from '@app/ui/testing/draw';
import { setUpAppraisal } from '@app/vehicle/record/testing/appraisal-test-bed';
import { EMPTY, of } from 'rxjs';
import { KestrinDevicesModalComponent } from './kestrin-devices-modal.component';

/**
 * The account is verified, since the service drops unverified users from the owner choices.
 * Without a last name, the shown name is the first name alone.
 */
const accountOf = (id: number, name: string, is_archived = false) => ({
  id,
  verified: true,
  is_archived,
  user: { first_name: name, last_name: null },
});
const device = (id: number, account: ReturnType<typeof accountOf>) => ({
  id,
  module_id: `KX-${id}`,
  attribution: 'inventory',
  account,
});

describe('the devices dialog', () => {
  let test: ReturnType<typeof setUpAppraisal>;
  let element: HTMLElement;
  let settle: () => Promise<unknown>;
  const open = vi.fn();

  const find = <T extends HTMLElement>(selector: string) => element.querySelector<T>(selector);
  // Looks for part of the text and takes the first match. The labels are translation keys, because
  // the stub returns them as they are.
  const button = (label: string) =>
    [...element.querySelectorAll('button')].find(({ textContent }) => textContent?.includes(label));
  const choose = async (selector: string, index: number) => {
    const list = find<HTMLSelectElement>(`${selector} select`);
    if (!list) throw new Error(`No list ${selector}`);
    list.selectedIndex = index;
    // Setting the index from code fires no event in the browser, so the form would not notice the
    // choice without this one.
    list.dispatchEvent(new Event('change', { bubbles: true }));
    await settle();
  };

  // Answers both opening requests, with Dana as the only owner on offer.
  async function openWith(devices: object[]) {
    test.take('GET', 'obd/device').flush({ results: devices });
    test.take('GET', 'unarchived').flush([{ account: accountOf(1, 'Dana') }]);
    await settle();
  }

  beforeEach(async () => {
    // The mock is shared by the tests, so earlier calls would otherwise count in the check for a
    // single call.
    open.mockClear();
    // Some tests make requests fail on purpose, and this keeps the console quiet.
    vi.spyOn(console, 'error').mockImplementation(() => undefined);
    test = setUpAppraisal([
      {
        provide: TranslationService,
        useValue: {
          translate: (key: string) => key,
          translateInput: (text: string | { key: string }) =>
            typeof text === 'object' ? text?.key : text,
        },
      },
      {
        provide: MatDialogRef,
        useValue: {
          afterClosed: () => EMPTY,
          backdropClick: () => EMPTY,
          keydownEvents: () => EMPTY,
        },
      },
      { provide: DialogService, useValue: { open } },
      { provide: ConfirmService, useValue: { doBasicYesNoConfirm: () => of(true) } },
    ]);
    const drawn = await draw(KestrinDevicesModalComponent);
    element = drawn.element;
    settle = async () => {
      await settled();
      await drawn.fixture.whenStable();
    };
  });

  it('keeps what was typed when the scanner is registered elsewhere', async () => {
    await openWith([]);
    button('addDevice')?.click();
    await settle();
    const id = find<HTMLInputElement>('[data-qa=kestrin-device-id] input');
    if (!id) throw new Error('No field');
    id.value = 'KX-9';
    id.dispatchEvent(new Event('input'));
    // Index 1 is Dana, as account 1 in the expected body shows.
    await choose('[data-qa=kestrin-owner]', 1);
    // The first click opened the form. This one submits it, and the stub's yes lets the request go
    // out.
    button('addDevice')?.click();
    await settle();

    const request = test.take('POST', 'obd/device');
    expect(request.request.body).toEqual({ module_id: 'KX-9', attribution: null, account: 1 });
    // The body has the shape that the service recognises as a duplicate, so an alert opens instead
    // of the general notice.
    request.flush({ module_id: 'already_exists' }, { status: 400, statusText: 'Refused' });
    // The alert comes only after a chain of promises, so the test waits for the call.
    await vi.waitFor(() => expect(open).toHaveBeenCalledOnce());
    await settle();
    expect(find<HTMLInputElement>('[data-qa=kestrin-device-id] input')?.value).toBe('KX-9');
  });

  it('moves a scanner from somebody who has left to somebody else', async () => {
    await openWith([device(4, accountOf(9, 'Former', true))]);
    find('[data-qa=kestrin-device-row]')?.click();
    await settle();
    expect(element.textContent).toContain('archivedUserError');
    // The archived owner blocks the update until somebody else is chosen.
    expect(button('common.update')?.getAttribute('aria-disabled')).toBe('true');

    await choose('[data-qa=kestrin-owner]', 1);
    button('common.update')?.click();
    const request = test.take('PATCH', 'obd/device/4');
    expect(request.request.body).toMatchObject({ id: 4, account: 1 });
    request.flush(device(4, accountOf(1, 'Dana')));
    await settle();
    // A saved change closes the form and loads the list again, so a second list request needs its
    // answer.
    test.take('GET', 'obd/device').flush({ results: [device(4, accountOf(1, 'Dana'))] });
    await settle();
    expect(find('[data-qa=kestrin-device-row]')?.textContent).toContain('Dana');
  });

  it('shows the others when a colleague has removed the open scanner', async () => {
    const dana = accountOf(1, 'Dana');
    await openWith([device(4, dana), device(5, dana)]);
    // Takes the first row, which is scanner 4.
    find('[data-qa=kestrin-device-row]')?.click();
    await settle();
    button('removeDevice')?.click();
    await settle();
    // The 404 makes the service close the form and reload, which is why another list request
    // follows.
    test.take('DELETE', 'obd/device/4').flush(null, { status: 404, statusText: 'Gone' });
    await settle();
    test.take('GET', 'obd/device').flush({ results: [device(5, dana)] });
    await settle();
    expect(find('[data-qa=kestrin-device-row]')?.textContent).toContain('KX-5');
  });

  it('never takes a failed list for an empty one', async () => {
    test.take('GET', 'obd/device').flush(null, { status: 500, statusText: 'Broken' });
    await settle();
    expect(element.textContent).toContain('kestrin.error.notLoaded');
    button('newAppraisal.tryAgain')?.click();
    // Answers the repeated list request, and also the owners' request, which has had no reply in
    // this test so far.
    await openWith([device(4, accountOf(1, 'Dana'))]);
    expect(element.querySelectorAll('[data-qa=kestrin-device-row]')).toHaveLength(1);
  });
});
