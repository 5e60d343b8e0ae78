import { Injectable, inject } from '@angular/core';
import { BaseStateService } from '@app/core/base/base-service';
import { RulesNavTabId } from '@app/core/common/list-ids';
import { ChangeQueue } from '@app/core/session/http/change-queue';
import { describeFailure } from '@app/core/session/http/errors';
import { UserScope } from '@app/core/state/user-scope';
import { changesSince } from '@app/core/utils/changes-since';
import { deepClone, isEqualDeep } from '@app/core/utils/records';
import { sameStill } from '@app/core/utils/still';
import { MarketplaceAutoStore } from '@app/trade/automated-offers/model/marketplace-auto.store';
import { warnsBeforeClosing } from '@app/ui/dialogs/warn-before-closing';
import type { FormState } from '@app/ui/forms/base/form-state';
import { NotificationService } from '@app/ui/notifications/notification.service';
import { EMPTY, firstValueFrom } from 'rxjs';
import { RulesApi } from '../api/rules.api';
import { GlobalRulesFormValue, GlobalRulesSettings } from '../model/global-rules';
import type { RulesState } from '../store/rules-state';
import { RulesStore } from '../store/rules.store';

/** Loads and saves what holds for all buying rules. The rules store keeps it. */
@Injectable({ providedIn: 'root' })
export class GlobalRulesService extends BaseStateService {
  private readonly rulesStore = inject(RulesStore);
  private readonly rulesApi = inject(RulesApi);
  private readonly marketplaceAutoStore = inject(MarketplaceAutoStore);
  private readonly notificationService = inject(NotificationService);
  private readonly userScope = inject(UserScope);

  /** Another object at each request: only the answer to the latest counts. */
  private latest = {};
  private sent: GlobalRulesFormValue | null = null;
  private readonly saves = new ChangeQueue();

  constructor() {
    super();
    this.userScope.onEnd(() => (this.sent = null));
    warnsBeforeClosing(() => this.saves.isBusy$.value);
  }

  onLanding(): void {
    void this.fetchGlobalRules();
    this.rulesStore.setState({ selectedListId: RulesNavTabId.GLOBAL_RULES });
    this.marketplaceAutoStore.setSectionIdToRulesEngine();
  }

  async fetchGlobalRules(): Promise<void> {
    if (this.rulesStore.getState().isLoadingGlobalRules) return;
    const isLatest = this.begin(null);
    try {
      const record = await this.rulesApi.fetchGlobalRulesSettings();
      if (isLatest()) this.onGlobalRulesReceived(record);
    } catch (error) {
      console.error('Error fetching GlobalRules', describeFailure(error));
      if (isLatest()) this.rulesStore.setState({ isLoadingGlobalRules: false });
    }
  }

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
    const formValue = deepClone(globalRulesFormInitialValue);
    this.rulesStore.setState({
      globalRulesFormState: { ...globalRulesFormState, formValue, hasChanges: false },
    });
  }

  /** Also while they are read or saved: changes go out one after another, the last one stays. */
  async submitChanges(): Promise<void> {
    const { globalRules, globalRulesFormInitialValue, globalRulesFormState } =
      this.rulesStore.getState();
    const formValue = globalRulesFormState?.formValue ?? null;
    if (!globalRules || !formValue || this.isBeingSaved(formValue)) return;
    const isLatest = this.begin(formValue);
    const changes = {
      id: globalRules.id,
      ...changesSince(globalRulesFormInitialValue, formValue),
    };
    const save$ = this.saves.send(() =>
      isLatest() ? this.rulesApi.updateGlobalRulesSettings(changes) : EMPTY,
    );
    try {
      const record = await firstValueFrom(save$, { defaultValue: null });
      if (!record || !isLatest()) return;
      this.notificationService.showSuccess('rulesEngine.alert.globalRulesSaved.success');
      this.onGlobalRulesReceived(record);
    } catch (error) {
      console.error('Error updating Global Rules', describeFailure(error));
      if (!isLatest()) return;
      this.notificationService.showError('rulesEngine.alert.globalRulesSaved.error');
      this.rulesStore.setState({ isLoadingGlobalRules: false });
    }
    this.sent = null;
  }

  /** What was typed since isn't. */
  isBeingSaved(formValue?: GlobalRulesFormValue | null): boolean {
    return !!this.sent && isEqualDeep(formValue, this.sent);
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

  private begin(sent: GlobalRulesFormValue | null): () => boolean {
    this.latest = {};
    this.sent = sent;
    this.rulesStore.setState({ isLoadingGlobalRules: true });
    const isSameUser = sameStill(() => this.userScope.current);
    const isSameRequest = sameStill(() => this.latest);
    return () => isSameUser() && isSameRequest();
  }
}
