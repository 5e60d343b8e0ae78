/*
 * Pins down how the store changes, publishes and resets its record. The central contrast is
 * between `state$`, which emits one record changed in place, and `selectSignal`, which gives a new
 * object after a change so that computed values notice it. Further tests cover freezing, skipped
 * changes and the reset between users.
 */
import { computed } from '@angular/core';
import { BaseStore } from './base-store';

/**
 * `count` allows a string so that '1' can be compared with 1; `extra` is missing at the start so
 * that a reset has a field to take away.
 */
interface State {
  name?: string;
  count: number | string;
  vehicle: { year: number; options: { id: number }[] } | null;
  extra?: boolean;
}

class TestStore extends BaseStore<State> {
  constructor() {
    super({ count: 1, vehicle: { year: 2020, options: [{ id: 1 }] } });
  }
}

/**
 * The subscription stays open, so the returned array keeps growing after the call.
 */
function collect<T>(stream: { subscribe(next: (value: T) => void): unknown }): T[] {
  const values: T[] = [];
  stream.subscribe((value) => values.push(value));
  return values;
}

describe('BaseStore', () => {
  let store: TestStore;
  beforeEach(() => (store = new TestStore()));

  it('changes the held record in place and emits it to early and late subscribers', () => {
    const held = store.getState();
    const early = collect(store.state$);
    expect(store.setPartialState({ count: 2 })).toBe(held);
    // One emission on subscribing and one for the change, both the same object.
    expect(early).toEqual([held, held]);
    expect(collect(store.state$)).toEqual([held]);
    expect(held.count).toBe(2);
  });

  it('skips changes that alter nothing only when told to', () => {
    const emissions = collect(store.state$);
    store.setState({ count: 1 });
    // By default an equal value still emits: one on subscribing, one for `count: 1`.
    expect(emissions).toHaveLength(2);

    store.onlySetStateIfWouldResultInChange = true;
    expect(store.setState({ vehicle: { year: 2020, options: [{ id: 1 }] } })).toBeUndefined();
    expect(emissions).toHaveLength(2);
    // Counts as a change although the value is undefined, because the record had no `name` key
    // before.
    store.setState({ name: undefined });
    expect(emissions).toHaveLength(3);
  });

  it('compiles a change without applying it', () => {
    expect(store.compileStateChange({ count: 9 }).count).toBe(9);
    expect(store.getState().count).toBe(1);
  });

  it('selects without repeats', () => {
    const counts = collect(store.selectNumber$((state) => state.count));
    const vehicles = collect(store.selectObject$((state) => state.vehicle));
    // Neither selection repeats: '1' reads as the number 1, and the new vehicle has equal content.
    store.setState({ count: '1', vehicle: { year: 2020, options: [{ id: 1 }] } });
    expect(counts).toEqual([1]);
    expect(vehicles).toHaveLength(1);
  });

  it('lets nobody write into a record that it has published', () => {
    store.setState({ vehicle: { year: 2020, options: [{ id: 1 }] } });
    expect(() => store.getState().vehicle?.options.push({ id: 2 })).toThrow();
    expect(() => Object.assign(store.getState().vehicle ?? {}, { year: 2021 })).toThrow();
  });

  it('hands templates a new record after each change, and the same one otherwise', () => {
    const vehicle = store.selectSignal((state) => state.vehicle);
    const year = computed(() => vehicle()?.year);
    const optionCount = computed(() => vehicle()?.options.length);
    const first = vehicle();
    expect([year(), optionCount()]).toEqual([2020, 1]);

    store.setState({ count: 5 });
    expect(vehicle()).toBe(first);

    store.setState({ vehicle: { year: 2021, options: [{ id: 1 }, { id: 2 }] } });
    expect(vehicle()).not.toBe(first);
    expect([year(), optionCount()]).toEqual([2021, 2]);
  });

  it('freezes records of a class, too, and leaves services alone', () => {
    class Item {
      name = 'a';
      get title() {
        return this.name;
      }
    }
    class Service {
      calls = 0;
      /**
       * Writes to its own instance, so it would throw on a frozen one; the old value, 0, is
       * returned.
       */
      call = () => this.calls++;
      end(): void {}
    }
    const held = { item: new Item(), service: new Service() };
    const items = new (class extends BaseStore<typeof held> {})(held);
    // Publishes the record, after which the write to `item` must fail.
    items.emitState();
    expect(() => (items.getState().item.name = 'b')).toThrow();
    // `title` is a getter on the prototype, so it works only if the signal's object keeps its
    // class.
    expect(items.selectSignal(({ item }) => item)().title).toBe('a');
    expect(held.service.call()).toBe(0);
  });

  it('hands templates the whole state anew after each change', () => {
    const state = store.selectSignal((all) => all);
    const first = state();
    store.setState({ count: 1 });
    expect(state()).toBe(first);
    store.setState({ count: 8 });
    // `first` still says 1, so an object already handed to a template is not altered by later
    // changes.
    expect([state().count, first.count]).toEqual([8, 1]);
  });

  it('forgets a user, added fields included', () => {
    store.setState({ count: 7, extra: true, vehicle: null });
    const emissions = collect(store.state$);
    // The second round shows that the first left the initial state intact, and that a reset emits
    // even when nothing differs.
    for (const round of [1, 2]) {
      store.resetForNewUser();
      // The strict comparison also fails on keys set to undefined, so `extra` must be gone, not
      // just emptied.
      expect(store.getState()).toStrictEqual({
        count: 1,
        vehicle: { year: 2020, options: [{ id: 1 }] },
      });
      expect(emissions).toHaveLength(1 + round);
    }
  });
});
