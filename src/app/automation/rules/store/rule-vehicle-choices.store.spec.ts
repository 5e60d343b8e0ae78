/*
 * Runs the store of vehicle choices against a small fake catalogue and follows how years, classes,
 * makes and models affect each other. The first cases use the second editor's mode, in which a new
 * make brings all its models; the last one switches to the first editor, where models are picked
 * by hand and lead to trims.
 */
import { TestBed } from '@angular/core/testing';
import { ChoiceUtils } from '@app/core/common/choices';
import { TolvanService } from '@app/core/session/tolvan/tolvan.service';
import { settled } from '@app/core/testing/settled';
import { VehiclesApiService } from '../api/vehicles-api.service';
import { RuleVehicleChoicesStore } from './rule-vehicle-choices.store';

const MODELS: Record<string, string[]> = { Ford: ['Escape', 'F-150'], Honda: ['Civic', 'CR-V'] };

describe('RuleVehicleChoicesStore', () => {
  let store: RuleVehicleChoicesStore;
  // Each model carries its make in `data`, from which the store tells whose models are chosen.
  const catalogue = {
    fetchYearChoices: async () => ChoiceUtils.fromStrings(['2022', '2020', '2015']),
    fetchMakeChoices: vi.fn(async (_years: unknown, _classes: string[]) =>
      ChoiceUtils.fromStrings(Object.keys(MODELS)),
    ),
    fetchModelChoices: vi.fn(async (_years: unknown, makes: string[]) =>
      makes.flatMap((make) =>
        (MODELS[make] ?? []).map((model) => ({ id: model, label: model, data: { model, make } })),
      ),
    ),
    fetchTrimChoices: vi.fn(async () => []),
  };
  const chosen = () => store.getState().selections;

  beforeEach(async () => {
    vi.clearAllMocks();
    TestBed.configureTestingModule({
      providers: [
        { provide: TolvanService, useValue: catalogue },
        { provide: VehiclesApiService, useValue: { fetchClassChoices: async () => [] } },
      ],
    });
    store = TestBed.inject(RuleVehicleChoicesStore);
    // A reset fetches the years, so the wait lets them and the makes arrive before a test begins.
    store.resetState();
    await settled();
  });

  it('starts with all years and their makes, and keeps the classes when the years change', async () => {
    // The range spans the lowest and highest year offered, though the list starts with the
    // highest.
    expect(chosen().yearRange).toEqual({ min: '2015', max: '2022' });
    store.setClasses(['suv']);
    store.setYearRange({ min: '2020', max: '2022' });
    await settled();
    expect(chosen().classes).toEqual(['suv']);
    expect(catalogue.fetchMakeChoices).toHaveBeenLastCalledWith({ min: '2020', max: '2022' }, [
      'suv',
    ]);
  });

  it('takes all models of each new make, and keeps the choice in the others', async () => {
    store.setMakes(['Ford']);
    await settled();
    expect(chosen().models).toEqual(['Escape', 'F-150']);
    store.setModels(['Escape']);
    store.setMakes(['Ford', 'Honda']);
    await settled();
    // Ford still has Escape chosen and is not filled up again; Honda has nothing chosen and gets
    // both its models.
    expect(chosen().models).toEqual(['Escape', 'Civic', 'CR-V']);
    store.setMakes(['Honda']);
    await settled();
    expect(chosen().models).toEqual(['Civic', 'CR-V']);
    expect(store.getState().hasValidModelSelections).toBe(true);
    expect(catalogue.fetchTrimChoices).not.toHaveBeenCalled();
  });

  it('asks again for makes that were chosen while models were on their way', async () => {
    store.setMakes(['Ford']);
    // No wait in between: the list for Ford alone is still loading, and Honda's models must not
    // get lost.
    store.setMakes(['Ford', 'Honda']);
    await settled();
    expect(chosen().models).toEqual(['Escape', 'F-150', 'Civic', 'CR-V']);
  });

  it('fetches trims for the first editor', async () => {
    store.setRulesVersion(false);
    store.setMakes(['Ford']);
    await settled();
    expect(chosen().models).toEqual([]);
    store.setModels(['Escape']);
    // The request for trims goes out within `setModels`, so no wait is needed.
    expect(catalogue.fetchTrimChoices).toHaveBeenCalledTimes(1);
  });
});
