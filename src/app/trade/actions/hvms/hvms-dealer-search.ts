import { HttpClient } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { TolvanService } from '@app/core/session/tolvan/tolvan.service';
import { Observable, map } from 'rxjs';
import type { HvmsDealer } from './hvms-records';

/** Finds the dealers of HVMS by name. */
@Injectable({ providedIn: 'root' })
export class HvmsDealerSearch {
  private readonly http = inject(HttpClient);
  private readonly tolvanService = inject(TolvanService);

  /** The typed text stays one segment of the path, whatever it holds. */
  hvmsDealersUrl(text: string): string {
    return this.tolvanService.buildUrl(`gethvmsdealers/${encodeURIComponent(text)}`);
  }

  find(text: string): Observable<HvmsDealer[]> {
    return this.http
      .get<{ data?: HvmsDealer[] }>(this.hvmsDealersUrl(text), {
        headers: { Accept: 'application/json' },
      })
      .pipe(map(({ data }) => data ?? []));
  }
}
