import { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { GridStore } from '../store/grid-store';
import { TestGridStore, provideTestSession, resizeTo } from '../testing/test-grid';
import { OdometerRangeSelectFilterComponent } from './odometer-range-select-filter.component';
import { RadiusLocationFilterComponent } from './radius-location-filter.component';

describe('filters', () => {
  let grid: TestGridStore;
  let searches: unknown[];

  beforeEach(() => {
    TestBed.configureTestingModule({
      providers: [provideTestSession(), { provide: GridStore, useExisting: TestGridStore }],
    });
    vi.spyOn(console, 'log').mockImplementation(() => undefined);
    vi.useFakeTimers();
    resizeTo(1200);
    grid = TestBed.inject(TestGridStore);
    grid.initialize(grid.buildGridConfig());
    searches = [];
    grid.onExecutableChange$.subscribe(({ filters }) =>
      searches.push(filters['price']?.values, filters['make']?.values),
    );
  });
  afterEach(() => {
    vi.useRealTimers();
    vi.restoreAllMocks();
  });

  function show(component: Type<unknown>, filterId: string, inputs: Record<string, unknown> = {}) {
    const fixture = TestBed.createComponent(component);
    const filterType = grid.getState().controls.filters[filterId]?.type;
    for (const [name, value] of Object.entries({ filterId, filterType, ...inputs })) {
      fixture.componentRef.setInput(name, value);
    }
    fixture.detectChanges();
    const element = fixture.nativeElement as HTMLElement;
    return { fixture, element };
  }

  describe('a range', () => {
    const pick = (element: HTMLElement, end: number, value: string) => {
      const select = element.querySelectorAll('select')[end] as HTMLSelectElement;
      select.value = value;
      select.dispatchEvent(new Event('change', { bubbles: true }));
    };

    it('sends both ends together, and none that it has', () => {
      const { element } = show(OdometerRangeSelectFilterComponent, 'price');
      pick(element, 0, '0');
      pick(element, 0, '10000');
      vi.advanceTimersByTime(300);
      pick(element, 1, '50000');
      vi.advanceTimersByTime(500);
      expect(searches).toEqual([[10000, 50000], []]);
    });

    it('waits while the list loads, and is sent when its panel closes', () => {
      const { element, fixture } = show(OdometerRangeSelectFilterComponent, 'price');
      pick(element, 0, '10000');
      grid.setLoading(true);
      vi.advanceTimersByTime(500);
      expect(searches).toEqual([]);
      grid.setLoading(false);
      expect(searches).toEqual([[10000, null], []]);
      pick(element, 0, '20000');
      fixture.destroy();
      expect(searches.slice(2)).toEqual([[20000, null], []]);
    });

    it.each<[string, () => void]>([
      ['everything is cleared', () => grid.resetAllFiltersToDefaults()],
      ['another list opens', () => grid.reset(grid.buildGridConfig())],
    ])('goes unsent when %s', (_event, change) => {
      const { element, fixture } = show(OdometerRangeSelectFilterComponent, 'price');
      pick(element, 0, '10000');
      fixture.detectChanges();
      change();
      fixture.detectChanges();
      expect(element.querySelector('select')?.value).toBe('0');
      vi.advanceTimersByTime(500);
      fixture.destroy();
      expect(searches).toEqual([[0, null], []]);
    });

    it('is never sent with its ends swapped, as they can be typed', () => {
      const { element, fixture } = show(OdometerRangeSelectFilterComponent, 'price');
      pick(element, 0, '50000');
      pick(element, 1, '10000');
      vi.advanceTimersByTime(500);
      pick(element, 1, '60000');
      vi.advanceTimersByTime(500);
      pick(element, 1, '20000');
      fixture.destroy();
      expect(searches).toEqual([[50000, 60000], []]);
    });

    it('can’t be turned around', () => {
      const { element, fixture } = show(OdometerRangeSelectFilterComponent, 'price');
      grid.handleGenericFilterChange([{ id: 'price', values: [50000, null] }]);
      fixture.detectChanges();
      const [lower, upper] = [...element.querySelectorAll('select')].map((select) =>
        [...select.options].filter(({ disabled }) => disabled).map(({ value }) => value),
      );
      expect([lower, upper]).toEqual([[], ['0', '10000', '20000', '30000', '40000']]);
    });
  });

  describe('a place', () => {
    const type = (element: HTMLElement, code: string) => {
      const field = element.querySelector('input') as HTMLInputElement;
      field.value = code;
      field.dispatchEvent(new Event('input'));
    };
    const press = (element: HTMLElement, radius: number) =>
      element.querySelectorAll<HTMLElement>('icon-button button')[radius]?.click();

    it('is sent a second after the last key, with the distance chosen before', () => {
      const { element, fixture } = show(RadiusLocationFilterComponent, 'make', { maxRadius: 5000 });
      press(element, 1);
      type(element, '1234');
      vi.advanceTimersByTime(1000);
      fixture.detectChanges();
      expect(element.querySelector('.message')).not.toBeNull();
      expect(element.querySelector('input')?.value).toBe('1234');
      expect(searches.at(-1)).toEqual([null, 'US', null]);
      type(element, '12345');
      vi.advanceTimersByTime(1000);
      expect(searches.at(-1)).toEqual(['50', 'US', '12345']);
      type(element, '1234');
      vi.advanceTimersByTime(1000);
      expect(searches.at(-1)).toEqual(['50', 'US', '12345']);
    });

    it('is forgotten when the filters are cleared while it is typed', () => {
      const { element, fixture } = show(RadiusLocationFilterComponent, 'make', { maxRadius: 5000 });
      type(element, '12345');
      fixture.detectChanges();
      grid.resetAllFiltersToDefaults();
      vi.advanceTimersByTime(1000);
      fixture.detectChanges();
      expect(element.querySelector('input')?.value).toBe('');
      expect(searches).toEqual([[0, null], []]);
    });

    it('can be chosen again after it was cleared elsewhere', () => {
      const { element, fixture } = show(RadiusLocationFilterComponent, 'make', { maxRadius: 5000 });
      for (const _round of [1, 2]) {
        type(element, '12345');
        vi.advanceTimersByTime(1000);
        press(element, 0);
        expect(searches.at(-1)).toEqual(['30', 'US', '12345']);
        grid.resetFiltersToDefaultsByIds(['make']);
        fixture.detectChanges();
      }
    });
  });
});
