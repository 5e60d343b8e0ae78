/*
 * Hands the open appraisal to another dealership or person and tells the user how it went. moveTo
 * and assign each work out the fields that change and pass them to give, which checks again after
 * its wait and then stores them. Started appraisals are written field by field, while prospects go
 * through the conversion. The store is shared with the rest of the page, so what was read before
 * an await may be outdated after it.
 */
import { Injectable, inject } from '@angular/core';
import type { AppraisalUser } from '@app/appraisal/reports/reports.service';
import { Translatable } from '@app/core/common/translatable';
import { type GroupDealership, VexaApiService } from '@app/core/session/vexa/vexa-api.service';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { textOfFailure } from '@app/core/session/http/outcome';
import { toNumberOrNull } from '@app/core/utils/numbers';
import { phoneDigits } from '@app/core/utils/texts';
import { AppraisalConversionService } from '@app/trade/actions/engine/appraisal-conversion.service';
import { CtaRunService } from '@app/trade/actions/engine/cta-run.service';
import { PageAction } from '@app/trade/actions/engine/page-actions';
import { RecordFieldsService } from '@app/trade/actions/engine/record-fields.service';
import type { Appraisal } from '@app/vehicle/record/model/appraisal';
import { sameId } from '@app/vehicle/record/model/loose';
import { nameOf, updateAppraisalFromSalesperson } from '@app/vehicle/record/model/rules/builders';
import { isProspect } from '@app/vehicle/record/model/rules/kind';
import { hasCanadianTables } from '@app/vehicle/record/pricing/table-reading';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { dealershipFields } from './dealership-change';

/**
 * Gives an appraisal to another person or dealership. It may be closed to its former owner then, so
 * nothing is shown before it is stored.
 */
@Injectable({ providedIn: 'root' })
export class AssignmentService {
  private readonly appraisalStore = inject(AppraisalStore);
  private readonly conversion = inject(AppraisalConversionService);
  private readonly recordFields = inject(RecordFieldsService);
  private readonly run = inject(CtaRunService);
  private readonly vexaApiService = inject(VexaApiService);
  private readonly vexaService = inject(VexaService);

  async fetchDealerships(): Promise<GroupDealership[]> {
    const dealerships = await this.vexaApiService.fetchGroupDealerships();
    // Sorting works in place, so it is done on a copy and the fetched array keeps its order.
    return [...dealerships].sort((a, b) => a.name.localeCompare(b.name));
  }

  /** Changes nothing when another appraisal was opened since the question. */
  async moveTo(dealership: GroupDealership, id: number | null | undefined): Promise<void> {
    // An id of 0 is turned away here like a missing one.
    if (!id || !this.appraisalStore.isOpen(id)) return;
    const appraisal = this.appraisalStore.getAppraisal();
    if (sameId(dealership.id, appraisal.dealerId)) return;
    const fields = dealershipFields(dealership, this.vexaService.user);
    // Applied both to the new fields and to the appraisal as it stands, so the two dealerships are
    // compared by one rule.
    const isCanadian = (one: Appraisal) => hasCanadianTables(one, this.vexaService.isCanadaUser);
    // By the tables of the other country the mileage is worth another amount.
    if (isCanadian(fields) !== isCanadian(appraisal)) {
      // A move from Ohio to postal code M5V 3K8 crosses the border and clears the adjustment. A
      // move within Ohio leaves both fields out, so a stored 275 stays.
      Object.assign(fields, { odometer_adj: null, lowMileage: 0 });
    }
    await this.give(id, PageAction.ChangeDealership, fields, dealership.name);
  }

  /** A prospect becomes that person's appraisal. */
  async assign(person: AppraisalUser): Promise<void> {
    const { id } = this.appraisalStore.getAppraisal();
    if (!id) return;
    const dealer_contact_phone = toNumberOrNull(phoneDigits(person.dealer_contact_phone));
    const fields = updateAppraisalFromSalesperson({ ...person, dealer_contact_phone }, {});
    // A person without a contact phone yields null for it, which replaces the former owner's
    // number. An undefined value would be dropped from a JSON body and the old number would
    // remain.
    await this.give(id, PageAction.Assign, withoutGaps(fields), nameOf(person));
  }

  /**
   * Shared last part of moveTo and assign. It ends in the success message only if nothing stood in
   * the way and the fields were stored.
   */
  private async give(
    id: number,
    action: PageAction,
    fields: Partial<Appraisal>,
    receiver: string,
  ): Promise<void> {
    const tell = this.run.teller(id);
    // The owner is noted before the wait, to be compared with the one found after it.
    const { user_id: owner } = this.appraisalStore.getAppraisal();
    const obstacle = await this.run.obstacleTo(action);
    // The user may have opened another appraisal during the wait. Without an obstacle to name, the
    // message says that they left too soon.
    if (obstacle || !this.appraisalStore.isOpen(id)) {
      tell('Error', obstacle?.text ?? 'cta.leftTooSoon');
      return;
    }
    // Read anew, since the owner may have changed during the wait.
    const { user_id, sales_person_name: name = '' } = this.appraisalStore.getAppraisal();
    if (!sameId(user_id, owner)) {
      // The colleague who has just taken it would lose it without a word.
      tell('Error', new Translatable('appraisalTakenOver', { name }));
      return;
    }
    if (isProspect(this.appraisalStore.getAppraisal())) {
      const options = { setSalesperonDataFromCurrentUser: false };
      // Here null stands for success and leads on to the message below. Any other result ends the
      // method without a message from here.
      if ((await this.conversion.startProspect(options, fields)) !== null) return;
    } else {
      const outcome = await this.recordFields.write(id, fields);
      if (outcome.kind !== 'taken') {
        tell('Error', textOfFailure(outcome, 'appraisalNotAssigned'));
        return;
      }
    }
    tell('Success', new Translatable('appraisalHandedOver', { name: receiver }));
  }
}

/** What the next owner doesn't have must not stay that of the last one. */
const withoutGaps = (fields: Partial<Appraisal>): Partial<Appraisal> =>
  Object.fromEntries(Object.entries(fields).map(([name, value]) => [name, value ?? null]));
