/*
 * Renders twelve different appraisal sections with one component, which picks its content by the
 * name of its own element. That name leads to an entry in SECTIONS, whose factory injects the
 * right store and returns a signal of a PanelSection, a plain description of title, total and
 * contents. The template draws this description without knowing the store behind it. To add a
 * section, its element name must go into both the selector and SECTIONS.
 */
import {
  Component,
  ElementRef,
  type ProviderToken,
  type Signal,
  computed,
  inject,
} from '@angular/core';
import type { BaseStore } from '@app/core/base/base-store';
import { isSingular } from '@app/core/common/count-text';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { TranslationService } from '@app/core/translation/translation.service';
import { dollarDisplay, numberDisplay } from '@app/core/utils/numbers';
import { MissingAmountComponent } from '@app/vehicle/frame/missing-amount.component';
import { DisclosuresStore } from '@app/vehicle/record/condition/disclosures.store';
import type { DisclosureKey } from '@app/vehicle/record/model/disclosure-keys';
import type { Photo } from '@app/vehicle/record/model/photo';
import type { ChecklistCategory } from '@app/vehicle/record/pricing/condition/checklist';
import { ColorsStateService } from '@app/vehicle/record/sections/colors-state.service';
import { KeysStateService } from '@app/vehicle/record/sections/keys-state.service';
import { OdometerStateService } from '@app/vehicle/record/sections/odometer-state.service';
import { OptionsStateService } from '@app/vehicle/record/sections/options-state.service';
import { OriginalOwnerStateService } from '@app/vehicle/record/sections/original-owner-state.service';
import { ServiceStatusStateService } from '@app/vehicle/record/sections/service-status-state.service';
import { VehicleHistoryStateService } from '@app/vehicle/record/sections/vehicle-history-state.service';
import { colorName } from '../color-name';
import { AppraisalPanelAdjustmentListPriceComponent } from './appraisal-panel-adjustment-list-price.component';
import {
  type Adjustments,
  AppraisalPanelAdjustmentListComponent,
} from './appraisal-panel-adjustment-list.component';
import { AppraisalPanelPhotosComponent } from './appraisal-panel-photos.component';
import { AppraisalPanelUnselectedItemsComponent } from './appraisal-panel-unselected-items.component';
import { AppraisalPanelComponent } from './appraisal-panel.component';
import { SummaryPanelBase } from './summary-panel.base';

/**
 * One line of a section that has no checklist. A row without a finding counts as set, so its
 * amount decides its colour.
 */
interface PanelRow {
  text: string;
  /**
   * Null leaves out the price element altogether, while 0 still shows one and gets the zero class.
   */
  amount: number | null;
  /** In the colour of other text, whatever the amount. */
  isPlain?: boolean;
  /** A finding that the vehicle may be free of. */
  finding?: { name: string; isFound: boolean };
}

/**
 * What a panel shows, free of any store. The template looks at items first: if they are present,
 * rows and unselected are ignored.
 */
interface PanelSection {
  title: string;
  total: number | null;
  subtitle?: string;
  icon?: string;
  /** Every item, chosen or not. */
  items?: {
    keys: readonly DisclosureKey[];
    adjustments: Adjustments | null;
    issues: Record<string, unknown>;
  };
  /** In place of items. */
  rows?: readonly PanelRow[];
  /**
   * Drawn below the rows, so it has no effect in a section with items.
   */
  unselected?: readonly string[];
  missing?: 'odometer' | 'claim';
  /**
   * Drawn inside the adjustment list, so it needs items to appear.
   */
  remark?: string;
  /**
   * Each inner list becomes a photo strip of its own, and empty ones are skipped.
   */
  photos?: readonly Photo[][];
}

interface Reader {
  texts: TranslationService;
  isCanada: boolean;
}

/** What the panel of each name says. */
const SECTIONS = {
  'appraisal-odometer-panel': of(OdometerStateService, (state, { texts, isCanada }) => {
    const { value, price, baseOdometer, is_miles } = state;
    const unit = is_miles ? 'miles' : 'kilometers';
    // Outside Canada the third part is false instead of the unit. The row below names the unit in
    // either case.
    const subtitle = ['baseOdometer', numberDisplay(baseOdometer), isCanada && unit];
    return {
      title: 'odometer',
      total: price,
      subtitle: texts.compactJoin(subtitle, ' '),
      rows: [{ text: texts.compactJoin([numberDisplay(value), unit], ' '), amount: price }],
      missing: 'odometer',
    };
  }),
  'appraisal-options-panel': of(OptionsStateService, (state, { texts }) => {
    const { allOptions, selectedOptionsLookup, price } = state;
    const none = { text: texts.translate('noValueImpactOptions'), amount: null };
    // The description serves as key and label alike. A chosen option "Sunroof" with amt 300 gives
    // an adjustment of 300 and an issue of 1 under "Sunroof"; unchosen, the issue is 0. If two
    // options share a description, the later one's entry replaces the earlier one's.
    const items = {
      keys: allOptions.map(({ desc }) => ({ key: desc, translationKey: desc })),
      adjustments: Object.fromEntries(
        allOptions.map(({ desc, amt }) => [desc, { adjustment: amt }]),
      ),
      issues: Object.fromEntries(
        allOptions.map(({ desc }) => [desc, selectedOptionsLookup[desc] ? 1 : 0]),
      ),
    };
    // With no options at all, items must be absent rather than empty, or the template would draw
    // an empty list in place of the explanatory row.
    return {
      title: 'options',
      total: price,
      ...(allOptions.length ? { items } : { rows: [none] }),
    };
  }),
  'appraisal-vehicle-history-panel': of(VehicleHistoryStateService, (state, reader) => {
    const { adjustments, values, totalPrice, vhrClaimDamage } = state;
    const { texts, isCanada } = reader;
    // Either false or the formatted amount. The test is against null, so a claim of 0 is still
    // formatted.
    const claim = isCanada && vhrClaimDamage !== null && dollarDisplay(vhrClaimDamage);
    // Any falsy answer, null included, reads as no frame damage, whereas the row below counts a
    // finding as found just at exactly 1.
    const frame = values.frameDamage ? 'frameDamage' : 'noFrameDamage';
    const row = (name: 'badVhr' | 'frameDamage', text: string): PanelRow => ({
      text,
      amount: adjustments[name],
      finding: { name, isFound: values[name] === 1 },
    });
    return {
      title: 'vehicleHistory',
      total: totalPrice,
      rows: [
        row('badVhr', texts.compactJoin(['badVhr', claim, claim && 'damage'], ' ')),
        row('frameDamage', texts.translate(frame)),
      ],
      unselected: values.badVhr ? [] : [texts.translate('badVhr')],
      missing: 'claim',
    };
  }),
  'appraisal-owner-panel': of(OriginalOwnerStateService, ({ value, price }, { texts }) => {
    // Here null would fall in with "2+", so the next line tests for it first and says unknown
    // instead.
    const owners = value ? ['1', 'oneOwner'] : ['2+', 'owners'];
    const text = texts.compactJoin(value === null ? ['unknown'] : owners, ' ');
    return { title: 'originalOwner', total: price, rows: [{ text, amount: price }] };
  }),
  'appraisal-colors-panel': of(ColorsStateService, (state, { texts }) => {
    const colors = { exterior: state.exteriorColor, interior: state.interiorColor };
    // A place without a colour yields an empty array, which flatMap drops, so the panel has zero
    // to two rows. An exterior colour alone gives one row.
    const rows = Object.entries(colors).flatMap(([place, color]) =>
      color
        ? [{ text: texts.compactJoin([place, colorName(color)], ' - '), amount: color.adj }]
        : [],
    );
    return { title: 'color', total: state.totalAdjustment, rows };
  }),
  'appraisal-keys-panel': of(KeysStateService, ({ value, price }, { texts }) => {
    const count = [String(value), isSingular(value) ? 'key' : 'keys'];
    // An unknown number must be caught here, because String(null) above would print the word
    // "null". A count of 0 is known and is shown.
    const text = texts.compactJoin(value === null ? ['na'] : count, ' ');
    return { title: 'keys', total: price, rows: [{ text, amount: price }] };
  }),
  'appraisal-service-status-panel': of(ServiceStatusStateService, (state, reader) => {
    const { price, allKeys, adjustments, values, oemPhotos, serviceRecordPhotos } = state;
    const label = reader.isCanada ? 'reasonAsIs' : 'reasonFlunkedShop';
    // The reason is shown just while the answer is 1; a reason still held in the state after the
    // answer changes stays out of sight.
    const isFlunked = values.flunkedShopDeduction === 1;
    return {
      title: 'serviceStatus',
      total: price,
      items: { keys: allKeys, adjustments, issues: values },
      remark: isFlunked ? reader.texts.label(label, values.reasonFlunkedShop) : undefined,
      photos: [oemPhotos, serviceRecordPhotos],
    };
  }),
  'appraisal-damage-estimate-panel': of(DisclosuresStore, ({ grade: state }, { texts }) => {
    const text = texts.compactJoin([numberDisplay(state.grade), 'outOf5'], ' ');
    const total = state.gradeAdjustment;
    // The grade's text stays plain even if its adjustment is negative. The same amount stands in
    // the row and as the section's total.
    return { title: 'damageEstimate', total, rows: [{ text, amount: total, isPlain: true }] };
  }),
  'appraisal-lights-panel': checklist('lights', 'warningLights', 'mechanical'),
  'appraisal-mechanical-panel': checklist('mechanical', 'mechanical', 'mechanical'),
  'appraisal-aftermarket-panel': checklist(
    'aftermarket',
    'aftermarketModifications',
    'aftermarket',
  ),
  'appraisal-disclosures-panel': checklist('other', 'disclosures', 'other'),
};

/** One section of the open appraisal with its items and their amounts, by the element's name. */
@Component({
  selector:
    'appraisal-odometer-panel, appraisal-options-panel, appraisal-vehicle-history-panel, ' +
    'appraisal-owner-panel, appraisal-colors-panel, appraisal-keys-panel, ' +
    'appraisal-service-status-panel, appraisal-damage-estimate-panel, appraisal-lights-panel, ' +
    'appraisal-mechanical-panel, appraisal-aftermarket-panel, appraisal-disclosures-panel',
  imports: [
    AppraisalPanelAdjustmentListComponent,
    AppraisalPanelAdjustmentListPriceComponent,
    AppraisalPanelComponent,
    AppraisalPanelPhotosComponent,
    AppraisalPanelUnselectedItemsComponent,
    MissingAmountComponent,
    TranslatePipe,
  ],
  template: `
    <appraisal-panel
      [icon]="section().icon"
      [title]="section().title | translate"
      [subtitle]="section().subtitle"
      [price]="section().total"
    >
      @if (section().items; as items) {
        <appraisal-panel-adjustment-list
          [keys]="items.keys"
          [adjustments]="items.adjustments"
          [issues]="items.issues"
        >
          <div class="flunked-shop">{{ section().remark }}</div>
        </appraisal-panel-adjustment-list>
      } @else {
        <ul>
          @for (row of section().rows; track $index) {
            <li [class]="classesOf(row)">
              <span class="line-item">{{ row.text }}</span>
              @if (row.amount !== null) {
                <appraisal-panel-adjustment-list-price
                  [amount]="row.amount"
                  [issueSelected]="row.finding?.isFound ?? true"
                />
              }
            </li>
          }
        </ul>
        <appraisal-panel-unselected-items [items]="section().unselected" />
      }
      @if (section().missing; as amount) {
        <missing-amount [of]="amount" />
      }
      @for (photos of section().photos; track $index) {
        @if (photos.length) {
          <appraisal-panel-photos [photos]="photos" />
        }
      }
    </appraisal-panel>
  `,
})
export class SectionPanelComponent extends SummaryPanelBase {
  /**
   * For an HTML element localName is in lower case, as the keys of SECTIONS are. This field must
   * stay above section, which reads it during initialisation.
   */
  private readonly name = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement.localName;
  /**
   * The cast silences the compiler, so an element name that has no entry would fail here at run
   * time. The call needs the injection context that a field initialiser provides.
   */
  protected readonly section = SECTIONS[this.name as keyof typeof SECTIONS]();

  /**
   * A row of -200 without a finding gets negative. A finding that is not found gets not-selected
   * plus its own name, whatever its amount.
   */
  protected classesOf({ amount, isPlain, finding }: PanelRow): Record<string, boolean> {
    if (isPlain) return {};
    const isSet = finding?.isFound ?? true;
    const classes = isSet ? this.getListItemValueClass(amount) : { 'not-selected': true };
    return finding ? { ...classes, [finding.name]: true } : classes;
  }
}

/**
 * Ties a store to the function that describes its state. SECTIONS calls this while the module
 * loads, above this line, which works because function declarations are hoisted; a const arrow
 * function would not be ready yet.
 */
function of<State extends object>(
  store: ProviderToken<BaseStore<State>>,
  describe: (state: State, reader: Reader) => PanelSection,
): () => Signal<PanelSection> {
  // Injection waits until a panel is constructed, as no injector is available while SECTIONS is
  // being built.
  return () => {
    const reader = {
      texts: inject(TranslationService),
      isCanada: inject(VexaService).isCanadaUser,
    };
    const state = inject(store).selectSignal((held) => held);
    // Describes the section anew when the state changes. The describe functions must therefore
    // stay free of side effects.
    return computed(() => describe(state(), reader));
  };
}

/**
 * Describes one category of the disclosures. For example, lights reads state.lights but takes the
 * title warningLights and shares mechanical.svg with the mechanical panel.
 */
function checklist(category: ChecklistCategory, title: string, icon: string) {
  return of(DisclosuresStore, (state) => {
    const { keys, adjustments, disclosures, price } = state[category];
    // Strips each disclosure down to its bare value, since issues maps a key straight to its
    // answer.
    const answers = Object.entries(disclosures).map(([key, { value }]) => [key, value] as const);
    return {
      title,
      total: price,
      icon: `assets/images/condition-items/${icon}.svg`,
      items: { keys, adjustments, issues: Object.fromEntries(answers) },
      photos: category === 'aftermarket' ? [state.aftermarket.photos] : [],
    };
  });
}
