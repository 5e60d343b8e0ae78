import { EnvironmentInjector, createEnvironmentInjector } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { NewAppraisalStateService } from '@app/vehicle/record/store/new-appraisal-state.service';
import { setUpAppraisal } from '@app/vehicle/record/testing/appraisal-test-bed';
import { keepStartOverReload } from './keep-start';

describe('keepStartOverReload', () => {
  it.each([
    ['goes on as before the reload', () => {}, 'startConsumerAppraisal'],
    [
      'leaves one alone that was begun from stock since',
      (newAppraisals: NewAppraisalStateService) => newAppraisals.setFromStock(),
      'inventory',
    ],
  ])('%s', (_, start, origin) => {
    setUpAppraisal();
    sessionStorage.setItem('new-appraisal', '{"origin":"startConsumerAppraisal","mode":1}');
    const newAppraisals = TestBed.inject(NewAppraisalStateService);
    start(newAppraisals);
    const dialog = createEnvironmentInjector([], TestBed.inject(EnvironmentInjector));
    dialog.runInContext(keepStartOverReload);
    expect(newAppraisals.getState().origin).toBe(origin);
    dialog.destroy();
    expect(sessionStorage.getItem('new-appraisal')).toBeNull();
  });
});
