import { type Signal, computed, inject } from '@angular/core';
import { isAppraisalPageComponent } from '@app/core/common/component-name';
import { NavService } from '@app/core/navigation/nav.service';
import { SightService } from '@app/vehicle/record/store/sight.service';

/** The staff talks it over, and reads its news, without the customer beside the screen. */
export function isPutAway(): Signal<boolean> {
  const seesDealing = inject(SightService).ofDealing;
  const page = inject(NavService).selectSignal(({ componentName }) => componentName);
  return computed(() => !seesDealing() && isAppraisalPageComponent(page()));
}
