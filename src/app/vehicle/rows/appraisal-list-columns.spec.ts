/*
 * Checks the column factory against the test user of the appraisal test bed. The tests compare the
 * ids that `all` yields with the enum, the default sets and the chooser, so a column added in one
 * place but not the others fails here. They also pin down what happens when another list passes
 * its own path, and that the history paths follow the current user.
 */
import { TestBed } from '@angular/core/testing';
import { Country } from '@app/core/common/country';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { ColumnDefinition } from '@app/ui/grid/model/config';
import { setUpAppraisal, user } from '@app/vehicle/record/testing/appraisal-test-bed';
import { AppraisalListColumns } from './appraisal-list-columns';
import { columnChoices } from './column-sets';
import { AppraisalListColumn } from './columns';

describe('AppraisalListColumns', () => {
  let columns: AppraisalListColumns;

  beforeEach(() => {
    setUpAppraisal();
    columns = TestBed.inject(AppraisalListColumns);
  });

  it('has a definition for every column, and shows only those', () => {
    // Neither argument affects the ids, so any photo width will do.
    const ids = columns.all(false, '51px').map(({ id }) => id);
    expect(new Set(ids)).toEqual(new Set(Object.values(AppraisalListColumn)));
    for (const list of ['all', 'prospects', 'active', 'offers', 'archived', 'serviceDrive']) {
      const { desktop, tablet, mobile } = columns.defaultColumnsByScreenSize(list);
      expect(ids).toEqual(expect.arrayContaining([...desktop, ...tablet, ...mobile]));
    }
    expect(ids).toEqual(expect.arrayContaining(columnChoices.flat()));
  });

  it('reads the values of another list where that list says', () => {
    const seller = columns.salesRepPhone({ id: 'seller', valuePath: 'seller.phone' });
    expect(ColumnDefinition._value(seller, { seller: { phone: '5551234' } })).toBe('5551234');
    expect(seller.isSortable).toBe(false);
    // With a sort key of its own the redirected column stays sortable; the phone above brought
    // none and lost it.
    const sorted = columns.year({ valuePath: 'listing.year', apiSortKey: 'year' });
    expect([sorted.isSortable, sorted.apiSortKey]).toEqual([true, 'year']);
  });

  it('finds the history report of Canadian dealers by its address', () => {
    const iconPath = () => columns.history().componentPropsFromPropertyPaths['carfaxIcon'];
    expect(iconPath()).toBe('carfax_icon');
    const dealer = { ...user.profile.dealer, country: Country.CANADA };
    const profile = { ...user.profile, dealer } as typeof user.profile;
    // The user changes after `columns` was created, so a path cached at construction would fail
    // the last check.
    TestBed.inject(VexaService).setUser({ ...user, profile });
    expect(iconPath()).toBe('carproofUrl');
  });
});
