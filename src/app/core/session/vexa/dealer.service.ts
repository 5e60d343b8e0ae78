import { HttpClient } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { environment } from '@app/core/platform/environment';
import { askedOnce } from '@app/core/utils/asked-once';
import { firstValueFrom } from 'rxjs';
import { outlivesUser } from '../http/caller.interceptor';

/** A job title that the contact of a dealership can have. */
export interface ContactPosition {
  id: number;
  name: string;
}

const JOB_TITLES = `${environment.vexa.baseUrl}/api/console/dealer/job_titles/`;

@Injectable({ providedIn: 'root' })
export class DealerService {
  private readonly http = inject(HttpClient);

  /** With or without a session. */
  readonly getContactPositions = askedOnce(() =>
    firstValueFrom(this.http.get<ContactPosition[]>(JOB_TITLES, outlivesUser())),
  );
}
