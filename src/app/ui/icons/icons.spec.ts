/*
 * Draws the icon, the avatar and the user thumbnail with varying inputs and checks the resulting
 * elements. The logged-in user comes from one subject shared by the tests, which stands in for the
 * session service and is set back before each of them. After inputs or the user change, a test
 * waits for the redraw before it looks.
 */
import { TestBed } from '@angular/core/testing';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { provideTranslateService } from '@ngx-translate/core';
import { BehaviorSubject } from 'rxjs';
import { draw } from '../testing/draw';
import { AvatarComponent } from './avatar.component';
import { BrontIconComponent } from './bront-icon.component';
import { IconRegistryService } from './icon-registry.service';
import { UserThumbnailComponent } from './user-thumbnail.component';

const user$ = new BehaviorSubject<unknown>(null);

beforeEach(() => {
  // The subject outlives a test, so a user left by the one before would otherwise show up here.
  user$.next(null);
  TestBed.configureTestingModule({
    providers: [provideTranslateService(), { provide: VexaService, useValue: { user$ } }],
  });
});

describe('bront-icon', () => {
  // Box and glyph resolve their sizes differently. In the third row the box takes 20 from the
  // record while the glyph prefers the input's 18; in the fourth the explicit heightPx beats both
  // the record's height and its font size. With no size at all, no inline style is set.
  it.each([
    [{ fontSizePx: 24 }, '24px', '24px'],
    [{ style: { fontSize: 14 } }, '14px', '14px'],
    [{ style: { fontSize: 20 }, fontSizePx: 18 }, '20px', '18px'],
    [{ style: { height: 30, fontSize: 20 }, heightPx: 40 }, '40px', '20px'],
    [{}, '', ''],
  ])('sizes its box and glyph from %j', async (inputs, height, fontSize) => {
    const { element } = await draw(BrontIconComponent, { name: 'help', ...inputs });
    const glyph = element.querySelector<HTMLElement>('.glyph');
    expect([glyph?.style.height, glyph?.style.fontSize]).toEqual([height, fontSize]);
  });

  it('reports clicks whether it looks clickable or not, but never while disabled', async () => {
    const { component, element, set } = await draw(BrontIconComponent, { name: 'help' });
    let clicks = 0;
    component.onClick.subscribe(() => clicks++);
    const box = element.querySelector<HTMLElement>('.bront-icon');
    box?.click();
    await set({ isClickable: true });
    // The key is turned into a click of the box, so it counts once: one click by pointer and one
    // by key make 2. Without isClickable it would be ignored.
    box?.dispatchEvent(new KeyboardEvent('keydown', { key: 'Enter' }));
    expect(clicks).toBe(2);
    await set({ disabled: true, color: 'red' });
    box?.click();
    expect(clicks).toBe(2);
    // The default disabledColor, which wins over the red given along with disabled.
    expect(element.querySelector<HTMLElement>('.glyph')?.style.color).toBe('rgb(154, 161, 172)');
  });

  it('draws a registered drawing in place of the glyph', async () => {
    // Each test gets a new registry, and an empty one has no address for the drawing.
    TestBed.inject(IconRegistryService).registerIcons();
    const { element } = await draw(BrontIconComponent, { name: 'help', svgIcon: 'bot' });
    // The registry's address ends at the file name; the fragment that selects the symbol is added
    // to it afterwards.
    expect(element.querySelector('use')?.getAttribute('href')).toBe(
      '/assets/images/lucide-bot.svg#icon',
    );
    expect(element.querySelector('.glyph')).toBeNull();
  });
});

describe('avatar', () => {
  // Ann sums to 1 + 14 + 14 = 29, and 29 % 12 = 5 is "sortofblue"; zoe gives 46 and index 10. The
  // seed "1234" has no letters, hence index 0. The text "null" as an address counts as no picture.
  it.each([
    [{ name: 'Ann' }, 'A', 'sortofblue'],
    [{ name: '  zoe' }, 'Z', 'lessred'],
    [{ name: 'Ann', colorSeed: '1234' }, 'A', 'sortofgreen'],
    [{ name: 'Ann', disabled: true }, 'A', 'disabled-gray'],
    [{ name: 'Ann', imgUrl: 'null' }, 'A', 'sortofblue'],
  ])('shows %j as %s on %s', async (inputs, initial, color) => {
    const { element } = await draw(AvatarComponent, inputs);
    const disc = element.querySelector('.textual');
    expect([disc?.textContent, disc?.classList.contains(color)]).toEqual([initial, true]);
  });

  it('falls back to the initial when the picture fails to load', async () => {
    const { element, fixture } = await draw(AvatarComponent, {
      name: 'Ann',
      imgUrl: 'https://pictures.example/ann.jpg',
    });
    // The failure is dispatched by hand, so the test doesn't depend on the network. That an img is
    // there at all shows that the address was accepted at first.
    element.querySelector('img')?.dispatchEvent(new Event('error'));
    await fixture.whenStable();
    expect(element.textContent?.trim()).toBe('A');
  });
});

describe('user-thumbnail', () => {
  // Without a picture address the thumbnail has to show the initial.
  const profile = { contact_name: 'Bea', profile_picture_url: null };

  it('follows the logged-in user when nobody is given', async () => {
    const { element, fixture } = await draw(UserThumbnailComponent, { diameter: '36px' });
    expect(element.textContent?.trim()).toBe('');
    user$.next({ email: 'bea@dealer.example', profile });
    await fixture.whenStable();
    const disc = element.querySelector<HTMLElement>('.textual');
    // The expected font size is 0.6 of the diameter: 36 × 0.6 = 21.6.
    expect([disc?.textContent, disc?.style.fontSize]).toEqual(['B', '21.6px']);
  });

  it('shows nobody for a person without name and picture', async () => {
    user$.next({ email: 'bea@dealer.example', profile });
    // A given null differs from an input left out: although Bea is logged in, the thumbnail
    // doesn't fall back to her.
    const { element } = await draw(UserThumbnailComponent, { image: null });
    expect(element.querySelector('.disc')).toBeNull();
  });
});
