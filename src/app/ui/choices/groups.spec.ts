/*
 * Tests the two kinds of group through small host components with real clicks. The button group is
 * bound to a form control, and its hosts' signals switch modes and items in the middle of a test.
 * The selection group records its change events in a list. Since drawing happens after a signal
 * changes, the tests wait for the fixture to settle before they look at marks.
 */
import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { TranslateService, provideTranslateService } from '@ngx-translate/core';
import { ButtonGroupItemComponent } from './button-group-item.component';
import { ButtonGroupComponent } from './button-group.component';
import { SelectionGroupItemComponent } from './selection-group-item.component';
import { SelectionGroupComponent } from './selection-group.component';

/**
 * The three items cover the ways to get a value: a text that reads as a number, a real 0, and none
 * at all, where the text would be taken.
 */
@Component({
  imports: [ButtonGroupComponent, ButtonGroupItemComponent, ReactiveFormsModule],
  template: `
    <button-group
      [formControl]="control"
      [exclusive]="exclusive()"
      [nullable]="nullable()"
      [readOnly]="readOnly()"
    >
      @if (hasItems()) {
        <button-group-item text="yes" value="1" />
        <button-group-item text="no" [value]="0" />
        <button-group-item text="maybe" [disabled]="true" />
      }
    </button-group>
  `,
})
class ButtonGroupHostComponent {
  control = new FormControl<unknown>(null);
  exclusive = signal(true);
  nullable = signal(false);
  readOnly = signal(false);
  hasItems = signal(true);
}

/**
 * The first item has no value, so its label is reported in place of one.
 */
@Component({
  imports: [SelectionGroupComponent, SelectionGroupItemComponent],
  template: `
    <selection-group
      title="damage"
      [allowUnselect]="allowUnselect()"
      [readOnly]="readOnly()"
      (change)="changes.push([$event.value, $event.selected])"
    >
      <selection-group-item label="dent" />
      <selection-group-item label="scratch" [value]="7" />
    </selection-group>
  `,
})
class SelectionGroupHostComponent {
  allowUnselect = signal(false);
  readOnly = signal(false);
  changes: unknown[] = [];
}

beforeEach(() => TestBed.configureTestingModule({ providers: [provideTranslateService()] }));

describe('button-group', () => {
  async function setUp() {
    const fixture = TestBed.createComponent(ButtonGroupHostComponent);
    const host = fixture.componentInstance;
    await fixture.whenStable();
    const click = async (index: number) => {
      // Lets a mode that the test has just switched reach the group before the click; the second
      // wait lets the marks be redrawn.
      await fixture.whenStable();
      fixture.nativeElement.querySelectorAll('button')[index].click();
      await fixture.whenStable();
      return host.control.value;
    };
    const marks = () =>
      [...fixture.nativeElement.querySelectorAll('button-group-item')].map((item: Element) =>
        item.classList.contains('selected'),
      );
    return { fixture, host, click, marks };
  }

  it('holds one value when exclusive', async () => {
    const { host, click, marks } = await setUp();
    // The value '1' comes out as the number 1. The second click keeps it, as the group isn't
    // nullable, and the third hits the disabled item.
    expect([await click(0), await click(0), await click(2)]).toEqual([1, 1, 1]);
    expect(marks()).toEqual([true, false, false]);
    host.nullable.set(true);
    // Choosing 0 and then clearing it shows that 0 counts as a chosen value and isn't taken for an
    // empty one.
    expect([await click(1), await click(1)]).toEqual([0, null]);
    expect(marks()).toEqual([false, false, false]);
    host.readOnly.set(true);
    // The value was null before, so a click that got through would show as 1.
    expect(await click(0)).toBeNull();
  });

  it('holds a list otherwise, a new one for each change', async () => {
    const { host, click } = await setUp();
    host.exclusive.set(false);
    const first = await click(0);
    // The calls run from left to right, and the first list is looked at again at the end: it must
    // still be [1] after two more changes.
    expect([first, await click(1), await click(0), first]).toEqual([[1], [1, 0], [0], [1]]);
  });

  it('marks items that appear after the form wrote its value', async () => {
    const { fixture, host, marks } = await setUp();
    // The items have to be gone before the value is written, so that the marks can come only from
    // their later appearance.
    host.hasItems.set(false);
    await fixture.whenStable();
    // A string on purpose: it has to mark the item whose value is the number 1.
    host.control.setValue('1');
    host.hasItems.set(true);
    await fixture.whenStable();
    expect(marks()).toEqual([true, false, false]);
  });
});

describe('selection-group', () => {
  it('reports clicks and leaves the other marks to the screen', async () => {
    const texts = TestBed.inject(TranslateService);
    // The pattern puts a colon after the label, which is how 'damage' becomes the 'damage:'
    // expected at the end.
    texts.setTranslation('en', { labelBeforeValue: '{{label}}:' });
    texts.use('en');
    const fixture = TestBed.createComponent(SelectionGroupHostComponent);
    const host = fixture.componentInstance;
    await fixture.whenStable();
    const element: HTMLElement = fixture.nativeElement;
    const click = (index: number) => element.querySelectorAll('button')[index]?.click();
    const classes = async () => {
      await fixture.whenStable();
      return [...element.querySelectorAll('selection-group-item')].map((item) => item.className);
    };

    click(0);
    click(1);
    click(1);
    // Unselecting isn't allowed yet, so the second click on 7 reports true again.
    expect(host.changes).toEqual([
      ['dent', true],
      [7, true],
      [7, true],
    ]);
    // The first item keeps its selected class after the second was clicked, while active is only
    // on the one clicked last.
    expect(await classes()).toEqual(['selected', 'active selected']);

    host.allowUnselect.set(true);
    await fixture.whenStable();
    click(1);
    host.readOnly.set(true);
    await fixture.whenStable();
    click(0);
    // Skips the three earlier reports. The click on 7 now reports false, and the one on 'dent'
    // adds nothing because the group is read-only by then.
    expect(host.changes.slice(3)).toEqual([[7, false]]);
    expect(element.querySelector('.title')?.textContent).toBe('damage:');
    expect(element.querySelector('.subtitle')?.textContent).toBe('');
  });
});
