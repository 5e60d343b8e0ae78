/*
 * Checks when the list opens and closes, judged by the rendered total, which shows only while the
 * list is closed.
 */
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { draw } from '@app/ui/testing/draw';
import { DockListComponent } from './dock-list.component';

describe('dock-list', () => {
  beforeEach(() => TestBed.configureTestingModule({ providers: [provideTranslateService()] }));

  it('opens with its first line, closes with the last, and shows its total while closed', async () => {
    const { element, set } = await draw(DockListComponent, {
      title: 'Options',
      adjustment: -300,
      expandable: false,
    });
    const header = () => element.querySelector('.header') as HTMLElement;
    // The list is not expandable yet, so toggle must ignore this click and leave the total
    // visible.
    header().click();
    expect(element.textContent).toContain('-$300');

    // A change of expandable after the first render recomputes expanded, so the list opens without
    // a click.
    await set({ expandable: true });
    expect(element.textContent).not.toContain('-$300');
    await set({ expandable: false });
    expect(element.textContent).toContain('-$300');
  });

  it('starts closed although it has lines', async () => {
    const { element, fixture } = await draw(DockListComponent, { title: 'Keys', adjustment: 0 });
    expect(element.textContent).toContain('$0');
    // This click opens the list, which proves that it was closed although expandable defaults to
    // true.
    (element.querySelector('.header') as HTMLElement).click();
    await fixture.whenStable();
    expect(element.textContent).not.toContain('$0');
  });
});
