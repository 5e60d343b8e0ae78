/*
 * Records body, glass or interior damages, with `category` choosing the defect type, the photo
 * type and the list of damages. A click on an area sets `selectedPanel`; the vehicle's table then
 * gives the faults, and a chosen fault is recorded or opens its subfaults. The store owns the
 * records, so chips and lists follow `damages` rather than a local copy. A change of trim can take
 * the chosen area away again.
 */
import {
  Component,
  ElementRef,
  afterRenderEffect,
  computed,
  inject,
  input,
  linkedSignal,
  signal,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { isFrench } from '@app/core/utils/page-language';
import { joinNonEmpty } from '@app/core/utils/texts';
import { SelectionGroupItemComponent } from '@app/ui/choices/selection-group-item.component';
import { SelectionGroupComponent } from '@app/ui/choices/selection-group.component';
import { RowKeysDirective } from '@app/ui/display/row-keys.directive';
import { DefectType } from '@app/vehicle/record/model/codes';
import { isZero } from '@app/vehicle/record/model/loose';
import type { DamageFault, VehicleValuation } from '@app/vehicle/record/model/vehicle';
import {
  getBodyDamageData,
  getInteriorDamageData,
} from '@app/vehicle/record/model/vehicle-readers';
import { AppraisalDataService } from '@app/vehicle/record/opening/appraisal-data.service';
import {
  getBodyDamages,
  getGlassDamages,
  getInteriorDamages,
} from '@app/vehicle/record/pricing/condition/defects';
import { DamageGraphicComponent } from '../graphics/damage-graphic.component';
import { THIRD_ROW_SEAT } from '../graphics/interior-drawings';
import { ConditionCategoryBase } from '../parts/condition-category.base';
import { BodyPanelsComponent } from './body-panels.component';
import { type PanelSelection, faultsOf, generateDefect, hasFault, hasSubfault } from './damage';
import { DamageListComponent } from './damage-list.component';
import { DefectListService } from './defect-list.service';

/** `imageType` is the one under which the photos of the damages are stored. */
const CATEGORIES = {
  body: { defectType: DefectType.Ext, imageType: 'exteriorDamage', damagesOf: getBodyDamages },
  glass: { defectType: DefectType.Ext, imageType: 'glassDamage', damagesOf: getGlassDamages },
  interior: {
    defectType: DefectType.Int,
    imageType: 'interiorDamage',
    damagesOf: getInteriorDamages,
  },
};

/** Records damages: point at an area, choose a fault of the vehicle's table, and a subfault if any. */
@Component({
  selector: 'body-disclosures, glass-disclosures, interior-disclosures',
  imports: [
    BodyPanelsComponent,
    DamageGraphicComponent,
    DamageListComponent,
    RowKeysDirective,
    SelectionGroupComponent,
    SelectionGroupItemComponent,
  ],
  templateUrl: './damage-selection.component.html',
  styleUrl: './damage-selection.component.scss',
  host: { class: 'condition-damage-disclosures' },
})
export class DamageSelectionComponent extends ConditionCategoryBase {
  /**
   * The tag name does not set the category, so each of the three selectors needs this binding.
   * Angular throws when a required input is read before it is bound, so keep reads of it out of
   * the constructor and the initializers.
   */
  readonly category = input.required<keyof typeof CATEGORIES>();

  private readonly defectList = inject(DefectListService);

  protected readonly kind = computed(() => CATEGORIES[this.category()]);
  private readonly vehicle = this.appraisalStore.selectSignal(({ vehicle }) => vehicle);
  /**
   * Covers only the damages of this category, so the checks for a recorded fault do not see those
   * of the other two.
   */
  protected readonly damages = this.appraisalStore.selectSignal(({ appraisal }) =>
    this.kind().damagesOf(appraisal),
  );

  protected readonly selectedPanel = signal<PanelSelection | null>(null);
  protected readonly selectedPanelString = computed(() => {
    const { location, side } = this.selectedPanel() ?? {};
    if (isFrench()) return joinNonEmpty([location, side], ' ');
    return joinNonEmpty([location, side], ' - ');
  });
  /** Stays true once an area was chosen. */
  protected readonly allowSelectDamages = signal(false);

  /**
   * Body and glass share the defect type `Ext` and with it the body damage table; only the
   * interior has its own.
   */
  private readonly adjustmentsData = computed(() =>
    this.kind().defectType === DefectType.Int
      ? getInteriorDamageData(this.vehicle() ?? null)
      : getBodyDamageData(this.vehicle() ?? null),
  );
  /**
   * Empty until an area is chosen, and also for a part that the table does not list.
   */
  protected readonly damageTypes = computed(() =>
    faultsOf(this.adjustmentsData(), this.selectedPanel()?.objectKey),
  );
  /** The fault whose subfaults are offered. */
  protected readonly selectedDamageType = linkedSignal<PanelSelection | null, DamageFault | null>({
    source: this.selectedPanel,
    // Runs whenever `selectedPanel` changes, also to `null`, so no open fault outlives its area.
    computation: () => null,
  });
  protected readonly damageSubtypes = computed(() => this.selectedDamageType()?.desc ?? []);

  private readonly damageTypeSelectionGroup = viewChild('typeGroup', {
    read: SelectionGroupComponent,
  });

  private readonly choice = viewChild<ElementRef<HTMLElement>>('choice');

  constructor() {
    super();
    // On phones the drawing fills the screen, and the choice would open out of sight.
    afterRenderEffect(() => {
      if (!this.selectedPanel()) return;
      // The value is not used. Reading it makes the effect run again when the subfaults change,
      // which brings them into view as well.
      this.damageSubtypes();
      this.choice()?.nativeElement.scrollIntoView?.({ block: 'nearest', behavior: 'smooth' });
    });
    // `takeUntilDestroyed()` without an argument needs an injection context, so this subscription
    // has to be made in the constructor.
    inject(AppraisalDataService)
      .trimChangeComplete.pipe(takeUntilDestroyed())
      .subscribe((vehicle) => this.followTrim(vehicle));
  }

  panelSelected(panel: PanelSelection): void {
    // Compares ids, not objects, so that clicking the chosen area again leaves its open subfaults
    // alone.
    if (panel.id === this.selectedPanel()?.id) return;
    this.selectedPanel.set(panel);
    this.allowSelectDamages.set(true);
  }

  /**
   * Takes the value of a chip and looks it up among the offered faults, so an unknown one does
   * nothing. In the order of the steps, other chips are cleared first, then the subfaults open or
   * close, and only a plain fault that is not yet recorded is added.
   */
  damageTypeSelected(name: unknown): void {
    const panel = this.selectedPanel();
    const fault = this.damageTypes().find((known) => known.fault === name);
    if (!panel || !fault) return;
    this.unmarkOtherTypes(fault.fault);
    this.selectedDamageType.set(fault.desc?.length ? fault : null);
    if (fault.desc?.length || this.isDamageTypeSelected(fault.fault)) return;
    this.defectList.add(generateDefect(this.kind().defectType, panel, fault));
  }

  damageSubtypeSelected(name: unknown): void {
    const panel = this.selectedPanel();
    const fault = this.selectedDamageType();
    const subfault = fault?.desc?.find((known) => known.fault === name);
    // Keeps a subfault to one record per area, however often its chip is clicked.
    if (!panel || !fault || !subfault || this.isDamageSubtypeSelected(subfault.fault)) return;
    this.defectList.add(generateDefect(this.kind().defectType, panel, fault, subfault));
  }

  /**
   * Matches the area's id and the fault in front of the separator, so a record of `dent - large`
   * marks `dent`.
   */
  isDamageTypeSelected(fault: string): boolean {
    const panel = this.selectedPanel();
    return !!panel && hasFault(this.damages(), panel, fault);
  }

  isDamageSubtypeSelected(subfault: string): boolean {
    const panel = this.selectedPanel();
    const fault = this.selectedDamageType()?.fault;
    return !!panel && !!fault && hasSubfault(this.damages(), panel, fault, subfault);
  }

  /** The subfaults close with the last of them. */
  damageListChanged(): void {
    const offered = this.selectedDamageType();
    if (offered && !this.isDamageTypeSelected(offered.fault)) this.selectedDamageType.set(null);
  }

  /**
   * Runs for each completed trim change. Only the interior has an area that depends on the trim,
   * so the other categories return at once.
   */
  private followTrim({ hasThirdRowSeat }: VehicleValuation): void {
    if (this.category() !== 'interior') return;
    if (this.selectedPanel()?.id === THIRD_ROW_SEAT && isZero(hasThirdRowSeat)) {
      // Clearing the area empties the faults and closes the subfaults with it, but
      // `allowSelectDamages` stays true.
      this.selectedPanel.set(null);
    }
    // Needed even when the area stays: an open fault must close if the damages no longer hold a
    // record of it.
    this.damageListChanged();
  }

  /** A chip stays marked after its click; without a record it must not outlast the next one. */
  private unmarkOtherTypes(clicked: string): void {
    // Before the group is drawn there are no chips, and the loop does nothing. If `dent` was
    // clicked without choosing a subfault, a click on `rust` clears its mark; with `dent - small`
    // recorded it stays.
    for (const item of this.damageTypeSelectionGroup()?.selectionGroupItems() ?? []) {
      const fault = String(item.value());
      if (fault !== clicked) item.selected.set(this.isDamageTypeSelected(fault));
    }
  }
}
