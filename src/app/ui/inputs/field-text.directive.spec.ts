/*
 * Drives a real input through a host component that binds the text, the objection and the
 * publishing flag, and logs what the field tells. Each test enters the field through the same
 * helper, types by hand-made events and then leaves, presses a key or changes the host's signals.
 * The log's order matters: "typed" entries come with each input, "counts" entries when the text is
 * settled. The static isTyping is checked along with it.
 */
import { Component, computed, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Translatable } from '@app/core/common/translatable';
import { provideTranslateService } from '@ngx-translate/core';
import { FieldTextDirective } from './field-text.directive';
import { TypedFieldBase } from './typed-field.base';

@Component({
  imports: [FieldTextDirective],
  template: `
    @if (isThere()) {
      <input
        [fieldText]="text()"
        [isPublished]="isPublished()"
        [objection]="objection()"
        (typed)="told.push('typed ' + $event)"
        (settled)="told.push('counts ' + $event)"
      />
    }
  `,
})
class HostComponent {
  readonly isThere = signal(true);
  readonly isPublished = signal(false);
  readonly text = signal<string | null>('24');
  readonly told: string[] = [];
  readonly refused = signal('2 4');
  /**
   * Returns a new function whenever refused changes, so the binding changes too and the field can
   * judge a text it already holds.
   */
  readonly objection = computed(() => {
    const refused = this.refused();
    return (text: string) => (text === refused ? new Translatable('no') : null);
  });
}

describe('a field', () => {
  beforeEach(() => TestBed.configureTestingModule({ providers: [provideTranslateService()] }));

  async function enter(isPublished = false) {
    const fixture = TestBed.createComponent(HostComponent);
    // An element outside the document can't take focus, and these tests depend on focus and blur.
    document.body.append(fixture.nativeElement);
    const host = fixture.componentInstance;
    host.isPublished.set(isPublished);
    await fixture.whenStable();
    const field: HTMLInputElement = fixture.nativeElement.querySelector('input');
    field.focus();
    const type = (text: string) => {
      // Setting the value from code fires no event, so the input event has to be sent separately.
      field.value = text;
      field.dispatchEvent(new InputEvent('input', { bubbles: true }));
    };
    return { fixture, host, field, type };
  }

  it('owns its text until it is left, and then shows what the application knows', async () => {
    const { fixture, host, field, type } = await enter();
    type('245');
    // The application's value changes in the middle of typing; the field must not be overwritten
    // by it.
    host.text.set('2');
    await fixture.whenStable();
    type('2459');
    expect([field.value, TypedFieldBase.isTyping()]).toEqual(['2459', true]);
    field.blur();
    expect(TypedFieldBase.isTyping()).toBe(false);
    // Nothing is awaited after the blur: the text has to be told while the field is being left.
    expect(host.told).toEqual(['typed 245', 'typed 2459', 'counts 2459']);
    host.text.set('2500');
    await fixture.whenStable();
    expect(field.value).toBe('2500');

    field.focus();
    // An emptied field goes back to the bound text once it is left.
    type('');
    field.blur();
    await fixture.whenStable();
    expect(field.value).toBe('2500');
  });

  it('keeps a text that can’t count when it is left, also over an empty record', async () => {
    const { fixture, host, field, type } = await enter();
    // With no bound text there is nothing to fall back on, yet the refused entry must stay
    // visible.
    host.text.set(null);
    await fixture.whenStable();
    type('2 4');
    field.blur();
    await fixture.whenStable();
    // The log holds no "counts" entry: a refused text is marked invalid and isn't settled.
    expect([field.value, field.ariaInvalid, host.told]).toEqual(['2 4', 'true', ['typed 2 4']]);
    field.focus();
    type('24');
    field.blur();
    await fixture.whenStable();
    expect([field.ariaInvalid, host.told.at(-1)]).toEqual([null, 'counts 24']);

    type('2 4');
    field.blur();
    // Such as a postal code, once its country was chosen.
    host.refused.set('');
    await fixture.whenStable();
    // Nothing was typed since the field was left; the changed objection alone lifts the mark and
    // makes the text count.
    expect([field.ariaInvalid, host.told.at(-1)]).toEqual([null, 'counts 2 4']);

    host.text.set('2 4');
    await fixture.whenStable();
    host.refused.set('2 4');
    await fixture.whenStable();
    field.focus();
    // Two ways of giving up an edit: Escape, or typing the bound text again. The bound text is
    // itself refused here, so the field must show it and still be marked.
    for (const giveUp of [() => press(field, 'Escape'), () => type('2 4')]) {
      type('2 4 ');
      giveUp();
      field.blur();
      await fixture.whenStable();
      expect([field.value, field.ariaInvalid]).toEqual(['2 4', 'true']);
    }

    // What was found so may stand again after another try.
    host.text.set('2 45');
    await fixture.whenStable();
    // The bound text has four characters, one more than this limit allows. Typing a fifth and
    // taking it back restores the bound text, which must not be marked for its length.
    field.maxLength = 3;
    field.focus();
    type('2 456');
    type('2 45');
    field.blur();
    await fixture.whenStable();
    expect(field.ariaInvalid).toBe(null);
  });

  // The last column is the limit expected right after beforeinput. A single character or null data
  // leaves it at 5; a longer text lifts it to -1, which means no limit, so the browser can't
  // silently cut what is pasted.
  it.each([
    ['a key', 'x', 5],
    ['Enter', null, 5],
    ['a pasted text', 'xyz', -1],
  ])('has the browser cut only what is typed: %s', async (_case, data, limit) => {
    const { fixture, field, type } = await enter();
    field.maxLength = 5;
    field.dispatchEvent(new InputEvent('beforeinput', { data }));
    expect(field.maxLength).toBe(limit);
    type('123456');
    // The input event brings the limit back, whether or not it was lifted.
    expect(field.maxLength).toBe(5);
    field.blur();
    await fixture.whenStable();
    // A value set from code isn't cut by maxLength, so all six characters stand, and the field is
    // marked for being over 5.
    expect([field.value, field.ariaInvalid]).toEqual(['123456', 'true']);
  });

  it('tells a line without the blanks around it, and a password as it is', async () => {
    const { fixture, host, field, type } = await enter();
    type(' jo@mail.test ');
    // Switching the type halfway shows that it is looked up at each input: the blanks are dropped
    // before the switch and kept after it.
    field.type = 'password';
    type(' secret ');
    expect(host.told).toEqual(['typed jo@mail.test', 'typed  secret ']);
    fixture.destroy();
  });

  const press = (field: HTMLInputElement, key: string) =>
    field.dispatchEvent(new KeyboardEvent('keydown', { key, bubbles: true }));

  // The two flags tell whether the text counts, first for an ordinary field, then for one with
  // isPublished set. Leaving the field and Enter count in both; hiding the page, going back and
  // removing the field count only without it.
  it.each<[string, (field: HTMLInputElement, host: HostComponent) => unknown, boolean, boolean]>([
    ['the field is left', (field) => field.blur(), true, true],
    ['Enter is pressed', (field) => press(field, 'Enter'), true, true],
    ['another key is pressed', (field) => press(field, 'a'), false, false],
    ['only the window is left', (field) => field.dispatchEvent(new Event('blur')), false, false],
    ['the connection is lost, and the way back held', (field) => openNotice(field), false, false],
    ['the page is hidden', () => document.dispatchEvent(hidden()), true, false],
    ['the browser goes back', () => dispatchEvent(new PopStateEvent('popstate')), true, false],
    ['the field goes away', (_field, host) => host.isThere.set(false), true, false],
  ])('when %s its text counts: %#', async (_case, act, counts, countsWhenPublished) => {
    // Each round gets a fresh field and log, so a text counted in the first can't pass for the
    // second.
    for (const isPublished of [false, true]) {
      const { fixture, host, field, type } = await enter(isPublished);
      type('249');
      act(field, host);
      await fixture.whenStable();
      const isCounted = host.told.includes('counts 249');
      expect(isCounted).toBe(isPublished ? countsWhenPublished : counts);
      // Comes after the log was read, because removing the field can itself make its text count.
      fixture.destroy();
    }
  });
});

/**
 * Moves the focus from the field into an open dialog and then sends popstate. Neither the lost
 * focus nor the step back may settle the text in this state.
 */
function openNotice(field: HTMLElement) {
  const notice = document.createElement('dialog');
  // Makes the dialog focusable from code, so that focus() really takes the focus from the field.
  notice.tabIndex = -1;
  notice.open = true;
  field.after(notice);
  notice.focus();
  dispatchEvent(new PopStateEvent('popstate'));
}

/**
 * Bubbles, so that listeners on the window receive it as well as those on the document.
 */
const hidden = () => new Event('visibilitychange', { bubbles: true });
