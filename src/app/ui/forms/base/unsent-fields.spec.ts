/*
 * Checks that what is typed into a form is stored when the user's scope ends and handed back once
 * the same user has begun again. Storing happens inside `scope.end()`, through callbacks of the
 * components and drafts that are alive then, so the order of filling, ending and destroying
 * decides each outcome. The signals `order` and `price` belong to the module and outlive every
 * component, so the tests reset them by hand before the user returns.
 */
import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { UserScope } from '@app/core/state/user-scope';
import { FormDraft, outlastsSession, storeOutlastsSession } from './unsent-fields';

@Component({ selector: 'note-form', template: '' })
class NoteFormComponent {
  readonly title = signal('');
  readonly groups = signal<number[]>([]);
  readonly isEntered = outlastsSession({ title: this.title, groups: this.groups });
  readonly person = new FormDraft({ phone: '555-1003', role: 'basic' }, { name: 'person' });
}

const order = signal({ price: 0, text: '' });

@Component({ selector: 'order-step', template: '' })
class OrderStepComponent {
  constructor() {
    // By the time this component is created, `order` may already hold a price. Without `start`,
    // that price would count as the beginning, nothing would differ from it and nothing would be
    // stored.
    storeOutlastsSession({
      name: 'order',
      start: { price: 0, text: '' },
      now: order,
      take: (typed) => order.update((held) => ({ ...held, ...typed })),
    });
  }
}

const price = signal<number | null>(null);

@Component({ selector: 'price-form', template: '' })
class PriceFormComponent {
  readonly isEntered = outlastsSession({ price });
}

const ann = { userId: 1, profileId: 1, dealerId: 101 };

describe('what is entered into a form', () => {
  let scope: UserScope;
  const open = () => TestBed.createComponent(NoteFormComponent);

  beforeEach(() => {
    sessionStorage.clear();
    scope = TestBed.inject(UserScope);
    scope.begin(ann);
  });

  it('comes back at the login of the same user, once', () => {
    const form = open();
    form.componentInstance.title.set('Buyers');
    expect(form.componentInstance.isEntered()).toBe(true);
    form.componentInstance.person.set({ phone: '555-2000' });
    scope.end();
    form.destroy();
    scope.begin({ ...ann, userId: 2 });
    expect(open().componentInstance.title()).toBe('');
    scope.begin(ann);

    const { title, isEntered, person } = open().componentInstance;
    expect([title(), isEntered()]).toEqual(['Buyers', true]);
    expect(person.changes()).toEqual({ phone: '555-2000' });
    expect(open().componentInstance.isEntered()).toBe(false);
  });

  it('comes back over what others have written, where the save asks about that', () => {
    const pageDraft = () =>
      TestBed.runInInjectionContext(() => new FormDraft({ text: '' }, { name: 'page' }));
    const draft = pageDraft();
    draft.open({ text: 'As it was' });
    draft.set({ text: 'Mine' });
    scope.end();
    scope.begin(ann);
    const next = pageDraft();
    // The entry was made over 'As it was', so it fits neither the empty draft nor 'Theirs'.
    // `openAsBegun` puts the old text back first, and 'Mine' then fits.
    next.openAsBegun({ text: 'Theirs' });
    expect(next.entered()).toEqual({ before: { text: 'As it was' }, now: { text: 'Mine' } });
  });

  it('is gone with a form that was closed before', () => {
    const form = open();
    form.componentInstance.title.set('Buyers');
    // Destroying the form removes its callback from the scope, so the end that follows stores
    // nothing for it.
    form.destroy();
    scope.end();
    scope.begin(ann);
    expect(open().componentInstance.title()).toBe('');
  });

  it('comes back from a later step, too', () => {
    order.set({ price: 14_200, text: '' });
    TestBed.createComponent(OrderStepComponent);
    scope.end();
    order.set({ price: 0, text: '' });
    scope.begin(ann);
    TestBed.createComponent(OrderStepComponent);
    expect(order()).toEqual({ price: 14_200, text: '' });
  });

  it('comes back from a form that was opened again, too', () => {
    // The first creation records null as the first value of `price`. The second one still compares
    // with that, so 14_200 counts as entered.
    TestBed.createComponent(PriceFormComponent).destroy();
    price.set(14_200);
    expect(TestBed.createComponent(PriceFormComponent).componentInstance.isEntered()).toBe(true);
    scope.end();
    price.set(null);
    scope.begin(ann);
    TestBed.createComponent(PriceFormComponent);
    expect(price()).toBe(14_200);
  });
});
