/*
 * Puts the reviewed header above the read-only condition body and feeds the header from the page's
 * listing; the body gets its own data from the stores.
 */
import { Component, inject } from '@angular/core';
import { AppraisalPageState } from '@app/vehicle/frame/page-state';
import { ConditionReviewedBodyComponent } from './condition-reviewed-body.component';
import { ConditionReviewedHeaderComponent } from './condition-reviewed-header.component';

/** What a possible buyer reads in place of the panels. */
@Component({
  selector: 'listing-reviewed',
  imports: [ConditionReviewedBodyComponent, ConditionReviewedHeaderComponent],
  template: `
    <condition-reviewed-header
      [name]="page.listing()?.salespersonNameDisplay"
      [dateTime]="page.listing()?.createdDateWithTime"
    />
    <condition-reviewed-body />
  `,
})
export class ListingReviewedComponent {
  /**
   * While there is no listing, both header inputs are undefined, which they accept.
   */
  protected readonly page = inject(AppraisalPageState);
}
