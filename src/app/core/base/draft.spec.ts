/*
 * Plays through two editing sessions: others change the record while the user edits it, and a save
 * is answered after the user has typed on.
 */
import { Draft } from './draft';

interface Person {
  name: string;
  phone: string;
  role: string;
  settings: { photos: number; buying: boolean };
}

const luis: Person = {
  name: 'Luis',
  phone: '555-1003',
  role: 'basic',
  settings: { photos: 8, buying: false },
};

describe('Draft', () => {
  it('sends what the user has changed, and takes in what others have', () => {
    const draft = new Draft(luis);
    draft.set({ phone: '555-2000', settings: { photos: 12, buying: false } });
    // `settings` was set as a whole, but only `photos` went from 8 to 12, so the equal `buying`
    // isn't sent.
    expect(draft.changes()).toEqual({ phone: '555-2000', settings: { photos: 12 } });
    draft.follow({ ...luis, role: 'manager', settings: { photos: 8, buying: true } });
    expect(draft.value()).toEqual({
      name: 'Luis',
      phone: '555-2000',
      role: 'manager',
      settings: { photos: 12, buying: true },
    });
    expect(draft.changes()).toEqual({ phone: '555-2000', settings: { photos: 12 } });
  });

  it('keeps what is entered while a save is under way as unsaved', () => {
    const draft = new Draft(luis);
    draft.set({ phone: '555 2000', name: 'Lou' });
    // Has to be taken before the next `set`: `saved` compares it with the current value, and only
    // `name` (Lou to Louis) counts as entered since. The phone is equal in both, so the answer's
    // spelling of it wins.
    const sent = draft.value();
    draft.set({ name: 'Louis' });
    draft.saved(sent, { ...luis, name: 'Lou', phone: '(614) 555-2000' });
    expect(draft.value()).toMatchObject({ name: 'Louis', phone: '(614) 555-2000' });
    expect(draft.changes()).toEqual({ name: 'Louis' });
    draft.discard();
    expect(draft.hasChanges()).toBe(false);
    // Discarding returns to the answer of the save, not to the record first opened.
    expect(draft.value().name).toBe('Lou');
  });
});
