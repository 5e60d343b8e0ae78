/*
 * Checks which labels ToolsService offers as country, reader, guidebooks and stock context change.
 * The helper sets a user and flattens the sections to bare labels. The single test changes the
 * stores step by step, so an expectation builds on the state its predecessors left behind.
 */
import { TestBed } from '@angular/core/testing';
import { Country } from '@app/core/common/country';
import { OpenVehicleService } from '@app/core/navigation/open-vehicle';
import type { VexaUser } from '@app/core/session/model/user';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { CommonProblemsStateService } from '@app/vehicle/record/sections/common-problems-state.service';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import {
  appraisalOf,
  setUpAppraisal,
  user,
  vehicleOf,
} from '@app/vehicle/record/testing/appraisal-test-bed';
import { ToolsService } from './tools.service';

describe('tools of an appraisal', () => {
  function labels(country: Country, isBuyer = false, hasBooks = true) {
    const { profile } = user;
    // The user is rebuilt by spreading, so the shared fixture stays as it is. Recall notes are
    // enabled in every call, which leaves the recall data to decide whether they are offered.
    TestBed.inject(VexaService).setUser({
      ...user,
      profile: {
        ...profile,
        show_kbb_valuation: hasBooks,
        settings: { ...profile.settings, enable_recall_notes: true },
        dealer: { ...profile.dealer, country },
      },
    } as VexaUser);
    const sections = TestBed.inject(ToolsService).sections(isBuyer);
    return sections.flatMap(({ tools }) => tools.map(({ label }) => label));
  }

  it('follow country, reader and what the vehicle has', () => {
    setUpAppraisal();
    TestBed.inject(AppraisalStore).setState({ appraisal: appraisalOf(1), vehicle: vehicleOf(1) });
    // A plain array fixed at this moment: the changes below don't reach it, so it can still serve
    // for the guidebooks further down.
    const offered = labels(Country.USA);
    expect(offered).toEqual(expect.arrayContaining(['appraisalNotes', 'customerInformation']));
    expect(offered).not.toContain('mvdaForm');
    expect(offered).not.toContain('recallNotes');
    expect(offered).not.toContain('hvmsReport');
    expect(offered).not.toContain('tavrenMarketReport');

    // One empty object will do, since the service looks only at the length of recallData. It stays
    // set for the buyer's list below.
    TestBed.inject(CommonProblemsStateService).setState({ recallData: [{}] });
    expect(labels(Country.CANADA)).toEqual(expect.arrayContaining(['mvdaForm', 'recallNotes']));
    const asBuyer = labels(Country.USA, true);
    expect(asBuyer).toContain('recallNotes');
    expect(asBuyer).not.toContain('appraisalNotes');
    expect(asBuyer).not.toContain('customerInformation');

    expect(offered).toEqual(expect.arrayContaining(['guidebooks', 'printGuidebooks']));
    // Joined into one text and matched without regard to case, so the pattern covers 'guidebooks'
    // and 'printGuidebooks' at once.
    expect(labels(Country.USA, false, false).join()).not.toMatch(/guidebooks/i);
    TestBed.inject(OpenVehicleService).isInventoryContext.set(true);
    expect(labels(Country.USA).join()).not.toMatch(/notes,|customer/);
  });
});
