import { Injectable, inject } from '@angular/core';
import type { Outcome } from '@app/core/session/http/outcome';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { NotificationService } from '@app/ui/notifications/notification.service';
import { AppraisalApi } from '@app/vehicle/record/api/appraisal.api';
import type { Appraisal } from '@app/vehicle/record/model/appraisal';
import { userCanModify } from '@app/vehicle/record/model/rules/access';
import type { AppraisalRow } from '@app/vehicle/rows/row';
import { ReportsService } from './reports.service';

type Row = Pick<AppraisalRow, 'id' | 'dealership' | 'salesPerson'>;

/** Appraisals go to the archive, or come back, by the hand of those who may change them. */
@Injectable({ providedIn: 'root' })
export class ArchiveService {
  private readonly appraisalApi = inject(AppraisalApi);
  private readonly notificationService = inject(NotificationService);
  private readonly reportsService = inject(ReportsService);
  private readonly vexaService = inject(VexaService);

  /** False only where a row says so: it tells people by name and e-mail, and may leave them out. */
  isOffered(row: Row): boolean {
    const { user } = this.vexaService;
    const { name, contactEmail } = row.salesPerson ?? {};
    const isElsewhere = row.dealership?.name !== user?.profile.dealer.name;
    const isOwn = name === user?.profile.contact_name || contactEmail === user?.email;
    return isElsewhere || !name || isOwn || this.isManaged(row);
  }

  /** Tells what stays because it is a colleague's, and answers with what has gone. */
  async move(rows: readonly Row[], archived: boolean): Promise<Outcome<number[]>> {
    try {
      const areForbidden = await Promise.all(rows.map((row) => this.isForbidden(row)));
      const ids = rows.filter((_row, index) => !areForbidden[index]).map(({ id }) => id);
      if (ids.length < rows.length) {
        this.notificationService.showErrorMessageOnAppraisal('appraisalList.ofColleagues');
      }
      if (!ids.length) return { kind: 'taken', reply: [] };
      const outcome = archived
        ? await this.reportsService.archiveAppraisals(ids)
        : await this.reportsService.unarchiveAppraisals(ids);
      return outcome.kind === 'taken' ? { kind: 'taken', reply: ids } : outcome;
    } catch (error) {
      return { kind: 'refused', error };
    }
  }

  /** An appraisal may have been given to somebody else since its row came. */
  private async isForbidden(row: Row): Promise<boolean> {
    if (this.isManaged(row)) return false;
    const appraisal = await this.appraisalApi.fetchLatest(row.id);
    return !!appraisal.user_id && !userCanModify(appraisal, this.vexaService.user?.profile);
  }

  /** Managers may change whatever is in their dealership. */
  private isManaged({ dealership }: Row): boolean {
    const appraisal = { dealer: dealership?.name } as Appraisal;
    return userCanModify(appraisal, this.vexaService.user?.profile);
  }
}
