/*
 * Fetches the group's dealerships sorted by name and moves the open appraisal to one of them. move
 * changes the store first and then asks for a debounced save, so the page shows the new dealership
 * before anything is stored.
 */
import { Injectable, inject } from '@angular/core';
import { type GroupDealership, VexaApiService } from '@app/core/session/vexa/vexa-api.service';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { sameId } from '@app/vehicle/record/model/loose';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { dealershipFields } from './dealership-change';

/** Moves an appraisal to another dealership of the group. */
@Injectable({ providedIn: 'root' })
export class DealershipChangeService {
  private readonly appraisalStore = inject(AppraisalStore);
  private readonly vexaApiService = inject(VexaApiService);
  private readonly vexaService = inject(VexaService);

  async fetchDealerships(): Promise<GroupDealership[]> {
    const dealerships = await this.vexaApiService.fetchGroupDealerships();
    return [...dealerships].sort((a, b) => a.name.localeCompare(b.name));
  }

  /** Changes nothing when another appraisal was opened since the question. */
  move(id: number | null | undefined, dealership: GroupDealership): void {
    // This check comes first, because getAppraisal on the next line returns whichever appraisal is
    // open.
    if (!this.appraisalStore.isOpen(id)) return;
    if (sameId(dealership.id, this.appraisalStore.getAppraisal().dealerId)) return;
    // The fields must be in the store before the save is requested. No result is awaited here.
    this.appraisalStore.setPartialAppraisal(dealershipFields(dealership, this.vexaService.user));
    this.appraisalStore.saveAppraisalDebounced();
  }
}
