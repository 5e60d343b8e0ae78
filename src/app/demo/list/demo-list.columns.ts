/*
 * Defines the columns of the demo list and the sets of them shown at first or offered for
 * choosing. One array holds the definitions, built by two small helpers on top of createColDef,
 * and the two overridden methods cut their sets out of it by position. The order of that array
 * therefore decides more than the order on screen: inserting, moving or removing an entry shifts
 * the sets as well.
 */
import { Injectable } from '@angular/core';
import { dollarDisplay, numberDisplay } from '@app/core/utils/numbers';
import { joinNonEmpty, phoneDisplay } from '@app/core/utils/texts';
import { BaseColumnFactory } from '@app/ui/grid/list/base-column-factory';
import {
  ColumnDefinition,
  ColumnProps,
  GridCellClass,
  GridColumnIds,
} from '@app/ui/grid/model/config';

/** As many columns as the longest list of the application has. */
@Injectable({ providedIn: 'root' })
export class DemoListColumns extends BaseColumnFactory {
  /**
   * The selection checkbox and mobile_row must stay the first two entries, because
   * standardColumnSelectors drops them by position. The initializer may call text and figure since
   * methods sit on the prototype before any field is set.
   */
  readonly all: ColumnDefinition[] = [
    this.createColDef({
      id: GridColumnIds.SELECTION_CHECKBOX,
      dataType: 'checkbox',
      width: '40px',
    }),
    this.createColDef({
      id: 'mobile_row',
      dataType: 'component',
      componentName: 'DemoMobileRowComponent',
      dragEnabled: false,
      bodyTdClass: GridCellClass.zeroPadding,
    }),
    this.createColDef({
      id: 'photo',
      label: 'demo.label',
      headerLabelHidden: true,
      dataType: 'image',
      isSortable: false,
      valuePath: 'image',
      width: '65px',
      refreshEnabled: true,
    }),
    this.text('year', 'vehicle.year', '56px'),
    this.text('make', 'vehicle.make', '100px'),
    this.text('model', 'vehicle.model', '120px'),
    this.text('style', 'vehicle.style', null, { minWidth: '140px', valueTooltipEnabled: true }),
    this.figure('mileage', 'mileage', numberDisplay),
    this.figure('trade', 'trade', dollarDisplay),
    this.figure('market', 'market', dollarDisplay),
    this.figure('target_retail', 'target_retail', dollarDisplay),
    this.figure('userOfferPrice', 'userOfferPrice', dollarDisplay),
    this.text('vin', 'vin', '150px'),
    this.text('age', 'age', '60px'),
    this.text('updated', 'updated', '130px'),
    this.text('appraisalDate', 'appraisalDate', '130px'),
    this.text('customer', 'consumer.lastName', '130px', {
      // Shows the full name although the column's path points at the last name. The record must
      // carry a consumer object, or the destructured property access throws.
      getValue: ({ consumer }) => joinNonEmpty([consumer.firstName, consumer.lastName], ' '),
    }),
    this.text('phone', 'consumer.phone', '110px', {
      getValue: ({ consumer }) => phoneDisplay(consumer.phone),
    }),
    this.text('email', 'consumer.email', '170px'),
    ...[
      'salesPerson.name',
      'salesPerson.contactEmail',
      'salesPerson.contactPhone',
      'salesPerson.role',
      'dealership.name',
      'dealership.city',
      'dealership.state',
      'location.city',
      'location.state',
      'partnerType',
      'source',
      'attribution_source',
      'appraisal_origin',
      'pricingType',
      'service_date',
      'service_order_number',
      'service_reason',
      'carfax_icon',
      'autocheck_status',
      'kestrin_status',
      'logistic_status',
      'type',
      'status',
      'id',
    ].map((path) => this.text(path, path, '110px')),
  ];

  /**
   * Fills in what the plain columns share. The others are spread last, so they win over these
   * defaults, as when figure replaces the data type. A null width leaves the size to them, as the
   * style column does with its minWidth.
   */
  private text(id: string, valuePath: string, width: string | null, others?: Partial<ColumnProps>) {
    // Plain words: a field's name would pass for the key of a text.
    const label = id.replace(/([A-Z])|[._]/g, ' $1').toLowerCase();
    return this.createColDef({ id, label, valuePath, isSortable: true, width, ...others });
  }

  /**
   * Builds on text, adding a display function and a descending first sort. The value is looked up
   * as a direct property of the record, so a dotted path such as vehicle.year would not be
   * followed here.
   */
  private figure(id: string, valuePath: string, display: (value: number) => string | null) {
    return this.text(id, valuePath, '84px', {
      dataType: 'number',
      defaultSortDirection: 'desc',
      getValue: (record) => display(record[valuePath]),
    });
  }

  override defaultColumnsByScreenSize() {
    // Without mobile_row 42 ids remain. The first 17 run from the checkbox to phone, and the first
    // 10 end at target_retail.
    const wide = this.all.map(({ id }) => id).filter((id) => id !== 'mobile_row');
    return {
      desktop: wide.slice(0, 17),
      tablet: wide.slice(0, 10),
      mobile: [GridColumnIds.SELECTION_CHECKBOX, 'mobile_row'],
    };
  }

  override standardColumnSelectors(): string[][] {
    // The 41 ids left after the first two entries fall into groups of 14, 14 and 13: photo to
    // appraisalDate, customer to source, and attribution_source to id.
    const ids = this.all.slice(2).map(({ id }) => id);
    return [ids.slice(0, 14), ids.slice(14, 28), ids.slice(28)];
  }
}
