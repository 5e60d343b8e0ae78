/*
 * Checks how the two checkboxes treat clicks and how setting rows collect their values. The form
 * checkbox runs inside a host that counts the clicks reaching it, which shows what the box lets
 * through. The grid checkbox is created alone and gets its inputs directly, and SettingRow is
 * tested without any rendering.
 */
import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { provideTranslateService } from '@ngx-translate/core';
import { CheckboxComponent } from './checkbox.component';
import { GridCheckboxComponent } from './grid-checkbox.component';
import { SettingRow } from './setting-row';

/**
 * Stands for a row around the box. The label carries markup with an event handler on an image, and
 * the link comes in as projected content.
 */
@Component({
  imports: [CheckboxComponent, ReactiveFormsModule],
  template: `
    <checkbox
      label="<b>I</b> <img src='x' onerror='alert(1)'> accept"
      ngContentLabel
      [formControl]="control"
      [disabled]="disabled()"
    >
      <a href="#terms">terms</a>
    </checkbox>
  `,
  host: { '(click)': 'rowClicks = rowClicks + 1' },
})
class HostComponent {
  control = new FormControl(false);
  disabled = signal(false);
  rowClicks = 0;
}

beforeEach(() => TestBed.configureTestingModule({ providers: [provideTranslateService()] }));

describe('checkbox', () => {
  it('keeps its clicks from the row unless it is disabled, and leaves links alone', async () => {
    const fixture = TestBed.createComponent(HostComponent);
    const host = fixture.componentInstance;
    await fixture.whenStable();
    const element: HTMLElement = fixture.nativeElement;
    // Gives the form value and the row's click count right after the click, without waiting for a
    // redraw.
    const click = (selector: string) => {
      element.querySelector<HTMLElement>(selector)?.click();
      return [host.control.value, host.rowClicks];
    };
    // The bold text belongs to the label's markup, so a click there has to tick the box just as
    // one on the button does.
    expect(click('b')).toEqual([true, 0]);
    expect(click('button')).toEqual([false, 0]);
    // Only the value is compared: the checkbox leaves a link's click alone, so it goes on to the
    // host and raises the count.
    expect(click('a')[0]).toBe(false);
    host.disabled.set(true);
    await fixture.whenStable();
    // Taken afresh because the click on the link has already been counted.
    const before = host.rowClicks;
    expect(click('button')).toEqual([false, before + 1]);
    // The image may stay in the label, but its handler has to be gone.
    expect(element.querySelector('img')?.hasAttribute('onerror')).toBe(false);
  });
});

describe('grid-checkbox', () => {
  it('reports the opposite of what it shows, by box and by label', async () => {
    const fixture = TestBed.createComponent(GridCheckboxComponent);
    fixture.componentRef.setInput('isChecked', true);
    fixture.componentRef.setInput('label', 'all');
    await fixture.whenStable();
    const reported: boolean[] = [];
    fixture.componentInstance.onChange.subscribe((isChecked) => reported.push(isChecked));
    const clickBoth = () => {
      fixture.nativeElement.querySelector('button').click();
      fixture.nativeElement.querySelector('option-label').click();
    };
    // Both clicks report false, as isChecked is an input that nobody updates here and stays true.
    clickBoth();
    fixture.componentRef.setInput('disabled', true);
    await fixture.whenStable();
    clickBoth();
    // Four clicks, two reports: the second pair came after disabling.
    expect(reported).toEqual([false, false]);
  });
});

describe('SettingRow', () => {
  it("reads the rows' values from the settings", () => {
    // The second row has no property path and must add no key to the result.
    const rows = [SettingRow.create({ propertyPath: 'show_pricebar' }), SettingRow.create()];
    expect(SettingRow.getValuesDict(rows, { show_pricebar: true })).toEqual({
      show_pricebar: true,
    });
    expect([SettingRow.getValuesDict(rows, null), SettingRow.getValuesDict(null, {})]).toEqual([
      {},
      {},
    ]);
  });
});
