/*
 * Fetches the vehicle classes and turns them into choices for a form, with the code as the id and
 * the description as the label. Nothing is kept, so each call sends a request.
 */
import { Injectable, inject } from '@angular/core';
import type { Choice } from '@app/core/common/choices';
import { BrontideService } from '@app/core/session/brontide/brontide.service';
import { firstValueFrom } from 'rxjs';

interface VehicleClass {
  class_code: string;
  description: string;
}

const VehiclesEndpoints = { classChoices: () => 'api/vehicles/class_options/' };

@Injectable({ providedIn: 'root' })
export class VehiclesApiService {
  private readonly brontideService = inject(BrontideService);

  async fetchClassChoices(): Promise<Choice<string, string>[]> {
    const endpoint = VehiclesEndpoints.classChoices();
    const rows = await firstValueFrom(
      this.brontideService.getJson<VehicleClass[] | null>({ endpoint }),
    );
    // An answer of null counts as no classes, so callers get an array either way.
    return (rows ?? []).map(({ class_code, description }) => ({
      id: class_code,
      label: description,
    }));
  }
}
