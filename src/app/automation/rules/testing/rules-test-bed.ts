/*
 * Builds the rules store for tests on top of controlled collaborators, together with makers of
 * sample vehicles, rules and outcomes. The setup registers spies for the API, the confirm dialogs,
 * the notifications and the navigation before it injects the store, then hands them back so that a
 * test can change answers and inspect calls. By default an update is merged onto the rule that the
 * fetch spy returns, so a test that changes the fetched rule also changes what the save answers.
 * Landing on a rule comes last and leaves the store with form states to edit.
 */
import { TestBed } from '@angular/core/testing';
import { NavService } from '@app/core/navigation/nav.service';
import type { Outcome } from '@app/core/session/http/outcome';
import { TolvanService } from '@app/core/session/tolvan/tolvan.service';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { settled } from '@app/core/testing/settled';
import { TranslationService } from '@app/core/translation/translation.service';
import { ConfirmService } from '@app/ui/dialogs/confirm.service';
import { emptyFormState } from '@app/ui/forms/base/form-state';
import { NotificationService } from '@app/ui/notifications/notification.service';
import { setUpAppraisal, user } from '@app/vehicle/record/testing/appraisal-test-bed';
import { of } from 'rxjs';
import { vi } from 'vitest';
import { type RuleDraft, RulesApi } from '../api/rules.api';
import { VehiclesApiService } from '../api/vehicles-api.service';
import { RuleVehicleStatus } from '../model/codes';
import type { PartialRule } from '../model/rule-changes';
import { type ExtendedRule, Rule } from '../model/rule';
import { ExtendedRuleVehicle, RuleVehicle } from '../model/rule-vehicle';
import type { VehicleToSave } from '../model/vehicle-set-utils';
import { RulesStore } from '../store/rules.store';

const option = (id: number, description: string) => ({ id, description, active: false, mutex: [] });

/**
 * The guid doubles as the model, which makes vehicles easy to tell apart in a failed assertion.
 * With the default null id a vehicle counts as new, and the simulated save gives it an id.
 */
export const vehicleOf = (guid: string, id: number | null = null): RuleVehicle =>
  RuleVehicle.create({
    id,
    guid,
    year: 2020,
    make: 'Harven',
    model: guid,
    options: [option(1, 'Sunroof'), option(2, 'Tow Package')],
  });

/**
 * The given fields are spread last, so a test can replace any default, the two vehicles included.
 */
export const ruleOf = (id: number, fields: Partial<Rule> = {}): Rule =>
  Rule.create({
    ...{ id, title: `Rule ${id}`, pricing_max_price: 20_000 },
    vehicles: [vehicleOf('a', 1), vehicleOf('b', 2)],
    ...fields,
  });

export const taken = (rule: Rule): Outcome<ExtendedRule> => ({
  kind: 'taken',
  reply: Rule.fromRaw(rule),
});

export const refused = (error: unknown): Outcome<ExtendedRule> => ({ kind: 'refused', error });

/** Saves as the back end does: what comes back is the whole rule, with the vehicles still in it. */
async function saved(
  change: PartialRule,
  before: Partial<Rule> = {},
): Promise<Outcome<ExtendedRule>> {
  // Vehicles are matched by guid, and the sent fields are laid over those the rule had. Say the
  // rule has a (id 1) and b (id 2), and the change sends a as INACTIVE and c without an id: a is
  // dropped, b keeps id 2, and c, now at index 1, gets id 101.
  const sent = new Map((change.vehicles ?? []).map((vehicle) => [vehicle.guid, vehicle]));
  const kept = (before.vehicles ?? []).map((vehicle) => ({
    ...vehicle,
    ...sent.get(vehicle.guid),
  }));
  // Matched vehicles leave the map, so that only new ones remain to be appended. Without this a
  // changed vehicle would come back twice.
  for (const { guid } of kept) sent.delete(guid);
  const vehicles = [...kept, ...sent.values()]
    .filter(({ status }) => status !== RuleVehicleStatus.INACTIVE)
    .map((vehicle, index) => RuleVehicle.create({ ...vehicle, id: vehicle.id ?? 100 + index }));
  // The merged vehicles come last because the change may carry its own partial list, which would
  // otherwise win. A rule sent without an id, as on creation, gets 9.
  const rule = Rule.create({ ...before, ...change, id: change.id ?? 9, vehicles }) as Rule;
  return taken(rule);
}

/** The rules store with a back end, questions and messages that a test controls. */
export function setUpRules() {
  const fetchRule = vi.fn((id: string) => Promise.resolve(Rule.fromRaw(ruleOf(Number(id)))));
  // Reads the rule through the same spy that tests see, so each update also counts as a call of
  // fetchRule. Nothing is stored: a later fetch builds its rule afresh, without the saved change.
  const update = async (change: PartialRule) => saved(change, await fetchRule(String(change.id)));
  const api = {
    fetchRule,
    createRule: vi.fn((rule: PartialRule, _draft: RuleDraft) => saved(rule)),
    updateRule: vi.fn(update),
    updateRuleV2: vi.fn(({ rule, vehicles }: { rule: PartialRule; vehicles: VehicleToSave[] }) =>
      update({ ...rule, vehicles }),
    ),
    fetchRuleVehiclesModelCount: vi.fn(() => Promise.resolve(3)),
    fetchColorChoices: vi.fn(() => Promise.resolve([])),
    buildRuleVehicles: vi.fn((_id: number | null, _search: unknown) =>
      Promise.resolve([vehicleOf('new')]),
    ),
  };
  // The spies below read this object when they are called, so a test can switch the answer after
  // the setup.
  const answers = { confirm: true };
  const confirmService = {
    doBasicConfirm: vi.fn((_question: unknown) => of(undefined)),
    doBasicYesNoConfirm: vi.fn((_question: unknown) => of(answers.confirm)),
    mayReplace: vi.fn((_fields: string) => Promise.resolve(answers.confirm)),
    confirmDeactivateRoute: vi.fn(() => of(answers.confirm)),
  };
  const messages = { showError: vi.fn(), showSuccess: vi.fn(), showWarning: vi.fn() };
  const nav = {
    routeParams: {} as Record<string, string>,
    url: '/rule',
    goToRuleEditor: vi.fn((..._target: unknown[]) => Promise.resolve(true)),
    goToRulesList: vi.fn((..._target: unknown[]) => Promise.resolve(true)),
  };
  // These have to be registered before the first inject below, since TestBed accepts no further
  // providers once its injector exists.
  setUpAppraisal([
    { provide: RulesApi, useValue: api },
    {
      provide: TranslationService,
      useValue: {
        translate: (key: string) => key,
        label: (key: string) => key,
        translateInput: () => '',
        compactJoin: () => '',
      },
    },
    { provide: ConfirmService, useValue: confirmService },
    { provide: NotificationService, useValue: messages },
    { provide: NavService, useValue: nav },
    { provide: VehiclesApiService, useValue: { fetchClassChoices: async () => [] } },
    {
      provide: TolvanService,
      useValue: { fetchYearChoices: async () => [], searchYmmt: async () => [] },
    },
  ]);
  // Copies each level that changes, so the shared user fixture stays intact for other tests.
  const profile = { ...user.profile, dealer: { ...user.profile.dealer, contact_postal: '43212' } };
  TestBed.inject(VexaService).setUser({ ...user, profile } as typeof user);
  const store = TestBed.inject(RulesStore);

  // The route parameters must be in place before the landing starts, and the initial form values
  // are read only after its pending work has settled. No form component runs here, so the form
  // states are filled by hand; the store gives null as the entered values of a form whose state is
  // absent.
  const land = async (ruleId: string, isV2 = true) => {
    nav.routeParams = { ruleId, subRouteId: 'configuration' };
    store.onEditorPageLanding(isV2);
    await settled();
    const { basicInfoFormInitialValue, configurationFormInitialValue } = store.getState();
    store.setState({
      basicInfoFormState: emptyFormState({ formValue: basicInfoFormInitialValue }),
      configurationFormState: emptyFormState({ formValue: configurationFormInitialValue }),
    });
  };
  return { api, answers, confirmService, messages, nav, store, land };
}

export const guidsOf = (vehicles: readonly ExtendedRuleVehicle[]) =>
  vehicles.map(({ guid }) => guid);
