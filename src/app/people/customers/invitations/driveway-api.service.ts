import { Injectable, inject } from '@angular/core';
import { BrontideService } from '@app/core/session/brontide/brontide.service';
import { ChangeSender, afterReading } from '@app/core/session/http/change-sender';
import {
  textOfFailure,
  type Outcome,
  type Refused,
  type Unknown,
} from '@app/core/session/http/outcome';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { hasTaken } from '@app/core/utils/changes-since';
import { AppraisalApi } from '@app/vehicle/record/api/appraisal.api';
import { sameId } from '@app/vehicle/record/model/loose';
import { firstValueFrom, map } from 'rxjs';
import { DrivewayInviteRecord, type DrivewayInvite } from './driveway-invite';
import { DrivewayInviteHelper } from './driveway-invite-helper';

type Body = Omit<DrivewayInvite, '_data'>;

const INVITES = 'api/driveway-appraisals/';
/** The refusal of an invitation to an appraisal that offers none any more. */
const OVER = new Error('The customer of this appraisal can’t be invited any more');

/** The invitations on the back end, which makes their links and sends them. */
@Injectable({ providedIn: 'root' })
export class DrivewayApi {
  private readonly brontide = inject(BrontideService);
  private readonly changes = inject(ChangeSender);
  private readonly appraisalApi = inject(AppraisalApi);
  private readonly vexaService = inject(VexaService);

  fetchOne(id: string): Promise<DrivewayInviteRecord> {
    const request = { endpoint: `${INVITES}${id}/` };
    return firstValueFrom(this.brontide.getJson<DrivewayInviteRecord>(request).pipe(toRecord));
  }

  /** All that were sent: those with a link alone stay out. */
  async fetchSentInvites(): Promise<DrivewayInviteRecord[]> {
    return (await this.fetchAll()).filter(({ last_sent_at }) => !!last_sent_at);
  }

  /** One that says the same and hasn't been sent is as good as the one whose answer got lost. */
  createOne(body: Body): Promise<Outcome<DrivewayInviteRecord>> {
    return this.changes.send({
      once: `invitation with ${JSON.stringify(body)}`,
      send: () =>
        this.brontide.postJson<DrivewayInviteRecord>({ endpoint: INVITES, body }).pipe(toRecord),
      readBack: async () =>
        (await this.fetchAll()).find((one) => !one.last_sent_at && hasTaken(one, body)),
    });
  }

  patchOne(id: string, body: Partial<Body>): Promise<Outcome<DrivewayInviteRecord>> {
    const request = { endpoint: `${INVITES}${id}/`, body };
    return this.changes.send({
      send: () => this.brontide.patch<DrivewayInviteRecord>(request).pipe(toRecord),
      readBack: async () => {
        const record = await this.fetchOne(id);
        return hasTaken(record, body) ? record : null;
      },
    });
  }

  sendInvite(record: DrivewayInviteRecord): Promise<Outcome<DrivewayInviteRecord>> {
    const { _ext, ...body } = record;
    const { id, cell_phone, email, message, last_sent_at } = body;
    const endpoint = `${INVITES}${id}/send_to_consumer/`;
    return afterReading(this.mayStillInvite(record), async (mayInvite) => {
      if (!mayInvite) return { kind: 'refused', error: OVER };
      return this.changes.send({
        // With another text, or to somebody else, it is another message.
        once: `invitation ${id} ${JSON.stringify([cell_phone, email, message])}`,
        send: () => this.brontide.postJson<DrivewayInviteRecord>({ endpoint, body }).pipe(toRecord),
        readBack: async () => {
          const record = await this.fetchOne(String(id));
          return record.last_sent_at === last_sent_at ? null : record;
        },
      });
    });
  }

  textOfUnsent(outcome: Refused | Unknown): string {
    const isOver = outcome.kind === 'refused' && outcome.error === OVER;
    return isOver
      ? 'driveway.alert.sendInvite.over'
      : textOfFailure(outcome, 'driveway.alert.sendInvite.error');
  }

  /** Since the page was opened somebody else may have invited the customer, or ended the offer. */
  private async mayStillInvite(record: DrivewayInviteRecord): Promise<boolean> {
    const { id, appraisal: appraisalId, last_sent_at } = record;
    if (!appraisalId || last_sent_at) return true;
    const appraisal = await this.appraisalApi.fetchLatest(appraisalId);
    // An answer that got lost may have left this one there.
    if (sameId(appraisal.driveway_appraisal_id, id)) return true;
    const profile = this.vexaService.user?.profile;
    return DrivewayInviteHelper.prospectSendDrivewayAppraisalVisible(appraisal, profile);
  }

  private async fetchAll(): Promise<DrivewayInviteRecord[]> {
    const request = { endpoint: INVITES, queryParams: { limit: 9999 } };
    const page = await firstValueFrom(this.brontide.paginatedGet<DrivewayInviteRecord>(request));
    return page.results.map(DrivewayInviteRecord.fromRaw);
  }
}

const toRecord = map(DrivewayInviteRecord.fromRaw);
