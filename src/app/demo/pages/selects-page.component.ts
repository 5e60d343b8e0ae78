/*
 * Holds the sample options and the current values for a demo page of select inputs. Most of the
 * selects have a signal of their own, typed by the kind of id it holds and with null for no
 * choice. The multiple choice goes through choose, which stores the ids and also writes them to a
 * log text, and idsOf reduces whole choices to their ids.
 */
import { Component, signal } from '@angular/core';
import type { ChoiceId } from '@app/core/common/choices';
import { compact, range } from '@app/core/utils/lists';
import { AutocompleteMultiselectWithChipsComponent } from '@app/ui/forms/inputs/autocomplete-multiselect-with-chips.component';
import type { Choice } from '@app/ui/forms/inputs/choice';
import { MultiSelectCheckboxesComponent } from '@app/ui/forms/inputs/multi-select-checkboxes.component';
import { MultiSelectInputComponent } from '@app/ui/forms/inputs/multi-select-input.component';
import { SelectInputComponent } from '@app/ui/forms/inputs/select-input.component';
import { ContactPositionSelectComponent } from '@app/ui/forms/inputs/selects/contact-position-select.component';
import { CountrySelectComponent } from '@app/ui/forms/inputs/selects/country-select.component';
import { LanguageSelectComponent } from '@app/ui/forms/inputs/selects/language-select.component';
import { StateProvinceSelectComponent } from '@app/ui/forms/inputs/selects/state-province-select.component';
import { TimezoneSelectComponent } from '@app/ui/forms/inputs/selects/timezone-select.component';
import { TitleStatusSelectInputComponent } from '@app/ui/forms/inputs/selects/title-status-select-input.component';
import { UserRoleSelectComponent } from '@app/ui/forms/inputs/selects/user-role-select.component';
import {
  YearRangeSelectComponent,
  YearRangeValue,
} from '@app/ui/forms/inputs/selects/year-range-select.component';
import { DemoCaseComponent } from '../demo-case.component';
import { DemoGroupComponent } from '../demo-group.component';

@Component({
  imports: [
    AutocompleteMultiselectWithChipsComponent,
    ContactPositionSelectComponent,
    CountrySelectComponent,
    DemoCaseComponent,
    DemoGroupComponent,
    LanguageSelectComponent,
    MultiSelectCheckboxesComponent,
    MultiSelectInputComponent,
    SelectInputComponent,
    StateProvinceSelectComponent,
    TimezoneSelectComponent,
    TitleStatusSelectInputComponent,
    UserRoleSelectComponent,
    YearRangeSelectComponent,
  ],
  templateUrl: './selects-page.component.html',
})
export default class SelectsPageComponent {
  /**
   * Its null id is a value that the body signal can hold, so choosing it can be stored like a real
   * body and needs no special marker.
   */
  protected readonly anyBody: Choice = { id: null, label: 'Any body' };
  /**
   * Coupe carries an extra data object, which shows that a choice can hold more than its id and
   * label.
   */
  protected readonly bodies: Choice<string>[] = [
    { id: 'sedan', label: 'Sedan' },
    { id: 'truck', label: 'Truck' },
    { id: 'van', label: 'Van' },
    { id: 'coupe', label: 'Coupe', data: { greyedOut: true } },
  ];
  protected readonly anyYear: Choice = { id: null, label: 'Any' };
  /**
   * The range counts upwards, so reversing it puts the latest year on top. The ids are made text,
   * as the bounds in the range signal below are.
   */
  protected readonly years: Choice[] = range(2015, 2026)
    .reverse()
    .map((year) => ({ id: String(year), label: String(year) }));
  protected readonly people: Choice[] = [
    { id: 'ann@dealer.example', label: 'Ann Marsh' },
    { id: 'zoe@dealer.example', label: 'Zoe Ortega' },
  ];
  protected readonly question = { data: { title: 'areYouSure', confirmLabel: 'send' } };

  /**
   * Starts at the id of Truck, so the select opens with a value already chosen.
   */
  protected readonly body = signal<string | null>('truck');
  protected readonly chosen = signal<string[]>(['sedan']);
  /**
   * Zero is an id here and not a missing value. Code that tests this for truthiness would take it
   * for unset, so compare with null instead.
   */
  protected readonly language = signal<number | null>(0);
  protected readonly timezone = signal<string | null>('America/New_York');
  /**
   * The type is written out because a signal made from a bare null would accept nothing but null
   * later.
   */
  protected readonly country = signal<number | null>(null);
  protected readonly state = signal<string | null>('OH');
  protected readonly title = signal<number | null>(null);
  protected readonly role = signal<number | null>(5);
  protected readonly position = signal<number | null>(null);
  /**
   * Shares its name with the imported range function; the two don't clash because the field is
   * reached through this. The bounds are text, and the null max leaves the upper end unset.
   */
  protected readonly range = signal<YearRangeValue>({ min: '2018', max: null });
  protected readonly log = signal('');

  /**
   * Replaces the whole selection and does not add to it. For 'van' and 'sedan', chosen becomes
   * those two ids in that order and log becomes 'van sedan'.
   */
  protected choose(ids: ChoiceId[]): void {
    // The chosen signal holds text, so ids of other types are converted first. String ignores the
    // index that map passes as a second argument.
    this.chosen.set(ids.map(String));
    this.log.set(ids.join(' '));
  }

  /**
   * A choice's id may be null, as that of anyBody is, so the ids go through compact before they
   * are handed on as a list of ChoiceId.
   */
  protected idsOf(choices: readonly Choice[]): ChoiceId[] {
    return compact(choices.map(({ id }) => id));
  }
}
