import { Injectable, inject } from '@angular/core';
import { firstValueFrom } from 'rxjs';
import { VexaApiService } from './vexa-api.service';

/** A job title that the contact of a dealership can have. */
export interface ContactPosition {
  id: number;
  name: string;
}

@Injectable({ providedIn: 'root' })
export class DealerService {
  private readonly vexaApiService = inject(VexaApiService);
  private positions: Promise<ContactPosition[]> | null = null;

  /** Read once; a failed read is not remembered. */
  getContactPositions(): Promise<ContactPosition[]> {
    this.positions ??= firstValueFrom(
      this.vexaApiService.getJson<ContactPosition[]>({
        endpoint: '/api/console/dealer/job_titles/',
      }),
    ).catch((error) => {
      this.positions = null;
      throw error;
    });
    return this.positions;
  }
}
