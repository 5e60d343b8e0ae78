/*
 * Fetches a stored report by its key and prepares the app to show it: the report's user and
 * language are put in place, then the copy is laid out for the parts that display it. The steps
 * depend on their order, as the user must be set after any session has settled.
 */
import { Injectable, inject } from '@angular/core';
import { AuthService } from '@app/core/session/auth/auth.service';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { LocaleService } from '@app/core/translation/locale.service';
import { ConditionReportService } from '@app/vehicle/printing/condition-report.service';
import { type EarlierCopy, EarlierCopies } from '@app/vehicle/printing/earlier-copies';
import type { ReportCopy } from '@app/vehicle/printing/report-copy';
import { ReportCopyService } from '@app/vehicle/printing/report-copy.service';
import { firstValueFrom } from 'rxjs';

/** Opens the copy of a report for readers without a login. */
@Injectable({ providedIn: 'root' })
export class SharedReportService {
  private readonly reports = inject(ConditionReportService);
  private readonly copies = inject(ReportCopyService);
  private readonly earlierCopies = inject(EarlierCopies);
  private readonly authService = inject(AuthService);
  private readonly vexaService = inject(VexaService);
  private readonly locale = inject(LocaleService);

  async open(key: string): Promise<ReportCopy> {
    const reply$ = this.reports.getReportFromCacheKey<ReportCopy | EarlierCopy>(key);
    // Rejects if the request fails or ends without a reply, so callers have to handle errors.
    const { data } = await firstValueFrom(reply$);
    if (!data) throw new Error('There is no such report.');
    // A session that is being restored would put its own user in the place of the report's.
    await this.authService.authenticating();
    this.vexaService.setDisplayUser(data.user);
    this.locale.setLanguageByIdIfNotMatching(data.user.profile.language);
    // A record marks the present form; data without one is an earlier copy and is converted first.
    const copy = 'record' in data ? data : this.earlierCopies.renew(data);
    this.copies.layOut(copy);
    return copy;
  }
}
