/*
 * Tests the service status panel against the real stores, with the confirm dialog replaced by a
 * stub. It checks that choosing the warranty status clears a light's deduction after a yes and
 * leaves it alone after a no.
 */
import { TestBed } from '@angular/core/testing';
import { TranslationService } from '@app/core/translation/translation.service';
import { ConfirmService } from '@app/ui/dialogs/confirm.service';
import { LightsDisclosuresStateService } from '@app/vehicle/record/condition/lights-disclosures-state.service';
import type { Appraisal } from '@app/vehicle/record/model/appraisal';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import {
  appraisalOf,
  setUpAppraisal,
  vehicleOf,
} from '@app/vehicle/record/testing/appraisal-test-bed';
import { provideTranslateService } from '@ngx-translate/core';
import { of } from 'rxjs';
import { ServiceStatusPanelComponent } from './service-status-panel.component';

describe('service-status-panel', () => {
  // Read by the stub at the moment the dialog is asked for, so a test has to set it before each
  // click.
  let isConfirmed: boolean;
  let store: AppraisalStore;

  beforeEach(() => {
    vi.useFakeTimers();
    setUpAppraisal([
      TranslationService,
      provideTranslateService(),
      { provide: ConfirmService, useValue: { doBasicYesNoConfirm: () => of(isConfirmed) } },
    ]);
    store = TestBed.inject(AppraisalStore);
  });
  afterEach(() => vi.useRealTimers());

  // Fills the store before the component is created, so the first render already sees the
  // appraisal. The vehicle has one light adjustment, worth -400.
  function open(fields: Partial<Appraisal> = {}) {
    const appraisal = appraisalOf(1, { isDetailedCondition: 1, vehicle_images: [], ...fields });
    const vehicle = vehicleOf(100, {
      lights_adjustments: { abs: { adjustment: -400, isOfferEligible: 1 } },
    });
    store.setState({ appraisal, vehicle });
    const fixture = TestBed.createComponent(ServiceStatusPanelComponent);
    fixture.detectChanges();
    return { fixture, element: fixture.nativeElement as HTMLElement };
  }

  it('sets what the maker pays for to zero, once that was confirmed', async () => {
    const { element } = open();
    const lights = TestBed.inject(LightsDisclosuresStateService);
    lights.toggleSelected('abs');
    const warranty = element.querySelector<HTMLElement>('[data-qa="serviceStatus.underWarranty"]');

    isConfirmed = false;
    warranty?.click();
    // The stub answers synchronously, so the result can be checked right after the click. After a
    // no, the -400 still stands.
    expect(lights.getState().price).toBe(-400);
    isConfirmed = true;
    warranty?.click();
    // After a yes, the same click brings the price from -400 to 0 and sets the warranty flag on
    // the appraisal.
    expect(lights.getState().price).toBe(0);
    expect(store.getAppraisal().service_status?.underWarranty).toBe(1);
  });
});
