/*
 * Reads and changes rules through the Brontide API, and turns raw records into the extended ones
 * that the application works with. Reading a single rule and changing it share a queue with one
 * turn at a time for each rule, while lists and vehicles go out directly. Changes to rules and to
 * the global settings run through `ChangeSender`, which yields an outcome and is given a way to
 * read back what the back end holds. On the way out `_ext` is taken off, as it exists only in the
 * application.
 */
import { Injectable, inject } from '@angular/core';
import type { Choice } from '@app/core/common/choices';
import { BrontideService, PagedReply } from '@app/core/session/brontide/brontide.service';
import { ChangeQueue } from '@app/core/session/http/change-queue';
import { ChangeSender, afterReading } from '@app/core/session/http/change-sender';
import type { Outcome } from '@app/core/session/http/outcome';
import type { QueryParams } from '@app/core/session/http/request';
import { TolvanService, YmmtSearch } from '@app/core/session/tolvan/tolvan.service';
import { hasTaken } from '@app/core/utils/changes-since';
import { omitKeys } from '@app/core/utils/records';
import { assertRequired } from '@app/core/utils/values';
import {
  Observable,
  firstValueFrom,
  from,
  lastValueFrom,
  map,
  mergeMap,
  of,
  switchMap,
  tap,
  toArray,
} from 'rxjs';
import { RuleStatus } from '../model/codes';
import type { GlobalRulesSettings } from '../model/global-rules';
import type { RawRulePurchase, RuleLogEntry } from '../model/log';
import { ExtendedRule, Rule } from '../model/rule';
import { ExtendedRuleVehicle, RuleVehicle } from '../model/rule-vehicle';
import { RulesUtils } from '../model/rules-utils';
import { type PartialRule, isCarriedOut, missingIn } from '../model/rule-changes';
import type { VehicleToSave } from '../model/vehicle-set-utils';
import { RulesEndpoints } from './endpoints';

type RuleId = number | string;

/** How a new rule is known again whose answer was lost: none of its namesakes had been there before. */
export interface RuleDraft {
  /**
   * The title that the last try was sent with, which may differ from the one entered now.
   */
  title?: Rule['title'];
  /**
   * Ids of the rules that bore this title before that try.
   */
  namesakes?: number[];
}

const MAX_REQUESTS = 5;
const RULE_IS_ARCHIVED = { text: 'rulesEngine.alert.ruleIsArchived' };

/** The rules of the dealership, their vehicles, their history, and what holds for all of them. */
@Injectable({ providedIn: 'root' })
export class RulesApi {
  private readonly brontideService = inject(BrontideService);
  private readonly tolvanService = inject(TolvanService);
  private readonly sender = inject(ChangeSender);

  private readonly cachedData: { colorChoices: Choice<string, string>[] | null } = {
    colorChoices: null,
  };
  /**
   * Shared by all callers of this single instance; a second queue would not know of the turns in
   * this one.
   */
  private readonly queue = new ChangeQueue();

  fetchRules(queryParams: QueryParams = {}): Promise<PagedReply<Rule>> {
    return this.fetchPage(RulesEndpoints.rules(), queryParams);
  }

  fetchRule(id: RuleId): Promise<ExtendedRule> {
    return this.inTurn(id, () => this.readRule(id));
  }

  /** Makes it once: what came of an earlier try takes what has been entered since. */
  createRule(rule: PartialRule, draft: RuleDraft = {}): Promise<Outcome<ExtendedRule>> {
    // Looks for a rule with the title of the earlier try that was not there before it. With
    // namesakes [4] and a search that finds 4 and 5, the answer is 5; null means that nothing was
    // made.
    const find = async () => {
      const ids = await this.rulesCalled(draft.title);
      const made = ids.find((id) => !draft.namesakes?.includes(id));
      return made ? this.fetchRule(made) : null;
    };
    // A draft without a title has not been tried, so null is passed on without a search.
    return afterReading(draft.title ? find() : [null], async (made) => {
      // The rule exists already, so it is only brought up to date; a POST would make a second one.
      if (made) return this.updateRule(missingIn(made, rule));
      const { title } = rule;
      // With the same title the noted namesakes stay. Listed anew, they could include a rule that
      // the earlier try made late, which would then never be recognised.
      if (draft.title !== title) {
        // The namesakes must be known before the POST, or the new rule would count as one of them.
        // Title and ids enter the draft together, once the search has succeeded.
        Object.assign(draft, { title, namesakes: await this.rulesCalled(title) });
      }
      const request = { endpoint: RulesEndpoints.rules(), body: this.toBody(rule) };
      return this.sender.send<ExtendedRule>({
        send: () =>
          this.brontideService.postJson<Rule>(request).pipe(map((raw) => Rule.fromRaw(raw))),
        readBack: find,
      });
    });
  }

  async updateRule(rule: PartialRule): Promise<Outcome<ExtendedRule>> {
    const { id } = rule;
    assertRequired(id, 'id is required to update a rule');
    const request = { endpoint: RulesEndpoints.rule(id), body: this.toBody(rule) };
    return this.sender.send({
      send: () =>
        this.inTurn(id, () =>
          this.whileNotArchived(rule).pipe(
            switchMap(() => this.brontideService.patchJson<Rule>(request)),
          ),
        ),
      // Compares the rule as it now stands with the change. The reading takes its own turn, so it
      // comes after whatever is queued for the rule already.
      readBack: async () => {
        const now = await this.fetchRule(id);
        return isCarriedOut(rule, now) ? now : null;
      },
    });
  }

  /** Saves the rule together with its vehicles. */
  updateRuleV2({
    rule,
    vehicles,
  }: {
    rule: PartialRule;
    vehicles: VehicleToSave[];
  }): Promise<Outcome<ExtendedRule>> {
    return this.updateRule({ ...rule, vehicles });
  }

  deleteRule(id: RuleId): Promise<unknown> {
    return firstValueFrom(this.brontideService.delete({ endpoint: RulesEndpoints.rule(id) }));
  }

  /** A few at a time; the outcomes stand in the order of the rules. */
  updateRules(rules: readonly PartialRule[]): Promise<Outcome<ExtendedRule>[]> {
    // `mergeMap` delivers by time of completion, so each outcome carries its index and is sorted
    // by it at the end. With 12 rules, 5 start and each one that finishes makes room for the next.
    // No rules give an empty array, as `toArray` emits even then. A rule without an id rejects the
    // whole call instead of yielding an outcome.
    const outcomes$ = from(rules).pipe(
      mergeMap(
        async (rule, index) => ({ index, outcome: await this.updateRule(rule) }),
        MAX_REQUESTS,
      ),
      toArray(),
      map((answers) => answers.sort((a, b) => a.index - b.index).map(({ outcome }) => outcome)),
    );
    return lastValueFrom(outcomes$);
  }

  async fetchRuleVehicles(ruleId: RuleId | null): Promise<ExtendedRuleVehicle[]> {
    // Zero and an empty string are refused as well as null, before any request.
    if (!ruleId) return reject('ruleId is required');
    const query = { rule: ruleId, status: 1 };
    const page = await this.fetchPage<RuleVehicle>(RulesEndpoints.ruleVehicles(), query);
    return this.toExtendedRuleVehicles(page.results);
  }

  async createRuleVehicles(vehicles: readonly RuleVehicle[]): Promise<ExtendedRuleVehicle[]> {
    const body = vehicles.map((vehicle) => this.omitExtProperty(vehicle));
    const request = { endpoint: RulesEndpoints.ruleVehiclesBulkCreate(), body };
    return this.toExtendedRuleVehicles(
      await firstValueFrom(this.brontideService.postJson<RuleVehicle[]>(request)),
    );
  }

  /** Creates the vehicles of one make and model that the user chose. */
  async createRuleVehiclesFromSelections(
    ruleId: number,
    selections: YmmtSearch,
  ): Promise<ExtendedRuleVehicle[]> {
    // If no trims are found, the first step rejects and nothing is created.
    return this.createRuleVehicles(await this.buildRuleVehicles(ruleId, selections));
  }

  /** The same vehicles, not saved yet. */
  async buildRuleVehicles(ruleId: number | null, selections: YmmtSearch): Promise<RuleVehicle[]> {
    const trims = await this.tolvanService.fetchYmmtsForOneMakeModelCombo(selections);
    // The reason is a translation key in an object, unlike the plain strings of the other
    // refusals.
    if (!trims.length) return reject({ message: 'rulesEngine.alert.noAvailableTrims' });
    return RulesUtils.convertYmmtsToRuleVehicles(trims, ruleId);
  }

  async updateRuleVehicles(
    vehicles: readonly Partial<RuleVehicle>[],
  ): Promise<ExtendedRuleVehicle[]> {
    // One incomplete vehicle stops the whole batch before it is sent. Ids are checked first, so a
    // list that lacks both an id and a rule is refused for the id.
    if (vehicles.some(({ id }) => !id)) return reject('id is required to update vehicles');
    if (vehicles.some(({ rule }) => !rule)) return reject('rule is required to update vehicles');
    const body = vehicles.map((vehicle) => this.omitExtProperty(vehicle));
    const request = { endpoint: RulesEndpoints.ruleVehiclesBulkUpdate(), body };
    return this.toExtendedRuleVehicles(
      await firstValueFrom(this.brontideService.patchJson<RuleVehicle[]>(request)),
    );
  }

  /** How many models the enabled rules for consumers hold. */
  fetchRuleVehiclesModelCount(): Promise<number> {
    const endpoint = RulesEndpoints.ruleVehiclesModelsCount();
    return firstValueFrom(this.brontideService.getJson<number>({ endpoint }));
  }

  fetchAuditLog(queryParams: QueryParams): Promise<PagedReply<RuleLogEntry>> {
    return this.fetchPage(RulesEndpoints.auditLog(), queryParams);
  }

  fetchGlobalRulesChangelog(): Promise<PagedReply<RuleLogEntry>> {
    return this.fetchAuditLog({ global_rule: 1 });
  }

  fetchPurchases(ruleId: RuleId, queryParams: QueryParams): Promise<PagedReply<RawRulePurchase>> {
    return this.fetchPage(RulesEndpoints.purchases(ruleId), queryParams);
  }

  fetchGlobalRulesSettings(): Promise<GlobalRulesSettings> {
    const endpoint = RulesEndpoints.globalRules();
    return firstValueFrom(this.brontideService.getJson<GlobalRulesSettings>({ endpoint }));
  }

  updateGlobalRulesSettings(
    partialSettings: Partial<GlobalRulesSettings>,
  ): Promise<Outcome<GlobalRulesSettings>> {
    // The method is not async, so a missing id throws at the call itself and doesn't reject a
    // promise.
    assertRequired(partialSettings?.id, 'partialSettings?.id is required.');
    const request = { endpoint: RulesEndpoints.globalRules(), body: partialSettings };
    return this.sender.send({
      send: () => this.brontideService.patchJson<GlobalRulesSettings>(request),
      readBack: async () => {
        // Only the settings in the change are looked for; others may have changed meanwhile.
        const now = await this.fetchGlobalRulesSettings();
        return hasTaken(now, partialSettings) ? now : null;
      },
    });
  }

  /**
   * Nobody can tell what became of a lost answer: the import goes on by itself, and colleagues change
   * rules meanwhile. Sent again, a file brings nothing twice.
   */
  importRulesFromCsv(file: File): Promise<Outcome<unknown>> {
    const request = { file, endpoint: RulesEndpoints.importCsv(), fileKey: 'file' };
    return this.sender.send({ send: () => this.brontideService.postFile(request) });
  }

  async fetchColorChoices(): Promise<Choice<string, string>[]> {
    // Asks whether there has been an answer, not whether it holds colors, so an empty list is kept
    // too. A failed request leaves null, and the next call tries again.
    if (!this.cachedData.colorChoices) {
      // A failure would be answered again.
      this.tolvanService.forget('api/color/lists');
      this.cachedData.colorChoices = await this.tolvanService.fetchColorChoices();
    }
    return this.cachedData.colorChoices;
  }

  omitExtProperty<T extends object>(record: T): Omit<T, '_ext'> {
    return omitKeys(record, ['_ext' as keyof T]) as Omit<T, '_ext'>;
  }

  /**
   * A missing list gives an empty one.
   */
  toExtendedRuleVehicles(list: readonly RuleVehicle[] | null | undefined): ExtendedRuleVehicle[] {
    return (list ?? []).map(ExtendedRuleVehicle.fromRaw);
  }

  private async rulesCalled(name: Rule['title'] | undefined): Promise<number[]> {
    const { results } = await this.fetchRules({ search: name, status: 1 });
    // The search may also find titles that merely resemble the name, so only exact matches count.
    // `flatMap` drops the empty arrays, and with them rules without an id.
    return results.flatMap(({ id, title }) => (id && title === name ? id : []));
  }

  /** Switched on after a colleague has archived it, a rule would buy as soon as it is restored. */
  private whileNotArchived({ id, enabled, status }: PartialRule): Observable<unknown> {
    // Only `{ id: 5, enabled: true }` and the like cost a reading: switching off is sent at once,
    // and so is a change that brings its own status. `of(null)` has to emit, as `switchMap` would
    // never send the PATCH after an empty stream.
    if (!id || !enabled || status) return of(null);
    // Reads directly and not through `fetchRule`: that would queue behind the very turn that is
    // waiting for it.
    return this.readRule(id).pipe(
      tap((now) => {
        // Thrown inside `tap`, it ends the stream with an error, so the PATCH after it is not
        // sent.
        if (now.status === RuleStatus.INACTIVE) throw RULE_IS_ARCHIVED;
      }),
    );
  }

  private readRule(id: RuleId): Observable<Rule> {
    const request = { endpoint: RulesEndpoints.rule(id), queryParams: { status: 1 } };
    return this.brontideService.getJson<Rule>(request);
  }

  /** Crossed answers would leave a rule shown as off that buys. */
  private async inTurn(id: RuleId, ask: () => Observable<Rule>): Promise<ExtendedRule> {
    // The id is the key of the queue: requests for the same rule wait for each other, those for
    // different rules don't.
    return Rule.fromRaw(await firstValueFrom(this.queue.send(ask, id)));
  }

  private toBody({ vehicles, ...rule }: PartialRule): object {
    const fields = this.omitExtProperty(rule);
    // A change that says nothing about vehicles is sent without the field. An empty list is sent
    // as such, since an empty array is truthy.
    return vehicles
      ? { ...fields, vehicles: vehicles.map((one) => this.omitExtProperty(one)) }
      : fields;
  }

  private fetchPage<T>(endpoint: string, queryParams: QueryParams): Promise<PagedReply<T>> {
    return firstValueFrom(this.brontideService.paginatedGet<T>({ endpoint, queryParams }));
  }
}

/** Callers show these reasons or compare with them: they are no errors. */
const reject = (reason: unknown): Promise<never> => Promise.reject(reason);
