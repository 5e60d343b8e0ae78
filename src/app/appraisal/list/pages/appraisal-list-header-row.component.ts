/*
 * Draws the head of a list from the grid's state and the data service's title, with a button for a
 * new appraisal and a slot that passes the parent's quick filters on to the grid's own header. On
 * narrow screens the label of the active period is added as a description.
 */
import { Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { WindowService } from '@app/core/state/window.service';
import { GridHeaderRowComponent } from '@app/ui/grid/view/controls/grid-header-row.component';
import { CreateAppraisalButtonComponent } from '@app/vehicle/frame/create-appraisal-button.component';
import { AppraisalListType } from '@app/vehicle/rows/list-types';
import { AppraisalListFilter } from '../model/filters';
import { AppraisalListDataService } from '../store/appraisal-list-data.service';
import { AppraisalListGridService } from '../store/appraisal-list-grid.service';

/** The name of the list, beside which its quick filters stand. */
@Component({
  selector: 'appraisal-list-header-row',
  imports: [CreateAppraisalButtonComponent, GridHeaderRowComponent],
  template: `
    <grid-header-row [grid]="grid" [title]="title()" [description]="period()">
      <create-appraisal-button
        leftMobileContent
        [isServiceDrive]="title() === AppraisalListType.SERVICE_DRIVE.label"
      />
      <ng-content select="[quickAccessFiltersContent]" ngProjectAs="[quickAccessFiltersContent]" />
    </grid-header-row>
  `,
  styles: `
    :host {
      display: block;
    }
  `,
})
export class AppraisalListHeaderRowComponent {
  /**
   * A template reaches only the members of its class, so the constant is exposed here for the
   * comparison with the title.
   */
  protected readonly AppraisalListType = AppraisalListType;
  protected readonly grid = inject(AppraisalListGridService);
  /**
   * The template compares this with the label of the service drive list to set up the button, so
   * it has to stay the untranslated label. While a term is searched the title is a different one,
   * and the comparison fails.
   */
  protected readonly title = toSignal(inject(AppraisalListDataService).title$);

  private readonly isNarrow = inject(WindowService).isMobileLandscapeDown;
  /** Where the tags of the filters have no room, the list still says how far back it goes. */
  protected readonly period = computed(() => {
    // Taken from the grid's own tags, so the text is the same as on wide screens. Without an
    // active period there is no tag and the description stays empty.
    const period = this.grid
      .view()
      .activeFilterTags.find(({ id }) => id === AppraisalListFilter.AGE);
    return this.isNarrow() ? period?.label : null;
  });
}
