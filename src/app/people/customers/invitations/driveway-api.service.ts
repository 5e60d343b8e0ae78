import { Injectable, inject } from '@angular/core';
import { BrontideService } from '@app/core/session/brontide/brontide.service';
import { Observable, firstValueFrom, map } from 'rxjs';
import { DrivewayInviteRecord, type DrivewayInvite } from './driveway-invite';

type Body = Omit<DrivewayInvite, '_data'>;

const INVITES = 'api/driveway-appraisals/';

/** The invitations on the back end, which makes their links and sends them. */
@Injectable({ providedIn: 'root' })
export class DrivewayApi {
  private readonly brontide = inject(BrontideService);

  fetchOne(id: string): Promise<DrivewayInviteRecord> {
    return toRecord(this.brontide.getJson({ endpoint: `${INVITES}${id}/` }));
  }

  /** All that were sent: those with a link alone stay out. */
  async fetchSentInvites(): Promise<DrivewayInviteRecord[]> {
    const request = { endpoint: INVITES, queryParams: { limit: 9999 } };
    const page = await firstValueFrom(this.brontide.paginatedGet<DrivewayInviteRecord>(request));
    return page.results
      .filter(({ last_sent_at }) => !!last_sent_at)
      .map(DrivewayInviteRecord.fromRaw);
  }

  createOne(body: Body): Promise<DrivewayInviteRecord> {
    return toRecord(this.brontide.postJson({ endpoint: INVITES, body }));
  }

  patchOne(id: string, body: Partial<Body>): Promise<DrivewayInviteRecord> {
    return toRecord(this.brontide.patch({ endpoint: `${INVITES}${id}/`, body }));
  }

  sendInvite({ _ext, ...body }: DrivewayInviteRecord): Promise<DrivewayInviteRecord> {
    const endpoint = `${INVITES}${body.id}/send_to_consumer/`;
    return toRecord(this.brontide.postJson({ endpoint, body }));
  }
}

function toRecord(reply$: Observable<DrivewayInviteRecord>): Promise<DrivewayInviteRecord> {
  return firstValueFrom(reply$.pipe(map(DrivewayInviteRecord.fromRaw)));
}
