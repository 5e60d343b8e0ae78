/*
 * Holds the selection logic that the damage editors built on it share. A click on the drawing sets
 * `selectedPanel`, from which the offered faults follow, and a chosen fault either becomes a
 * record or opens its subfaults. Records live in the appraisal store: they are added through
 * `DefectListService` and come back through `damages`, which decides what counts as selected.
 * Subclasses supply the defect type and the functions that list and price the damages.
 */
import {
  Directive,
  ElementRef,
  afterRenderEffect,
  computed,
  effect,
  inject,
  linkedSignal,
  signal,
  viewChild,
} from '@angular/core';
import { isFrench } from '@app/core/utils/page-language';
import { joinNonEmpty } from '@app/core/utils/texts';
import { SelectionGroupComponent } from '@app/ui/choices/selection-group.component';
import type { Appraisal, DefectRecord } from '@app/vehicle/record/model/appraisal';
import { DefectType } from '@app/vehicle/record/model/codes';
import type { DamageFault, VehicleValuation } from '@app/vehicle/record/model/vehicle';
import {
  getBodyDamageData,
  getInteriorDamageData,
} from '@app/vehicle/record/model/vehicle-readers';
import type { DamageGraphicBase } from '../graphics/damage-graphic.base';
import { ConditionCategoryBase } from '../parts/condition-category.base';
import {
  DamageType,
  type PanelSelection,
  faultsOf,
  generateDefect,
  hasFault,
  hasSubfault,
} from './damage';
import { DefectListService } from './defect-list.service';

const CATEGORIES = { Body: 'body', Glass: 'glass', Int: 'interior' } as const;

/** Records damages: point at an area, choose a fault of the vehicle's table, and a subfault if any. */
@Directive({ host: { class: 'condition-damage-disclosures' } })
export abstract class DamageSelectionBase extends ConditionCategoryBase {
  protected readonly defectList = inject(DefectListService);

  protected abstract readonly defect_type: DefectType;
  protected abstract readonly damage_type: DamageType;
  /** Under which the photos of its damages are stored. */
  protected abstract readonly imageType: string;

  /**
   * Both functions must cope with `null`, which is what they get while no appraisal or vehicle is
   * open.
   */
  protected abstract readonly getDamagesFn: (appraisal: Appraisal | null) => DefectRecord[];
  protected abstract readonly calculateDamagesFn: (
    appraisal: Appraisal | null,
    vehicle: VehicleValuation | null,
  ) => number;
  /**
   * Subclass fields are set only after those of this class, so the abstract ones may be read
   * inside a computed or a handler, but not directly in an initializer or the constructor.
   */
  protected readonly category = computed(() => CATEGORIES[this.damage_type]);
  protected readonly vehicle = this.appraisalStore.selectSignal(({ vehicle }) => vehicle);
  protected readonly damages = this.appraisalStore.selectSignal(({ appraisal }) =>
    this.getDamagesFn(appraisal),
  );
  /**
   * Priced from `getCompleteAppraisal()`, not from the `appraisal` in the state that `damages`
   * uses.
   */
  protected readonly adjustment = this.appraisalStore.selectSignal(({ vehicle }) =>
    this.calculateDamagesFn(this.appraisalStore.getCompleteAppraisal(), vehicle),
  );

  protected readonly selectedPanel = signal<PanelSelection | null>(null);
  /**
   * Location `Front Door` and side `left` give `Front Door - left`, or `Front Door left` on a
   * French page.
   */
  protected readonly selectedPanelString = computed(() => {
    const { location, side } = this.selectedPanel() ?? {};
    if (isFrench()) return joinNonEmpty([location, side], ' ');
    return joinNonEmpty([location, side], ' - ');
  });
  /** Stays true once an area was chosen. */
  protected readonly allowSelectDamages = signal(false);

  private readonly adjustmentsData = computed(() =>
    this.defect_type === DefectType.Int
      ? getInteriorDamageData(this.vehicle() ?? null)
      : getBodyDamageData(this.vehicle() ?? null),
  );
  protected readonly damageTypes = computed(() =>
    faultsOf(this.adjustmentsData(), this.selectedPanel()?.objectKey),
  );
  /** The fault whose subfaults are offered. */
  protected readonly selectedDamageType = linkedSignal<PanelSelection | null, DamageFault | null>({
    source: this.selectedPanel,
    // Another area closes the subfaults, since an open fault belongs to the area it was chosen on.
    computation: () => null,
  });
  protected readonly damageSubtypes = computed(() => this.selectedDamageType()?.desc ?? []);

  private readonly damageGraphic = viewChild<DamageGraphicBase>('damageGraphic');
  private readonly damageTypeSelectionGroup = viewChild('typeGroup', {
    read: SelectionGroupComponent,
  });

  private readonly choice = viewChild<ElementRef<HTMLElement>>('choice');

  constructor() {
    super();
    // On phones the drawing fills the screen, and the choice would open out of sight.
    afterRenderEffect(() => {
      if (!this.selectedPanel()) return;
      // Read only to be tracked: the effect then runs again, and scrolls, when subfaults open
      // below the faults.
      this.damageSubtypes();
      // The method itself is called optionally because some DOMs, such as jsdom, lack it.
      this.choice()?.nativeElement.scrollIntoView?.({ block: 'nearest', behavior: 'smooth' });
    });
    // Marks the damaged areas and the one just chosen, which has no record yet and is therefore
    // wrapped in the shape of one. Until the drawing exists the call is skipped, and its arrival
    // runs the effect again.
    effect(() => {
      const chosen = this.selectedPanel();
      this.damageGraphic()?.setSelectedParts([
        ...this.damages(),
        ...(chosen ? [{ defect: { svgElemId: chosen.id } }] : []),
      ]);
    });
  }

  panelSelected(panel: PanelSelection): void {
    // A second click on the same area must change nothing: a new object in the signal would reset
    // `selectedDamageType` and close the subfaults.
    if (panel.id === this.selectedPanel()?.id) return;
    this.selectedPanel.set(panel);
    this.allowSelectDamages.set(true);
  }

  /**
   * A fault with subfaults only opens them and is recorded once one of those is chosen. A plain
   * fault is recorded at once, unless the area already has it. A name that is not on offer is
   * ignored.
   */
  damageTypeSelected(name: unknown): void {
    const panel = this.selectedPanel();
    const fault = this.damageTypes().find((known) => known.fault === name);
    if (!panel || !fault) return;
    this.unmarkOtherTypes(fault.fault);
    // Choosing a plain fault also closes the subfaults of the one chosen before.
    this.selectedDamageType.set(fault.desc?.length ? fault : null);
    if (fault.desc?.length || this.isDamageTypeSelected(fault.fault)) return;
    this.addDefect(generateDefect(this.defect_type, panel, fault));
  }

  damageSubtypeSelected(name: unknown): void {
    const panel = this.selectedPanel();
    const fault = this.selectedDamageType();
    const subfault = fault?.desc?.find((known) => known.fault === name);
    if (!panel || !fault || !subfault || this.isDamageSubtypeSelected(subfault.fault)) return;
    this.addDefect(generateDefect(this.defect_type, panel, fault, subfault));
  }

  isDamageTypeSelected(fault: string): boolean {
    const panel = this.selectedPanel();
    return !!panel && hasFault(this.damages(), panel, fault);
  }

  /**
   * The open fault is part of the test, so a `small` recorded under another fault does not count.
   */
  isDamageSubtypeSelected(subfault: string): boolean {
    const panel = this.selectedPanel();
    const fault = this.selectedDamageType()?.fault;
    return !!panel && !!fault && hasSubfault(this.damages(), panel, fault, subfault);
  }

  addDefect(defect: DefectRecord): void {
    this.defectList.add(defect);
  }

  /** The subfaults close with the last of them. */
  damageListChanged(): void {
    // With `dent - small` and `dent - large` recorded, removing one keeps the subfaults open and
    // removing the other closes them. A fault opened without any record closes here too.
    const offered = this.selectedDamageType();
    if (offered && !this.isDamageTypeSelected(offered.fault)) this.selectedDamageType.set(null);
  }

  /** A chip stays marked after its click; without a record it must not outlast the next one. */
  private unmarkOtherTypes(clicked: string): void {
    for (const item of this.damageTypeSelectionGroup()?.selectionGroupItems() ?? []) {
      const fault = String(item.value());
      if (fault !== clicked) item.selected.set(this.isDamageTypeSelected(fault));
    }
  }
}
