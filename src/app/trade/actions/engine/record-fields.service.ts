/*
 * Patches chosen fields of an appraisal on the back end, then brings the page in line if that
 * appraisal is still open. The change sender gets both the request and a way to read the record
 * back, and nothing in the store changes unless its outcome is "taken".
 */
import { Injectable, inject } from '@angular/core';
import { ChangeSender } from '@app/core/session/http/change-sender';
import { logError } from '@app/core/session/http/errors';
import type { Outcome } from '@app/core/session/http/outcome';
import type { Appraisal } from '@app/vehicle/record/model/appraisal';
import { AppraisalSaver } from '@app/vehicle/record/store/appraisal-saver';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { isMatch } from 'lodash-es';
import { tap } from 'rxjs';

/**
 * Writes what an action makes of an appraisal: these fields and no others, also where its page is
 * closed to changes, or closes with this one.
 */
@Injectable({ providedIn: 'root' })
export class RecordFieldsService {
  private readonly appraisalStore = inject(AppraisalStore);
  private readonly changes = inject(ChangeSender);
  private readonly saver = inject(AppraisalSaver);

  async write(id: number, fields: Partial<Appraisal>): Promise<Outcome<unknown>> {
    const { api } = this.appraisalStore;
    const outcome = await this.changes.send<unknown>({
      send: () => api.patchAppraisal(id, fields).pipe(tap(refuseByStatus)),
      // The fields count as written if the latest record contains them all, whatever else it
      // holds: { pushedToIas: 1 } matches a full record with that value.
      readBack: async () => (isMatch(await api.fetchLatest(id), fields) ? {} : null),
    });
    if (outcome.kind !== 'taken') return outcome;
    // Another appraisal may have been opened during the request, and these fields must not land in
    // it.
    if (this.appraisalStore.isOpen(id)) {
      this.appraisalStore.setPartialAppraisal(fields);
      // A failure here is only logged, because the write itself has already succeeded.
      await this.appraisalStore.catchUp().catch(logError);
    }
    // Nobody waits for the pricing: the outcome returned is that of the fields alone.
    if ('trade' in fields) void this.saver.savePricing(id).catch(logError);
    return outcome;
  }
}

/**
 * A reply can arrive without an HTTP error and still carry a refusal in its status. Throwing
 * inside tap turns it into an error of the request. A reply without a status passes as 0.
 */
function refuseByStatus({ status = 0 }: { status?: number; updated?: string }): void {
  if (status !== 0) throw new Error(`The back end refused the fields with status ${status}`);
}
