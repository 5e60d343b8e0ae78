/*
 * Turns the facet counts of market searches into the choices that filters offer, and keeps them
 * together in one store state. Trims and colors come from a search made here, which asks for
 * counts and no listings. Options are derived from a reply that the caller hands over, and years
 * are worked out from a single year without a request. Each path sets its own fields of the state,
 * so a caller may run them in whatever order suits it. When the user's scope ends, the search
 * under way is dropped before the state is reset.
 */
import { Injectable, inject } from '@angular/core';
import { BaseStore } from '@app/core/base/base-store';
import type { Choice } from '@app/core/common/choices';
import { logError } from '@app/core/session/http/errors';
import type { QueryParams } from '@app/core/session/http/request';
import { UserScope } from '@app/core/state/user-scope';
import { TranslationService } from '@app/core/translation/translation.service';
import { fieldLabel } from '@app/core/utils/texts';
import { Subscription } from 'rxjs';
import { MarketCheckService } from '../store/market-check.service';
import type { Facet, MarketCheckSearchResponse } from '../store/market-listing';
import { LocalMarketOptionFacets } from './local-market-ids';

export interface LocalMarketChoice extends Choice<string, string> {
  /** Vehicles on the market. */
  count?: number;
}

export interface LocalMarketOptionChoice extends LocalMarketChoice {
  fieldName: string;
}

export interface LocalMarketFilterChoices {
  price: LocalMarketChoice[];
  mileage: LocalMarketChoice[];
  trim: LocalMarketChoice[];
  color: LocalMarketChoice[];
  options: LocalMarketOptionChoice[];
  years: LocalMarketChoice[];
  dom: LocalMarketChoice[];
  /** Trims and colors are on their way. */
  extraChoicesLoading: boolean;
}

export const LocalMarketFilterChoices = {
  create: (partial: Partial<LocalMarketFilterChoices> = {}): LocalMarketFilterChoices => ({
    price: [],
    mileage: [],
    trim: [],
    color: [],
    options: [],
    years: [],
    dom: [],
    extraChoicesLoading: false,
    ...partial,
  }),
};

/** What the filters of the local market offer: whatever is on offer there. */
@Injectable({ providedIn: 'root' })
export class LocalMarketFilterChoiceService extends BaseStore<LocalMarketFilterChoices> {
  private readonly market = inject(MarketCheckService);
  private readonly translation = inject(TranslationService);

  private running = Subscription.EMPTY;

  constructor() {
    super(LocalMarketFilterChoices.create());
    inject(UserScope).onEnd(() => {
      // Unsubscribing comes first, so that a late reply can't put the former user's choices into
      // the fresh state.
      this.running.unsubscribe();
      this.resetForNewUser();
    });
  }

  /** Asks without the present trims and colors: else the others could never be ticked. */
  fetchExtraChoices(query: QueryParams): void {
    const {
      range_facets: _ranges,
      trim: _trim,
      base_exterior_color: _color,
      ...constraints
    } = query;
    // A newer query replaces the one under way: otherwise a slow older reply could overwrite the
    // newer choices.
    this.running.unsubscribe();
    this.setState({ extraChoicesLoading: true });
    this.running = this.market
      .executeCarInventorySearch({ ...constraints, facets: 'trim,base_exterior_color', rows: 0 })
      .subscribe({
        // A facet absent from the reply empties its list instead of leaving the choices of the
        // previous query.
        next: ({ facets }) =>
          this.setState({
            color: (facets?.['base_exterior_color'] ?? []).map(choiceOf),
            trim: (facets?.['trim'] ?? []).map(choiceOf),
            extraChoicesLoading: false,
          }),
        error: (error: unknown) => {
          logError(error);
          // A failure clears the options too, so they stay empty until buildOptionsChoices runs
          // again.
          this.setState({ color: [], trim: [], options: [], extraChoicesLoading: false });
        },
      });
  }

  buildOptionsChoices({ facets }: Pick<MarketCheckSearchResponse, 'facets'>): void {
    // The item "AWD" of "drivetrain" gets the id "drivetrain|AWD". The field in front keeps equal
    // items of two fields apart, and the tags of the options filter are built by splitting it off
    // again.
    const options = LocalMarketOptionFacets.flatMap((fieldName) =>
      (facets?.[fieldName] ?? []).map(({ item, count }) => ({
        id: `${fieldName}|${item}`,
        label: `${this.translation.label(fieldLabel(fieldName))} ${item} (${count})`,
        count,
        fieldName,
      })),
    );
    // Sorted by the raw field name, not by the translated label, then by id.
    options.sort((a, b) => compare(a.fieldName, b.fieldName) || compare(a.id, b.id));
    this.setState({ options });
  }

  buildYearChoices(year: number | string | null | undefined): void {
    // Null, an empty text and anything that isn't a number come out as 0 or NaN, which gives no
    // choices. "2020" gives 2019 and 2021, without 2020 itself.
    const middle = Number(year);
    const years = middle ? [middle - 1, middle + 1].map(String) : [];
    this.setState({ years: years.map((id) => ({ id, label: id })) });
  }
}

const choiceOf = ({ item, count }: Facet): LocalMarketChoice => ({
  id: item,
  label: `${item} (${count})`,
  count,
});

/**
 * Compares by character code, so capitals come before small letters: "SUV" stands before "Sedan".
 */
const compare = (a: string, b: string): number => (a === b ? 0 : a < b ? -1 : 1);
