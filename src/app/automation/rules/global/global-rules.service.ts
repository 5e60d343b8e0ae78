/*
 * Reads the limits into the rules store and sends the user's changes to the server, one save at a
 * time. The store holds the record, the form's initial value and its current state; the service
 * itself keeps only the value that is to be saved. While that value is set a save is running, and
 * a new submission merely replaces it. The running save notices this when its answer arrives and
 * goes round again with the newer value. Only the last round reports to the user and updates the
 * form.
 */
import { Injectable, inject } from '@angular/core';
import { BaseStateService } from '@app/core/base/base-service';
import { RulesNavTabId } from '@app/core/common/list-ids';
import { describeFailure } from '@app/core/session/http/errors';
import { textOfFailure } from '@app/core/session/http/outcome';
import { UserScope } from '@app/core/state/user-scope';
import { changesSince } from '@app/core/utils/changes-since';
import { deepClone, isEqualDeep } from '@app/core/utils/records';
import { sameStill } from '@app/core/utils/still';
import { MarketplaceAutoStore } from '@app/trade/automated-offers/model/marketplace-auto.store';
import { warnsBeforeClosing } from '@app/ui/dialogs/warn-before-closing';
import type { FormState } from '@app/ui/forms/base/form-state';
import { NotificationService } from '@app/ui/notifications/notification.service';
import { RulesApi } from '../api/rules.api';
import { GlobalRulesFormValue, GlobalRulesSettings } from '../model/global-rules';
import type { RulesState } from '../store/rules-state';
import { RulesValidationService } from '../store/rules-validation.service';
import { RulesStore } from '../store/rules.store';

/** Loads and saves what holds for all buying rules. The rules store keeps it. */
@Injectable({ providedIn: 'root' })
export class GlobalRulesService extends BaseStateService {
  private readonly rulesStore = inject(RulesStore);
  private readonly rulesApi = inject(RulesApi);
  private readonly validationService = inject(RulesValidationService);
  private readonly marketplaceAutoStore = inject(MarketplaceAutoStore);
  private readonly notificationService = inject(NotificationService);

  /** What the user wants saved, until it is. */
  private wanted: GlobalRulesFormValue | null = null;

  constructor() {
    super();
    inject(UserScope).onEnd(() => (this.wanted = null));
    warnsBeforeClosing(() => !!this.wanted);
  }

  onLanding(): void {
    void this.fetchGlobalRules();
    this.rulesStore.setState({ selectedListId: RulesNavTabId.GLOBAL_RULES });
    this.marketplaceAutoStore.setSectionIdToRulesEngine();
  }

  async fetchGlobalRules(): Promise<void> {
    // One read at a time: a second call while the flag is set returns without waiting for the
    // first.
    if (this.rulesStore.getState().isLoadingGlobalRules) return;
    // Saved meanwhile, they are newer than what was read.
    const isLatest = sameStill(() => this.rulesStore.getState().globalRules);
    this.rulesStore.setState({ isLoadingGlobalRules: true });
    try {
      const record = await this.rulesApi.fetchGlobalRulesSettings();
      // An overtaken answer is dropped whole. Whoever stored the newer record through
      // onGlobalRulesReceived has already lowered the loading flag.
      if (isLatest()) this.onGlobalRulesReceived(record);
    } catch (error) {
      console.error('Error fetching GlobalRules', describeFailure(error));
      if (isLatest()) this.rulesStore.setState({ isLoadingGlobalRules: false });
    }
  }

  /**
   * Record and initial value change in one step, so the form is never compared with the values of
   * another record. The extra state is spread last and wins over the fields above.
   */
  onGlobalRulesReceived(record: GlobalRulesSettings, extraState: Partial<RulesState> = {}): void {
    this.rulesStore.setState({
      globalRules: record,
      isLoadingGlobalRules: false,
      globalRulesFormInitialValue: GlobalRulesFormValue.fromRecord(record),
      ...extraState,
    });
  }

  handleFormStateChange(globalRulesFormState: FormState<GlobalRulesFormValue>): void {
    this.rulesStore.setState({ globalRulesFormState });
  }

  revertChanges(): void {
    const { globalRulesFormState, globalRulesFormInitialValue } = this.rulesStore.getState();
    if (!globalRulesFormState) return;
    // A copy, so that edits to the form's state can't reach into the initial value.
    const formValue = deepClone(globalRulesFormInitialValue);
    this.rulesStore.setState({
      globalRulesFormState: { ...globalRulesFormState, formValue, hasChanges: false },
    });
  }

  /** Also while they are read or saved: changes go out one after another, the last one stays. */
  async submitChanges(): Promise<void> {
    const { globalRules, globalRulesFormInitialValue, globalRulesFormState } =
      this.rulesStore.getState();
    const formValue = globalRulesFormState?.formValue;
    // The record is needed for its id. Pressing save again with the same values is ignored.
    if (!globalRules || !formValue || this.isBeingSaved(formValue)) return;
    // This has to be read before the next line sets the wish; the other way round every save would
    // seem to be running and none would start.
    const isSaving = !!this.wanted;
    this.wanted = formValue;
    if (!isSaving) await this.save(globalRules.id, globalRulesFormInitialValue);
  }

  /** What was typed since isn't. */
  isBeingSaved(formValue?: GlobalRulesFormValue | null): boolean {
    // Compared by content, since the form may hand over a new object with the same values.
    return !!this.wanted && isEqualDeep(formValue, this.wanted);
  }

  /** Nothing shows these changes yet. */
  async fetchChangelog(): Promise<void> {
    if (this.rulesStore.getState().isLoadingGlobalRulesChangelog) return;
    this.rulesStore.setState({ isLoadingGlobalRulesChangelog: true });
    try {
      await this.rulesApi.fetchGlobalRulesChangelog();
    } catch (error) {
      console.error('Error loading GlobalRules changelog', describeFailure(error));
    }
    this.rulesStore.setState({ isLoadingGlobalRulesChangelog: false });
  }

  /**
   * Sends one round of changes and calls itself for the next if the wish has changed meanwhile.
   * The second parameter is the state of the server as far as the user has seen it; the
   * differences are taken from it.
   */
  private async save(id: number, known: GlobalRulesFormValue | null): Promise<void> {
    const { wanted } = this;
    // The wish is also cleared when the user's scope ends. A running save then comes back here and
    // stops without a message.
    if (!wanted) return;
    const changes = changesSince(known, wanted);
    const read = () => this.rulesApi.fetchGlobalRulesSettings();
    // The check gets a way to read the current record, because a colleague may have changed it
    // since. Suppose 1 is known, 2 is wanted and the server holds 9: the user is asked first.
    if (!(await this.validationService.confirmUndoing(changes, known, read))) {
      // Cleared first, so that these values count as unsaved again and a later press can start a
      // new save.
      this.wanted = null;
      return this.fetchGlobalRules();
    }
    const outcome = await this.rulesApi.updateGlobalRulesSettings({ id, ...changes });
    // Compared by identity: a different object here means that save was pressed with other values
    // during the request.
    if (this.wanted !== wanted) {
      const isTaken = outcome.kind === 'taken';
      // Once taken, the sent changes count as known. If 1 was known, 2 was sent and 4 is wanted,
      // the next round compares 4 with 2, so the user's own save doesn't look like a colleague's.
      // After a failure the old base stays, and the next round includes the unsaved changes as
      // well.
      return this.save(id, isTaken ? { ...wanted, ...known, ...changes } : known);
    }
    this.wanted = null;
    if (outcome.kind === 'taken') {
      this.notificationService.showSuccess('rulesEngine.alert.globalRulesSaved.success');
      // The form continues from the server's reply and not from what was typed.
      this.onGlobalRulesReceived(outcome.reply);
    } else {
      const refused = 'rulesEngine.alert.globalRulesSaved.error';
      this.notificationService.showError(textOfFailure(outcome, refused));
      // The server's state is uncertain after a failure, so it is read again.
      void this.fetchGlobalRules();
    }
  }
}
