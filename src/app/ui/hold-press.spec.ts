/*
 * Clicks one button beside an input whose text is registered as refused, and records in order what
 * follows: the button's own handler, focus on the field, the give-up callback, the text told. The
 * markup around the button decides which branch the click listener of holdPress takes.
 */
import { TestBed } from '@angular/core/testing';
import { holdPress, lostEntries, refusedFields } from './hold-press';

describe('beside a field with a text that can’t count', () => {
  it.each([
    ['<pill-button><button>Save</button></pill-button>', 'leads to the field'],
    ['<pill-button class="cancel"><button>No</button></pill-button>', 'gives it up'],
    ['<button data-qa="list-button-common.cancel">Cancel</button>', 'gives it up'],
    ['<button>More</button>', 'works'],
    ['<div aria-modal="true"><pill-button><button>Yes</button></pill-button></div>', 'works'],
    ['<pill-button id="folded"><button>Save</button></pill-button>', 'tells what it gives up'],
  ])('a press on %s %s', async (control, effect) => {
    TestBed.runInInjectionContext(holdPress);
    document.body.innerHTML = `<input>${control}`;
    const field = document.querySelector('input')!;
    // Stands in for layout: refusedBeside counts the field as folded away just where the row has
    // this id.
    field.checkVisibility = () => !document.querySelector('#folded');
    field.value = '99k';
    const effects: string[] = [];
    const telling = lostEntries.subscribe((text) => effects.push(`tells of ${text}`));
    refusedFields.set(new Map([[field, () => effects.push('gives it up')]]));
    field.onfocus = () => effects.push('leads to the field');
    const button = document.querySelector('button')!;
    button.onclick = () => effects.push('works');
    button.click();
    // On a cancel button the giving up waits in a zero timeout until the button's own handler has
    // run; this later timeout lets it finish first.
    await new Promise((resolve) => setTimeout(resolve));
    refusedFields.set(new Map());
    telling.unsubscribe();
    document.body.innerHTML = '';
    // An effect without an entry is expected alone: a press that leads to the field is dropped, so
    // "works" must not follow.
    const expected: Record<string, string[]> = {
      'gives it up': ['works', 'gives it up'],
      'tells what it gives up': ['tells of 99k', 'gives it up', 'works'],
    };
    expect(effects).toEqual(expected[effect] ?? [effect]);
  });
});
