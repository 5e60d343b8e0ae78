/*
 * Checks what text comes out when a tag is picked, and whether the picker opens when the tags
 * arrive after it was asked for. The tests set the state of the store directly, draw the editor
 * and then use its real elements. Options are looked up in the document rather than in the editor,
 * because Material draws them in an overlay outside it.
 */
import { TestBed } from '@angular/core/testing';
import { draw } from '@app/ui/testing/draw';
import { setUpAppraisal } from '@app/vehicle/record/testing/appraisal-test-bed';
import { VdpTemplateEditorComponent } from './vdp-template-editor.component';
import { VdpTemplatesStore } from './vdp-templates.store';

describe('vdp-template-editor', () => {
  // Braces before the caret are reused only as a pair: 'A {{' at caret 4 gets just 'make}}', while
  // 'A {' at caret 3 gets a whole tag and ends up with three. In the last case 'car' is selected
  // and stays, as the tag goes in at the start of the selection.
  const cases = [
    { value: '', caret: 0, text: '{{make}}' },
    { value: 'A {{ car', caret: 4, text: 'A {{make}} car' },
    { value: 'A { car', caret: 3, text: 'A {{{make}} car' },
    { value: 'A car', caret: 2, selectedTo: 5, text: 'A {{make}}car' },
  ];
  for (const { value, caret, selectedTo, text } of cases) {
    it(`makes "${text}" of "${value}"`, async () => {
      setUpAppraisal();
      const templateVariables = [{ id: 'make', label: 'Make' }];
      // With the tags there before the click, the picker can open without waiting for a fetch.
      TestBed.inject(VdpTemplatesStore).setState({ templateVariables });
      const { component, element, fixture } = await draw(VdpTemplateEditorComponent, { value });
      const texts: string[] = [];
      component.onKeyup.subscribe((typed) => texts.push(typed));
      const field = element.querySelector('textarea');
      field?.setSelectionRange(caret, selectedTo ?? caret);
      element
        .querySelector<HTMLElement>('[data-qa=dynamic-tag-trigger] :is(button, [role=button])')
        ?.click();
      await fixture.whenStable();
      document.querySelector<HTMLElement>('mat-option')?.click();
      await fixture.whenStable();
      expect(texts.at(-1)).toBe(text);
      expect(element.querySelector('mat-select')).toBeNull();
    });
  }

  // The first text ends in '{{' and asks for the picker. Typing on to 'A {{m' takes that back, so
  // tags that come afterwards open nothing.
  for (const { typed, isOffered } of [
    { typed: ['A {{'], isOffered: true },
    { typed: ['A {{', 'A {{m'], isOffered: false },
  ]) {
    it(`${isOffered ? 'offers' : 'keeps'} tags that come late after "${typed.at(-1)}"`, async () => {
      setUpAppraisal();
      const store = TestBed.inject(VdpTemplatesStore);
      store.setState({ isLoadingTemplateVariables: true });
      const { element, fixture } = await draw(VdpTemplateEditorComponent, { value: '' });
      const field = element.querySelector('textarea')!;
      for (const text of typed) {
        field.value = text;
        field.dispatchEvent(new Event('input', { bubbles: true }));
      }
      await fixture.whenStable();
      store.setState({ templateVariables: [{ id: 'make', label: 'Make' }] });
      await fixture.whenStable();
      expect(document.querySelectorAll('mat-option')).toHaveLength(isOffered ? 1 : 0);
    });
  }

  it('leaves the focus in another field when the tags come late', async () => {
    setUpAppraisal();
    const store = TestBed.inject(VdpTemplatesStore);
    store.setState({ isLoadingTemplateVariables: true });
    const { element, fixture } = await draw(VdpTemplateEditorComponent, { value: '' });
    element
      .querySelector<HTMLElement>('[data-qa=dynamic-tag-trigger] :is(button, [role=button])')
      ?.click();
    // Stands for another field of the page; it has to be in the document to take the focus.
    const title = document.body.appendChild(document.createElement('input'));
    title.focus();
    store.setState({ templateVariables: [{ id: 'make', label: 'Make' }] });
    await fixture.whenStable();
    expect(document.activeElement).toBe(title);
    expect(element.querySelector('mat-select')).toBeNull();
    // It was added to the body by hand, so it would otherwise remain for later tests.
    title.remove();
  });
});
