import { Injectable, inject } from '@angular/core';
import { BrontideService } from '@app/core/session/brontide/brontide.service';
import { ChangeSender } from '@app/core/session/http/change-sender';
import type { Outcome } from '@app/core/session/http/outcome';
import { hasTaken } from '@app/core/utils/changes-since';
import { firstValueFrom, map } from 'rxjs';
import { DrivewayInviteRecord, type DrivewayInvite } from './driveway-invite';

type Body = Omit<DrivewayInvite, '_data'>;

const INVITES = 'api/driveway-appraisals/';

/** The invitations on the back end, which makes their links and sends them. */
@Injectable({ providedIn: 'root' })
export class DrivewayApi {
  private readonly brontide = inject(BrontideService);
  private readonly changes = inject(ChangeSender);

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

  sendInvite({ _ext, ...body }: DrivewayInviteRecord): Promise<Outcome<DrivewayInviteRecord>> {
    const { id, cell_phone, email, message, last_sent_at } = body;
    const endpoint = `${INVITES}${id}/send_to_consumer/`;
    return this.changes.send({
      // With another text, or to somebody else, it is another message.
      once: `invitation ${id} ${JSON.stringify([cell_phone, email, message])}`,
      send: () => this.brontide.postJson<DrivewayInviteRecord>({ endpoint, body }).pipe(toRecord),
      readBack: async () => {
        const record = await this.fetchOne(String(id));
        return record.last_sent_at === last_sent_at ? null : record;
      },
    });
  }

  private async fetchAll(): Promise<DrivewayInviteRecord[]> {
    const request = { endpoint: INVITES, queryParams: { limit: 9999 } };
    const page = await firstValueFrom(this.brontide.paginatedGet<DrivewayInviteRecord>(request));
    return page.results.map(DrivewayInviteRecord.fromRaw);
  }
}

const toRecord = map(DrivewayInviteRecord.fromRaw);
