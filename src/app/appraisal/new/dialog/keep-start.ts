/*
 * Mirrors four fields of the new appraisal's state into session storage and puts them back if the
 * page was just loaded.
 */
import { DestroyRef, inject } from '@angular/core';
import { Router } from '@angular/router';
import { NewAppraisalStateService } from '@app/vehicle/record/store/new-appraisal-state.service';
import { pick } from 'lodash-es';

const KEY = 'new-appraisal';

/** Phones reload pages by themselves: how the appraisal began is kept until its dialog is left. */
export function keepStartOverReload(): void {
  const newAppraisals = inject(NewAppraisalStateService);
  const kept = sessionStorage.getItem(KEY);
  // The router sets `navigated` once a first navigation has gone through.
  const isReload = !inject(Router).navigated;
  if (kept && isReload) {
    newAppraisals.setState(JSON.parse(kept));
  }
  const saving = newAppraisals.state$.subscribe((state) => {
    const start = pick(state, 'attribution', 'disposition', 'isServiceDrive', 'origin');
    sessionStorage.setItem(KEY, JSON.stringify(start));
  });
  inject(DestroyRef).onDestroy(() => {
    // Unsubscribing comes first, so that no later state can write the entry again.
    saving.unsubscribe();
    sessionStorage.removeItem(KEY);
  });
}
