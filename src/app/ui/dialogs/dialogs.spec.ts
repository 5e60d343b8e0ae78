/*
 * Runs the dialog services, the modal, the dropdown configuration and the dynamic renderer in
 * Angular's TestBed, following a call through to the document and back to its answer. Dialog code
 * is imported on first use, so tests wait for an element or an open dialog before they go on.
 * Where an outcome depends on order, the clock, the router or the user's session is driven by
 * hand.
 */
import { Location } from '@angular/common';
import { ApplicationRef, Component, ErrorHandler, Type, input } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { MatDialog, MatDialogState } from '@angular/material/dialog';
import { NavigationEnd, Router } from '@angular/router';
import { ChangeSender } from '@app/core/session/http/change-sender';
import { SessionState } from '@app/core/state/session-state';
import { UserScope } from '@app/core/state/user-scope';
import { provideTranslateService } from '@ngx-translate/core';
import { NEVER, Subject, filter, firstValueFrom, of, timer } from 'rxjs';
import { holdPress } from '../hold-press';
import { draw } from '../testing/draw';
import { ConfirmService } from './confirm.service';
import { DialogService } from './dialog.service';
import { DropdownConfig } from './dropdown-config';
import { DynamicComponentHostDirective } from './dynamic-component-host.directive';
import { DynamicRendererComponent } from './dynamic-renderer.component';
import { LeavingService } from './leaving.service';
import { ModalComponent } from './modal.component';

// No translations are loaded, so a key is drawn as its own text and the tests can look for keys.
beforeEach(() => TestBed.configureTestingModule({ providers: [provideTranslateService()] }));

describe('ConfirmService', () => {
  it('lets callers replace single fields, and answers undefined when all dialogs are closed', async () => {
    const service = TestBed.inject(ConfirmService);
    const answer = firstValueFrom(service.confirmDeactivateRoute({ title: 'discard' }));
    const dialog = await vi.waitUntil(() => document.querySelector('confirm-cancel-modal'), 4000);
    await TestBed.inject(ApplicationRef).whenStable();
    // The first text comes from the caller; the other three are defaults that must survive the
    // replaced title.
    for (const text of ['discard', 'leavingPageWillCancelAction', 'yes', 'no']) {
      expect(dialog.textContent).toContain(text);
    }
    service.closeModal();
    // `firstValueFrom` rejects a stream that ends empty, so undefined must really be emitted here.
    expect(await answer).toBeUndefined();
  });

  it('stays open at the second press of a double click, and closes at a later one', async () => {
    TestBed.runInInjectionContext(holdPress);
    // `detail` is the browser's click count: 1 for a single press, 2 for the second press of a
    // double click.
    const press = (target: Element, detail: number) => {
      for (const type of ['mousedown', 'click']) {
        target.dispatchEvent(new MouseEvent(type, { bubbles: true, cancelable: true, detail }));
      }
    };
    // The first press lands on the page before the dialog is there; the second one then meets the
    // backdrop that has come under the pointer.
    press(document.body, 1);
    const answer = firstValueFrom(TestBed.inject(ConfirmService).doBasicYesNoConfirm());
    const outside = await vi.waitUntil(() => document.querySelector('.cdk-overlay-backdrop'), 4000);
    const [dialog] = TestBed.inject(MatDialog).openDialogs;
    press(outside, 2);
    // Read from the reference, because a dialog that is closing can still be in the document for a
    // while.
    expect(dialog?.getState()).toBe(MatDialogState.OPEN);
    press(outside, 1);
    expect(await answer).toBeUndefined();
  });
});

describe('LeavingService', () => {
  it.each([
    ['ends in time', () => timer(300), 0],
    ['hangs', () => NEVER, 1],
  ])(
    'waits for a save before another dealership opens, and asks only if it hangs: one that %s',
    async (_, send, asked) => {
      // Has to come before anything starts a timer, or the save and the wait in `mayLeave` would
      // run on the real clock.
      vi.useFakeTimers();
      const ask = vi.spyOn(TestBed.inject(ConfirmService), 'confirmDeactivateRoute');
      // Answers yes at once, so both rows may leave and only the number of questions tells them
      // apart.
      ask.mockReturnValue(of(true));
      const session = TestBed.inject(SessionState);
      for (const event of ['start', 'accept'] as const) session.apply(event);
      // Without a current user `mayLeave` lets go unasked, and the hanging save would count 0
      // questions.
      TestBed.inject(UserScope).begin({ userId: 1, profileId: 1, dealerId: 1 });
      void TestBed.inject(ChangeSender).send<unknown>({ send });
      await vi.advanceTimersByTimeAsync(100);
      // The save counts as pending only while the session is switching and the sender is busy, so
      // the switch comes while the save still runs.
      session.apply('switch');
      const mayLeave = TestBed.inject(LeavingService).mayLeaveForms();
      // Longer than the 5,000 ms that `mayLeave` waits. The save of 300 ms has some 200 ms left
      // and ends within that time; the hanging one outlasts it and leads to the question.
      await vi.advanceTimersByTimeAsync(6_000);
      vi.useRealTimers();
      expect([await mayLeave, ask.mock.calls.length]).toEqual([true, asked]);
    },
  );
});

describe('DialogService', () => {
  it('opens nothing over the page that the user went back to while the dialog was loading', async () => {
    const router = TestBed.inject(Router);
    router.initialNavigation();
    // Gives the history a second entry, so that there is a page to go back to.
    await router.navigateByUrl('/?page=2');
    // Stands for code that is still loading: `open` waits until a component is sent through it.
    const code = new Subject<Type<unknown>>();
    const answer = TestBed.inject(DialogService).open(() => firstValueFrom(code));
    // Listens before the step back, whose navigation ends later and would otherwise be missed.
    const isBack = firstValueFrom(router.events.pipe(filter((e) => e instanceof NavigationEnd)));
    TestBed.inject(Location).back();
    await isBack;
    // The code arrives after the step was counted, so `open` finds another count than at its start
    // and gives up.
    code.next(ModalComponent);
    expect(await answer).toBeUndefined();
  });

  it('leaves no dialog over the page of the next login', async () => {
    const answer = firstValueFrom(TestBed.inject(ConfirmService).doBasicYesNoConfirm());
    // Ending the user earlier would test the check made while loading, not the closing of a dialog
    // that stands.
    await vi.waitUntil(() => TestBed.inject(MatDialog).openDialogs.length, 4000);
    TestBed.inject(UserScope).end();
    expect(await answer).toBeUndefined();
  });
});

describe('modal', () => {
  // The first padding value sets both offsets: 25px gives 25 - 5 = 20px from the top and 25px from
  // the right. Of two values the second is ignored, and a plain 0 becomes 0px.
  it.each([
    ['25px', 'calc(20px)', '25px'],
    ['10px 30px', 'calc(5px)', '10px'],
    [0, 'calc(-5px)', '0px'],
  ])('with the padding %s sets its close icon %s from the top', async (padding, top, right) => {
    const { element } = await draw(ModalComponent, { padding });
    const icon = element.querySelector<HTMLElement>('bront-icon');
    expect([icon?.style.top, icon?.style.right]).toEqual([top, right]);
  });

  it('gives the focus back when it is removed while open', async () => {
    // Only an element that is in the document can take the focus.
    const opener = document.body.appendChild(document.createElement('button'));
    opener.focus();
    const { element, fixture } = await draw(ModalComponent, { isOpen: true });
    expect(element.contains(document.activeElement)).toBe(true);
    // Destroyed without a call of `close`, as when a host removes the whole view.
    fixture.destroy();
    expect(document.activeElement).toBe(opener);
    opener.remove();
  });

  it('reports a close even when it is closed already', () => {
    const modal = TestBed.createComponent(ModalComponent).componentInstance;
    let closes = 0;
    modal.onClose.subscribe(() => closes++);
    modal.open();
    modal.close();
    // The second call changes no state but must still be reported, hence 2 closes.
    modal.close();
    expect([closes, modal.isOpen()]).toEqual([2, false]);
  });
});

describe('DropdownConfig', () => {
  it('keeps the defaults of keys that are not given, and clears those given as absent', () => {
    // `Object.assign` copies a key even when its value is undefined, so the default of 15px goes,
    // while `placement` and `hasArrow` aren't given and stay.
    const config = DropdownConfig.create({ arrowPositionFromRight: undefined, width: '300px' });
    expect(config).toMatchObject({ placement: 'BELOW', hasArrow: true, width: '300px' });
    expect(config.arrowPositionFromRight).toBeUndefined();
  });

  it('refuses a top offset and a missing id above the anchor', () => {
    // `as const` keeps the literal type 'ABOVE', which a plain object would widen to string.
    const above = { placement: 'ABOVE', id: 'box' } as const;
    expect(() => DropdownConfig.create({ ...above, positionFromTop: '1px' })).toThrow(
      /positionFromTop can not be set/,
    );
    expect(() => DropdownConfig.create({ ...above, id: null })).toThrow(/An id must be provided/);
  });
});

@Component({ selector: 'price-cell', template: '{{ price() }}/{{ note() }}' })
class PriceCellComponent {
  readonly price = input(0);
  readonly note = input('');
}

@Component({
  selector: 'price-renderer',
  imports: [DynamicComponentHostDirective],
  template: `<ng-container dynamicComponentHost />`,
})
class PriceRendererComponent extends DynamicRendererComponent {
  /**
   * Names are looked up among the own keys of this record; one that isn't there throws.
   */
  override registeredComponents = { Price: PriceCellComponent };
}

describe('dynamic-renderer', () => {
  it('keeps the component while only its properties change', async () => {
    TestBed.overrideProvider(ErrorHandler, { useValue: { handleError: () => undefined } });
    const { element, set } = await draw(PriceRendererComponent, {
      componentName: 'Price',
      componentProps: { price: 5, undeclared: true },
    });
    const cell = element.querySelector('price-cell');
    // `note` isn't given and keeps its empty default; `undeclared` is no input of the cell and is
    // left out.
    expect(cell?.textContent).toBe('5/');
    await set({ componentProps: { note: 'firm' } });
    // Compares the element itself: a cell drawn anew would look alike but would have lost its
    // state.
    expect(element.querySelector('price-cell')).toBe(cell);
    // The new record has no `price`, yet 5 stays, because only keys that are present are set.
    expect(cell?.textContent).toBe('5/firm');
    await expect(set({ componentName: 'Missing' })).rejects.toThrow(
      'Failed to find component for Missing.  Make sure',
    );
  });
});
