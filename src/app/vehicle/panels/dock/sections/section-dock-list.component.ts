/*
 * Maps the name of a dock element to a breakdown of one appraisal section: a title, a total and
 * optional lines. The component looks up its own tag name in a table of factories and calls the
 * one it finds, which injects a state store and returns a signal. The template then draws that
 * signal as a list with one item per line. Totals come straight from the state and are not summed
 * from the lines, so the two need not agree. The helpers at the bottom are function declarations,
 * which are hoisted, so the table can call them while it is being built.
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
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { DisclosuresStore } from '@app/vehicle/record/condition/disclosures.store';
import type { DefectRecord, VehicleColor } from '@app/vehicle/record/model/appraisal';
import { type ServiceStatusKey, TireLocation } from '@app/vehicle/record/model/codes';
import type { ChecklistState } from '@app/vehicle/record/pricing/condition/checklist';
import type { DisclosuresState } from '@app/vehicle/record/pricing/condition/disclosures-state';
import { ColorsStateService } from '@app/vehicle/record/sections/colors-state.service';
import { KeysStateService } from '@app/vehicle/record/sections/keys-state.service';
import { OdometerStateService } from '@app/vehicle/record/sections/odometer-state.service';
import { OptionsStateService } from '@app/vehicle/record/sections/options-state.service';
import { OriginalOwnerStateService } from '@app/vehicle/record/sections/original-owner-state.service';
import { ServiceStatusStateService } from '@app/vehicle/record/sections/service-status-state.service';
import { TradeDeskStateService } from '@app/vehicle/record/sections/trade-desk-state.service';
import { VehicleHistoryStateService } from '@app/vehicle/record/sections/vehicle-history-state.service';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { colorName } from '../../color-name';
import { DockListItemComponent } from '../dock-list-item.component';
import { DockListComponent } from '../dock-list.component';

interface DockLine {
  /**
   * Goes through the translate pipe in the template, so it holds a translation key or plain text
   * such as a damage location.
   */
  title?: string;
  value?: string | null;
  amount: number | null;
}

interface DockSection {
  title: string;
  total: number | null;
  /**
   * Left out or empty means the same to the template: the section shows its total and cannot be
   * opened.
   */
  lines?: readonly DockLine[];
}

/** What the list of each name says. */
const SECTIONS = {
  'odometer-dock-list': of(OdometerStateService, (odometer) => {
    const { price, commaSeparatedLowercaseUnitsDisplay: value } = odometer;
    return { title: 'odometer', total: price, lines: [{ value, amount: price }] };
  }),
  'options-dock-list': of(OptionsStateService, ({ price, selectedOptions }) => {
    const lines = selectedOptions.map(({ desc, amt }) => ({ value: desc, amount: amt }));
    return { title: 'options', total: price, lines };
  }),
  'color-dock-list': of(ColorsStateService, (colors) => {
    const lines = [
      ...colorLine('exteriorColor', colors.exteriorColor),
      ...colorLine('interiorColor', colors.interiorColor),
    ];
    return { title: 'color', total: colors.totalAdjustment, lines };
  }),
  'keys-dock-list': of(KeysStateService, ({ price, value }) => {
    // The test is against null and not for truthiness, because 0 keys is a real answer: a value of
    // 0 gives a line reading "0" with its price, while null gives no line.
    const lines = value === null ? [] : [{ value: String(value), amount: price }];
    return { title: 'keys', total: price, lines };
  }),
  'frame-damage-dock-list': of(VehicleHistoryStateService, ({ adjustments, values }) => ({
    title: 'frameDamage',
    total: values.frameDamage ? adjustments.frameDamage : 0,
  })),
  'original-owner-dock-list': of(OriginalOwnerStateService, ({ price, value }) => {
    // Null means no answer and gives no line. 1 reads "yes" and 0 reads "no", so 0 must not be
    // treated as missing.
    const lines = value === null ? [] : [{ value: value ? 'yes' : 'no', amount: price }];
    return { title: 'originalOwner', total: price, lines };
  }),
  'service-status-dock-list': of(ServiceStatusStateService, (status) => ({
    title: 'serviceStatus',
    total: status.price,
    lines: status.selectedKeys.map(({ key, translationKey }) => ({
      value: translationKey,
      amount: status.adjustments?.[key as ServiceStatusKey]?.adjustment ?? null,
    })),
  })),
  'trade-desk-dock-list': of(TradeDeskStateService, ({ price }) => ({
    title: 'inventoryConsultantAdjustments',
    total: price,
  })),

  'condition-estimate-dock-list': ofCondition('grade', ({ gradeAdjustment }) => ({
    title: 'damageEstimate',
    total: gradeAdjustment,
  })),
  'body-damage-dock-list': (): Signal<DockSection> => {
    // This entry joins two stores, so it cannot use the one-store helpers. Both are injected here,
    // up front, because the computed callback runs later, when inject would no longer be allowed.
    const store = inject(AppraisalStore);
    const body = inject(DisclosuresStore).selectSignal((state) => state.body);
    const panels = store.selectSignal(() => {
      // Either list may be absent and then counts as empty. Damaged panels come before repaired
      // ones.
      const { damagePanels, repairedPanels } = store.getCompleteAppraisal();
      return [...(damagePanels ?? []), ...(repairedPanels ?? [])];
    });
    // The amounts of panels are costs.
    const panelLines = () =>
      panels().map(({ desc, amount }) => ({ title: desc, amount: 0 - Number(amount) }));
    return computed(() => {
      // Both this read and the one inside panelLines happen within the computed, so a change in
      // the disclosures or in the panels rebuilds the lines.
      const { price, damages } = body();
      return { title: 'body', total: price, lines: [...damageLines(damages), ...panelLines()] };
    });
  },
  'glass-damage-dock-list': ofCondition('glass', ({ price, damages }) => ({
    title: 'glass',
    total: price,
    lines: damageLines(damages),
  })),
  'interior-damage-dock-list': ofCondition('interior', ({ price, damages }) => ({
    title: 'interior',
    total: price,
    lines: damageLines(damages),
  })),
  'tires-dock-list': ofCondition('tires', (tires) => {
    // Walks the tire locations in their declared order, so the lines keep that order whatever the
    // order of the adjustments. A location without a matching adjustment adds nothing, since
    // flatMap drops the empty array.
    const treads = Object.values(TireLocation).flatMap((location) => {
      // Strict equality: a number and its text form do not match. With several matches, find takes
      // the first.
      const isTread = ({ value }: { value: unknown }) => value === tires.tiresValues[location];
      const tread = tires.tireSizeAdjustments.find(isTread);
      return tread
        ? [{ title: `tire.${location}`, value: tread.size, amount: tread.adjustment }]
        : [];
    });
    const lines = [...treads, ...damageLines(tires.wheelDefects)];
    return { title: 'tiresAndWheels', total: tires.totalPrice, lines };
  }),
  'lights-dock-list': ofCondition('lights', checklist('warningLights')),
  'mechanical-dock-list': ofCondition('mechanical', checklist('mechanical')),
  'aftermarket-dock-list': ofCondition('aftermarket', checklist('aftermarket')),
  'disclosures-dock-list': ofCondition('other', checklist('disclosures')),
};

/** The breakdown of one section of the open appraisal, by the element's name. It opens where it has lines. */
@Component({
  selector:
    'odometer-dock-list, options-dock-list, color-dock-list, keys-dock-list, ' +
    'frame-damage-dock-list, original-owner-dock-list, service-status-dock-list, ' +
    'trade-desk-dock-list, condition-estimate-dock-list, body-damage-dock-list, ' +
    'glass-damage-dock-list, interior-damage-dock-list, tires-dock-list, lights-dock-list, ' +
    'mechanical-dock-list, aftermarket-dock-list, disclosures-dock-list',
  imports: [DockListComponent, DockListItemComponent, TranslatePipe],
  template: `
    <dock-list
      [title]="section().title | translate"
      [adjustment]="section().total"
      [expandable]="!!section().lines?.length"
    >
      @for (line of section().lines; track $index) {
        <dock-list-item
          [title]="line.title | translate"
          [value]="line.value | translate"
          [adjustment]="line.amount"
        />
      }
    </dock-list>
  `,
})
export class SectionDockListComponent {
  /**
   * For an HTML element localName is in lower case, as the keys of the table are. This field must
   * stay above section, which reads it while the instance is being built.
   */
  private readonly name = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement.localName;
  /**
   * The cast hides a mismatch from the type checker: a name that is in the selector but not in the
   * table would make this call throw on creation. The factory has to run in a field initializer or
   * constructor, because it injects.
   */
  protected readonly section = SECTIONS[this.name as keyof typeof SECTIONS]();
}

/**
 * Pairs a store with a function that describes its state, and returns a factory instead of a
 * signal. The table is built when the module loads, where inject would throw; the delayed call
 * runs inside the component's injection context.
 */
function of<State extends object>(
  store: ProviderToken<BaseStore<State>>,
  describe: (state: State) => DockSection,
): () => Signal<DockSection> {
  return () => inject(store).selectSignal(describe);
}

/**
 * Narrows the disclosures state to one category before describing it, so a describer sees just its
 * own part, such as glass or tires.
 */
function ofCondition<Category extends keyof DisclosuresState>(
  category: Category,
  describe: (state: DisclosuresState[Category]) => DockSection,
): () => Signal<DockSection> {
  return of(DisclosuresStore, (state) => describe(state[category]));
}

/**
 * Returns a describer for categories that share the checklist shape. A selected key without an
 * adjustment gets the amount 0, unlike the service status entry, which passes null on.
 */
function checklist(title: string) {
  return ({ price, selectedKeys, adjustments }: ChecklistState): DockSection => ({
    title,
    total: price,
    lines: selectedKeys.map(({ key, translationKey }) => ({
      value: translationKey,
      amount: adjustments?.[key]?.adjustment ?? 0,
    })),
  });
}

/**
 * The location is trimmed and must therefore be a string; the amount is passed on with its sign
 * unchanged.
 */
function damageLines(damages: readonly DefectRecord[]): DockLine[] {
  return damages.map(({ location, issue, amt }) => ({
    title: location.trim(),
    value: issue,
    amount: amt,
  }));
}

/**
 * Returns an array so that the caller can spread it: one line for a colour, none for null.
 */
function colorLine(title: string, color: VehicleColor | null): DockLine[] {
  return color ? [{ title, value: colorName(color) ?? undefined, amount: color.adj }] : [];
}
