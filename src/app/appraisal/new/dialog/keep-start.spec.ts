/*
 * Runs the function once as after a reload and once as after a navigation within the application,
 * then checks which start survives and that the stored entry is gone.
 */
import { EnvironmentInjector, createEnvironmentInjector } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { NewAppraisalStateService } from '@app/vehicle/record/store/new-appraisal-state.service';
import { setUpAppraisal } from '@app/vehicle/record/testing/appraisal-test-bed';
import { keepStartOverReload } from './keep-start';

describe('keepStartOverReload', () => {
  it.each([
    ['goes on as before the reload', false, 'startConsumerAppraisal'],
    ['leaves one alone that was begun from another page since', true, 'inventory'],
  ])('%s', (_, navigated, origin) => {
    setUpAppraisal();
    TestBed.inject(Router).navigated = navigated;
    sessionStorage.setItem('new-appraisal', '{"origin":"startConsumerAppraisal","mode":1}');
    const newAppraisals = TestBed.inject(NewAppraisalStateService);
    // Gives the state a different origin first, so that a restored one can be told from one left
    // alone.
    newAppraisals.setFromStock();
    // An injector of its own lets the test end the function's `DestroyRef`.
    const dialog = createEnvironmentInjector([], TestBed.inject(EnvironmentInjector));
    dialog.runInContext(keepStartOverReload);
    expect(newAppraisals.getState().origin).toBe(origin);
    dialog.destroy();
    expect(sessionStorage.getItem('new-appraisal')).toBeNull();
  });
});
