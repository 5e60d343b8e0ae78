import { Injectable, inject } from '@angular/core';
import { BaseStateService } from '@app/core/base/base-service';
import { RulesNavTabId } from '@app/core/common/list-ids';
import { describeFailure } from '@app/core/session/http/errors';
import { UserScope } from '@app/core/state/user-scope';
import { deepClone } from '@app/core/utils/records';
import { sameStill } from '@app/core/utils/still';
import { MarketplaceAutoStore } from '@app/trade/automated-offers/model/marketplace-auto.store';
import type { FormState } from '@app/ui/forms/base/form-state';
import { NotificationService } from '@app/ui/notifications/notification.service';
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

  onLanding(): void {
    void this.fetchGlobalRules();
    this.rulesStore.setState({ selectedListId: RulesNavTabId.GLOBAL_RULES });
    this.marketplaceAutoStore.setSectionIdToRulesEngine();
  }

  async fetchGlobalRules(): Promise<void> {
    if (this.rulesStore.getState().isLoadingGlobalRules) return;
    const isSameUser = sameStill(() => this.userScope.current);
    this.rulesStore.setState({ isLoadingGlobalRules: true });
    try {
      const record = await this.rulesApi.fetchGlobalRulesSettings();
      if (isSameUser()) this.onGlobalRulesReceived(record);
    } catch (error) {
      console.error('Error fetching GlobalRules', describeFailure(error));
      if (isSameUser()) this.rulesStore.setState({ isLoadingGlobalRules: false });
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

  async submitChanges(): Promise<void> {
    const { globalRules, globalRulesFormState, isLoadingGlobalRules } = this.rulesStore.getState();
    if (isLoadingGlobalRules || !globalRules) return;
    const isSameUser = sameStill(() => this.userScope.current);
    this.rulesStore.setState({ isLoadingGlobalRules: true });
    try {
      const record = await this.rulesApi.updateGlobalRulesSettings({
        id: globalRules.id,
        ...globalRulesFormState?.formValue,
      });
      if (!isSameUser()) return;
      this.notificationService.showSuccess('rulesEngine.alert.globalRulesSaved.success');
      this.onGlobalRulesReceived(record);
    } catch (error) {
      console.error('Error updating Global Rules', describeFailure(error));
      if (!isSameUser()) return;
      this.notificationService.showError('rulesEngine.alert.globalRulesSaved.error');
      this.rulesStore.setState({ isLoadingGlobalRules: false });
    }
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
}
