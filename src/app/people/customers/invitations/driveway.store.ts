import { Injectable, inject } from '@angular/core';
import { BaseStore } from '@app/core/base/base-store';
import { NEW_RECORD_ID } from '@app/core/common/constants';
import { AppraisalListTypeId } from '@app/core/common/list-ids';
import { NavService } from '@app/core/navigation/nav.service';
import { afterReading } from '@app/core/session/http/change-sender';
import { describeFailure, logError } from '@app/core/session/http/errors';
import {
  type Outcome,
  type Refused,
  type Unknown,
  textOfFailure,
} from '@app/core/session/http/outcome';
import { UserScope } from '@app/core/state/user-scope';
import { changesSince } from '@app/core/utils/changes-since';
import { sameStill } from '@app/core/utils/still';
import type { FormState } from '@app/ui/forms/base/form-state';
import { dropSecondPress } from '@app/ui/hold-press';
import { NotificationService } from '@app/ui/notifications/notification.service';
import { AppraisalApi } from '@app/vehicle/record/api/appraisal.api';
import { AppraisalDataService } from '@app/vehicle/record/opening/appraisal-data.service';
import { DrivewayApi } from './driveway-api.service';
import { DrivewayQueryParam, DrivewayTabId } from './driveway-codes';
import {
  DrivewayInvite,
  LAST_MESSAGE_KEY,
  LAST_REQUIRE_PHOTOS_KEY,
  type DrivewayInviteRecord,
} from './driveway-invite';
import { DrivewayInviteHelper } from './driveway-invite-helper';

type InviteKey = string | symbol;

export class DrivewayState {
  selectedTabId: DrivewayTabId | null = null;
  /** The record id of the address, or "new"; null in the list. */
  selectedId: string | null = null;
  /**
   * The open invitation while it is written, saved and sent: its record id, or for a new one a key that
   * it keeps when it gets its id. Late replies belong to the one before.
   */
  openInvite: InviteKey | null = null;
  selectedRecord: DrivewayInviteRecord | null = null;
  /** The form opens once there is one. */
  initialFormValue: DrivewayInvite | null = null;
  formState: FormState<DrivewayInvite> | null = null;
  /** Those that were sent. */
  records: DrivewayInviteRecord[] = [];
  isLoadingRecords = false;
  didLoadingFail = false;
  /** Those that are being saved or sent: each holds back only itself. */
  busyInvites: readonly InviteKey[] = [];
  /** The invitation of the form is one of them. */
  isSavingRecord = false;
  sentSuccessVisible = false;
}

/** The invitations to customers: the one being written, and those sent before. */
@Injectable({ providedIn: 'root' })
export class DrivewayStore extends BaseStore<DrivewayState> {
  private readonly api = inject(DrivewayApi);
  private readonly navService = inject(NavService);
  private readonly notificationService = inject(NotificationService);
  private readonly appraisalApi = inject(AppraisalApi);
  private readonly appraisalData = inject(AppraisalDataService);

  constructor() {
    super(new DrivewayState());
    inject(UserScope).onEnd(() => this.resetForNewUser());
  }

  protected override fieldsThatFollow({ busyInvites, openInvite }: DrivewayState) {
    return { isSavingRecord: !!openInvite && busyInvites.includes(openInvite) };
  }

  get isNew(): boolean {
    return this.state.selectedId === NEW_RECORD_ID;
  }

  onInviteEditPageLanding(selectedId: string): void {
    const isNew = selectedId === NEW_RECORD_ID;
    const { selectedRecord } = this.state;
    const known = String(selectedRecord?.id) === selectedId ? selectedRecord : null;
    this.setState({
      selectedId,
      openInvite: isNew ? Symbol(selectedId) : selectedId,
      selectedTabId: DrivewayTabId.INVITE_EDIT,
      sentSuccessVisible: false,
      isLoadingRecords: false,
      formState: null,
      selectedRecord: known,
      initialFormValue: isNew ? this.getInitialFormValueForNew() : known && formValueOf(known),
    });
    if (!isNew) void this.fetchInvite(selectedId);
  }

  /** Whatever is still on its way leads nobody back from where he has gone. */
  onLeaving(): void {
    this.setState({ openInvite: null });
  }

  onListLanding(): void {
    this.setState({
      selectedId: null,
      selectedTabId: DrivewayTabId.INVITE_LIST,
      sentSuccessVisible: false,
    });
    void this.fetchPreviouslySentInvites();
  }

  handleFormStateChange(formState: FormState<DrivewayInvite>): void {
    this.setState({ formState });
  }

  selectRecord(selectedRecord: DrivewayInviteRecord): void {
    this.setState({ selectedRecord });
  }

  async fetchPreviouslySentInvites(): Promise<void> {
    const records = await this.load(this.api.fetchSentInvites(), 'Error fetching invites');
    if (records) this.setState({ records });
  }

  private async fetchInvite(id: string): Promise<void> {
    const record = await this.load(this.api.fetchOne(id), `Error fetching invite ${id}`);
    if (record) this.showRecord(record);
  }

  /** Makes the invitation, so that its link can be shown before it is sent. */
  async generateLink(): Promise<void> {
    const invite = this.state.formState?.formValue;
    if (!invite) return;
    await this.inTurn(this.state.openInvite, async (isStillOpen) => {
      const outcome = await this.api.createOne(invite);
      if (!isStillOpen()) return;
      if (outcome.kind === 'taken') {
        await this.openCreated(outcome.reply, this.navService.queryParams);
      } else {
        const text = textOfFailure(outcome, 'driveway.alert.generateLink.error');
        this.notificationService.showError(text);
      }
    });
  }

  async sendInvite(): Promise<void> {
    const { formState, initialFormValue } = this.state;
    if (!formState?.formValue) return;
    const invite = DrivewayInvite.create({
      ...formState.formValue,
      ...(initialFormValue && { _data: initialFormValue._data }),
    });
    await this.inTurn(this.state.openInvite, async (isStillOpen) => {
      const saving = this.save(invite);
      this.persistValuesFromSentInvitation(invite);
      const saved = await saving;
      // What was created goes on being the same invitation when it has to be sent again.
      if (saved.kind === 'taken' && isStillOpen()) this.selectRecord(saved.reply);
      const outcome = saved.kind === 'taken' ? await this.api.sendInvite(saved.reply) : saved;
      if (outcome.kind !== 'taken') return this.tellFailure(outcome);
      this.noteSent(outcome.reply);
      if (isStillOpen()) await this.showSent(outcome.reply);
      else this.tellSent();
    });
  }

  async resendInvite({ id }: DrivewayInviteRecord): Promise<void> {
    dropSecondPress();
    await this.inTurn(String(id), async () => {
      // A colleague may have corrected the number since the list was loaded.
      const outcome = await afterReading(this.api.fetchOne(String(id)), (latest) =>
        this.api.sendInvite(latest),
      );
      if (outcome.kind !== 'taken') return this.tellFailure(outcome);
      this.noteSent(outcome.reply);
      this.notificationService.showSuccess('driveway.alert.sendInvite.success');
    });
  }

  /** One thing at a time for each invitation, whatever becomes of the others. */
  private async inTurn(
    key: InviteKey | null,
    work: (isStillOpen: () => boolean) => Promise<void>,
  ): Promise<void> {
    if (!key || this.state.busyInvites.includes(key)) return;
    this.setState({ busyInvites: [...this.state.busyInvites, key] });
    try {
      await work(() => this.state.openInvite === key);
    } finally {
      this.setState({ busyInvites: this.state.busyInvites.filter((other) => other !== key) });
    }
  }

  closeModal(): void {
    void this.navService.goToAppraisalList(AppraisalListTypeId.ACTIVE);
  }

  private getInitialFormValueForNew(): DrivewayInvite {
    const query = this.navService.queryParams;
    return DrivewayInviteHelper.isFromProspect(query)
      ? DrivewayInviteHelper.getInitialFormValueFromQueryParams(query)
      : DrivewayInvite.create();
  }

  private save(invite: DrivewayInvite): Promise<Outcome<DrivewayInviteRecord>> {
    const body = DrivewayInviteHelper.getFormValueToSave(invite);
    const { selectedRecord: held } = this.state;
    return held
      ? this.api.patchOne(String(held.id), changesSince(held, body))
      : this.api.createOne(body);
  }

  private noteSent(sent: DrivewayInviteRecord): void {
    this.setState({ records: replaceRecordInRecords(sent, this.state.records) });
  }

  /** For a user who has gone on meanwhile. */
  private tellSent(): void {
    this.notificationService.showSuccess('driveway.alert.sendInvite.success');
    // A list that is on its way may not have it yet.
    const { isLoadingRecords, selectedTabId } = this.state;
    if (isLoadingRecords && selectedTabId === DrivewayTabId.INVITE_LIST) this.onListLanding();
  }

  /** The customer has the message by now: nothing that fails here makes the sending a failure. */
  private async showSent(sent: DrivewayInviteRecord): Promise<void> {
    const returnUrl = this.navService.decodedQueryParam(DrivewayQueryParam.POST_CREATE_URL);
    this.setState({ sentSuccessVisible: true });
    if (this.navService.isLeaving) return this.tellSent();
    try {
      if (!returnUrl) return await this.openCreated(sent);
      // It names the invitation by now.
      this.appraisalApi.invalidateAppraisal({ id: sent.appraisal });
      this.appraisalData.reset();
      await this.navService.navigateByUrl(returnUrl);
      this.tellSent();
    } catch (error) {
      logError(error);
    }
  }

  /** Set before the address changes, so that the page knows the invitation already. */
  private async openCreated(record: DrivewayInviteRecord, queryParams = {}): Promise<void> {
    this.setState({ selectedId: String(record.id) });
    this.showRecord(record);
    if (this.navService.isLeaving) return;
    await this.navService.goToDrivewayInvite(record.id, queryParams);
  }

  private showRecord(selectedRecord: DrivewayInviteRecord): void {
    this.setState({ selectedRecord, initialFormValue: formValueOf(selectedRecord) });
  }

  /** The next one may go out unread: what greets this customer is for nobody else. */
  private persistValuesFromSentInvitation(invite: DrivewayInvite): void {
    const { message, require_photos } = invite;
    if (message?.trim() && !DrivewayInviteHelper.namesCustomer(invite)) {
      localStorage.setItem(LAST_MESSAGE_KEY, message);
    }
    localStorage.setItem(LAST_REQUIRE_PHOTOS_KEY, String(require_photos));
  }

  private async load<T>(reply: Promise<T>, failure: string): Promise<T | null> {
    const isSameVisit = sameStill(() => this.state.openInvite);
    this.setState({ isLoadingRecords: true, didLoadingFail: false });
    const result = await reply.catch((error: unknown) => {
      console.error(failure, describeFailure(error));
      return null;
    });
    if (!isSameVisit()) return null;
    this.setState({ isLoadingRecords: false, didLoadingFail: result === null });
    return result;
  }

  private tellFailure(outcome: Refused | Unknown): void {
    this.notificationService.showError(this.api.textOfUnsent(outcome));
  }
}

function formValueOf({ _ext, ...record }: DrivewayInviteRecord): DrivewayInvite {
  return DrivewayInvite.create(record);
}

function replaceRecordInRecords(
  record: DrivewayInviteRecord,
  records: readonly DrivewayInviteRecord[],
): DrivewayInviteRecord[] {
  const index = records.findIndex(({ id }) => id === record.id);
  return index < 0 ? [...records, record] : records.with(index, record);
}
