import { HttpClient } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { environment } from '@app/core/platform/environment';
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
  private positions: Promise<ContactPosition[]> | null = null;

  /** Read once, with or without a session; a failed read is not remembered. */
  getContactPositions(): Promise<ContactPosition[]> {
    this.positions ??= firstValueFrom(
      this.http.get<ContactPosition[]>(JOB_TITLES, outlivesUser()),
    ).catch((error) => {
      this.positions = null;
      throw error;
    });
    return this.positions;
  }
}
