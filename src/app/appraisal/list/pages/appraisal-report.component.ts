import { Component, inject, signal } from '@angular/core';
import { ComponentName } from '@app/core/common/component-name';
import { BasePageComponent } from '@app/core/navigation/base-page';
import { AppraisalEvents } from '@app/vehicle/record/store/appraisal-events';
import { AppraisalListComponent } from './appraisal-list.component';

/** The page of all appraisal lists: going from one to another keeps it. */
@Component({
  selector: 'appraisal-report',
  imports: [AppraisalListComponent],
  template: `<appraisal-list parentTagName="appraisal-report" [listType]="listType()" />`,
  styles: `
    :host {
      display: flex;
      width: 100%;
      height: 100vh;
    }
  `,
})
export class AppraisalReportComponent extends BasePageComponent {
  protected readonly listType = signal('');

  constructor() {
    super(ComponentName.AppraisalReportComponent);
    inject(AppraisalEvents).listOpened$.next();
    this.readRoute();
    this.navigationEndEvents$.subscribe(() => this.readRoute());
  }

  /** Closing an appraisal leads back to the list that was shown last. */
  private readRoute(): void {
    const listType: string = this.route.snapshot.params['listId'];
    this.listType.set(listType);
    this.navService.setListUrl(`/report/${listType}`);
  }
}
