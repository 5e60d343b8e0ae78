/*
 * Draws buttons with given inputs and checks what reaches the page: marks, classes, heights,
 * labels, and the states they pass through when clicked. The tables cover how inputs,
 * configuration and defaults win over one another, with null treated like an input that was not
 * given. The interactive tests wait for the fixture to become stable after a step before they read
 * the element.
 */
import { TestBed } from '@angular/core/testing';
import { Translatable } from '@app/core/common/translatable';
import { provideTranslateService } from '@ngx-translate/core';
import { Subject, throwError } from 'rxjs';
import { draw } from '../testing/draw';
import { CancelPillButtonComponent } from './cancel-pill-button.component';
import { ConfirmCancelButtonsComponent } from './confirm-cancel-buttons.component';
import { IconButtonMenuComponent } from './icon-button-menu.component';
import { IconObservableButtonComponent } from './icon-observable-button.component';
import { PillButtonComponent } from './pill-button.component';

beforeEach(() => TestBed.configureTestingModule({ providers: [provideTranslateService()] }));

describe('pill buttons', () => {
  // An unknown flavour adds no class, and a Translatable is marked by its key without its
  // parameters.
  it.each([
    [{}, null, 'pill'],
    [{ label: 'save', flavorKey: 'nonsense' }, 'save', 'pill'],
    [{ label: new Translatable('save', { a: 1 }) }, 'save', 'pill'],
    [{ isLoading: true, flavorKey: 'whiteBg' }, null, 'disabled pill white-bg-flavor'],
  ])('%j is marked %s and looks "%s"', async (inputs, mark, look) => {
    expect(describePill(await draw(PillButtonComponent, inputs))).toEqual([mark, look]);
  });

  // A cancel button brings its own label and flavour; a null flavour falls back to that one, a
  // named one replaces it.
  it.each([
    [{}, 'cancel', 'cancel-flavor pill'],
    [{ label: 'back', flavorKey: null }, 'back', 'cancel-flavor pill'],
    [{ flavorKey: 'redBorderBlackText' }, 'cancel', 'pill red-border-black-text-flavor'],
  ])('%j is marked %s and looks "%s" as a cancel button', async (inputs, mark, look) => {
    expect(describePill(await draw(CancelPillButtonComponent, inputs))).toEqual([mark, look]);
  });

  function describePill({ element }: { element: HTMLElement }) {
    // Classes are sorted so that their order on the element doesn't matter; a missing mark comes
    // out as null.
    const pill = element.querySelector('button');
    return [pill?.getAttribute('data-qa'), [...(pill?.classList ?? [])].sort().join(' ')];
  }
});

describe('pill-button height', () => {
  // The height input wins over the height in the style; null leaves it to the style.
  it.each([
    [{ height: '26px', style: { height: '30px' } }, '26px'],
    [{ height: null, style: { height: '30px' } }, '30px'],
  ])('of %j is %s', async (inputs, height) => {
    const { element } = await draw(PillButtonComponent, inputs);
    expect(element.querySelector('button')?.style.height).toBe(height);
  });
});

describe('confirm-cancel-buttons', () => {
  const labelsOf = (element: HTMLElement) =>
    [...element.querySelectorAll('button')].map((button) => button.getAttribute('data-qa'));

  // The component's own input goes before config, and config before the default: 'save' beats
  // 'edit' in the last row, while the cancel button, set by neither, still appears.
  it.each([
    [{}, ['confirm', 'cancel']],
    [{ hasCancelButton: null }, ['confirm', 'cancel']],
    [{ hasConfirmButton: false }, ['cancel']],
    [{ config: { confirmLabel: 'edit', hasCancelButton: false } }, ['edit']],
    [{ config: { confirmLabel: 'edit' }, confirmLabel: 'save' }, ['save', 'cancel']],
  ])('draws %j as %j', async (inputs, labels) => {
    const { element } = await draw(ConfirmCancelButtonsComponent, inputs);
    expect(labelsOf(element)).toEqual(labels);
  });
});

describe('icon-observable-button', () => {
  it('is free again after a failure', async () => {
    const result$ = new Subject<string>();
    // One answer for a click: the first fails at once, the second stays open until the test emits.
    const answers = [throwError(() => new Error('offline')), result$];
    // Keeps the expected failure out of the output and lets the test prove that it was logged.
    const errors = vi.spyOn(console, 'error').mockImplementation(() => undefined);
    const { component, element, fixture } = await draw(IconObservableButtonComponent, {
      text: 'send',
      asyncText: 'sending',
      observable: () => answers.shift(),
    });
    const results: unknown[] = [];
    component.asyncComplete.subscribe(({ res }) => results.push(res));
    const click = async () => {
      element.querySelector('button')?.click();
      await fixture.whenStable();
      return element.textContent?.trim();
    };
    expect(await click()).toBe('send');
    expect(errors).toHaveBeenCalled();
    // The subject has not emitted yet, so the busy text stays. A button still locked by the
    // failure would not get here.
    expect(await click()).toBe('sending');
    // One value is enough to free the button: the subject is not completed.
    result$.next('done');
    await fixture.whenStable();
    expect([element.textContent?.trim(), results]).toEqual(['send', ['done']]);
    errors.mockRestore();
  });
});

it('icon-button-menu closes on Escape and gives the focus back', async () => {
  const { element, fixture } = await draw(IconButtonMenuComponent, { text: 'tools' });
  const button = element.querySelector('button');
  button?.click();
  await fixture.whenStable();
  expect(element.querySelector('.panel')).not.toBeNull();
  // Sent to the host rather than the button; the focus has to end on the button all the same.
  element.dispatchEvent(new KeyboardEvent('keydown', { key: 'Escape', bubbles: true }));
  await fixture.whenStable();
  expect(element.querySelector('.panel')).toBeNull();
  expect(document.activeElement).toBe(button);
});
