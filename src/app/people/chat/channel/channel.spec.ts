import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { TranslateService } from '@ngx-translate/core';
import { draw } from '@app/ui/testing/draw';
import { provideTranslateService } from '@ngx-translate/core';
import { ChatEventService } from '../store/chat-event.service';
import { ChatMessage } from '../store/chat-message';
import { ChatUser } from '../store/chat-user';

import { ChatStore } from '../store/chat.store';
import { ChannelInputComponent } from './channel-input.component';
import { ChannelTypingIndicatorComponent } from './channel-typing-indicator.component';
import { MessageComponent } from './message.component';

// The stubbed selectSignal ignores its selector and yields an empty record, so a lookup such as
// the icon's photo by identity gives undefined instead of throwing.
beforeEach(() =>
  TestBed.configureTestingModule({
    providers: [
      provideTranslateService(),
      { provide: ChatEventService, useValue: { selectSignal: () => signal({}) } },
    ],
  }),
);

describe('the input', () => {
  // Subscribes before any key is pressed, so that sent holds each submission in order. Setting the
  // value alone fires no event, which is why the input event follows by hand.
  async function setUp(text: string) {
    const view = await draw(ChannelInputComponent);
    const sent: string[] = [];
    view.component.textSubmitted.subscribe((one) => sent.push(one));
    const area = view.element.querySelector('textarea') as HTMLTextAreaElement;
    area.value = text;
    area.dispatchEvent(new Event('input'));
    // Resolves to whether the browser would still insert a line break, that is, whether nobody
    // prevented the keydown. The event has to be cancelable, or defaultPrevented would stay false
    // in every case.
    const press = async (options: KeyboardEventInit = {}) => {
      const init = { key: 'Enter', bubbles: true, cancelable: true, ...options };
      const down = new KeyboardEvent('keydown', init);
      area.dispatchEvent(down);
      // Reports isComposing as false even after a composing keydown, so an input that decided on
      // keyup would wrongly send 'こん'.
      area.dispatchEvent(new KeyboardEvent('keyup', { ...init, isComposing: false }));
      await view.fixture.whenStable();
      return { beginsLine: !down.defaultPrevented };
    };
    return { ...view, area, sent, press };
  }

  it('sends on Enter, as it was typed and without the line break of the key', async () => {
    const { sent, press, area } = await setUp(' Hello \n');
    expect(await press()).toEqual({ beginsLine: false });
    expect(sent).toEqual([' Hello \n']);
    expect(area.value).toBe('');
  });

  // In each case the text must also stay in the field: a refused Enter neither sends nor clears.
  it.each([
    ['Shift begins a line', 'Hello', { shiftKey: true }],
    ['the key chooses a character', 'こん', { isComposing: true }],
    ['there is only space', ' \n', {}],
  ])('sends nothing when %s', async (_, text, options) => {
    const { sent, press, area } = await setUp(text);
    await press(options);
    expect(sent).toEqual([]);
    expect(area.value).toBe(text);
  });

  // Returned text goes before what was typed since, on a line of its own. After destruction
  // restore answers false, which tells the caller that the text found no place.
  it('keeps the text while disabled, and gives back what was not sent', async () => {
    const { sent, press, area, set, component, fixture } = await setUp('First');
    await set({ disabled: true });
    await press();
    expect([sent, area.value]).toEqual([[], 'First']);
    expect(component.restore('Lost')).toBe(true);
    await fixture.whenStable();
    expect(area.value).toBe('Lost\nFirst');
    fixture.destroy();
    expect(component.restore('Lost')).toBe(false);
  });
});

// 'stranger' matches no user and is left out, while the others keep the order of the typing list.
it('names those who type, as far as they are members', async () => {
  const users = ['Ann', 'Bo'].map((name) =>
    ChatUser.create({ identity: name, friendlyName: name }),
  );
  const texts = TestBed.inject(TranslateService);
  texts.setTranslation('en', { 'chat.typing': '{{names}} type' });
  texts.use('en');
  const { element, set } = await draw(ChannelTypingIndicatorComponent, { users });
  await set({ typingList: ['Ann', 'stranger', 'Bo'] });
  expect(element.textContent).toBe('Ann, Bo type');
  await set({ typingList: [] });
  expect(element.textContent).toBe('');
});

// The price comes from offer_value, 950, and not from the adjustment of '-500', which only decides
// whether a price is shown. With an adjustment of 0 the element is missing altogether.
it('tells own messages from others, and shows the price that one brings', async () => {
  TestBed.inject(ChatStore).setUserIdentity('dana');
  const attributes = { adjustment: '-500', offer_value: 950 };
  const message = ChatMessage.create({ author: 'TD.renee', body: 'Done', attributes });
  const { element, set } = await draw(MessageComponent, { message });
  const price = () => element.querySelector('[data-qa=chat-message-adjustment]')?.textContent;
  expect(element.classList).not.toContain('mine');
  expect(price()).toContain('$950');
  await set({ message: { ...message, author: 'dana', attributes: { adjustment: 0 } } });
  expect(element.classList).toContain('mine');
  expect(price()).toBeUndefined();
});
