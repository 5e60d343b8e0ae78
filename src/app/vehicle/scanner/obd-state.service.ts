import { Injectable, inject } from '@angular/core';
import { BaseStore } from '@app/core/base/base-store';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { UserScope } from '@app/core/state/user-scope';
import { TranslationService } from '@app/core/translation/translation.service';
import { LightsUtils, MechanicalUtils } from '@app/vehicle/record/model/disclosure-keys';
import { LightsDisclosuresStateService } from '@app/vehicle/record/condition/lights-disclosures-state.service';
import { MechanicalDisclosuresStateService } from '@app/vehicle/record/condition/mechanical-disclosures-state.service';
import type { Appraisal } from '@app/vehicle/record/model/appraisal';
import { AppraisalParticipants } from '@app/vehicle/record/store/appraisal-participants';
import { type ScannedSection, mapScanItem } from './map-scan-items';
import { ObdService } from './obd.service';
import { isObdScanRequiredAndMissing } from './scan-requirement';
import type { MappedObdItem, ObdScanRecord, ObdState } from './types';

const createObdState = (partial: Partial<ObdState> = {}): ObdState => ({
  color: null,
  isMenuOpen: false,
  items: [],
  lightsKeys: new Set(),
  lightsTranslations: [],
  mechanicalKeys: new Set(),
  mechanicalTranslations: [],
  timeCleared: null,
  timeSet: null,
  milesCleared: null,
  milesSet: null,
  warmupsClear: null,
  manualReset: 0,
  requireObd: false,
  obdRequiredAndNoScans: false,
  reset_description: [],
  manualResetStringMatch: false,
  lastScanDate: null,
  ...partial,
});

/** The scan of the open appraisal as the screens show it. Only dealers with scanners have one. */
@Injectable({ providedIn: 'root' })
export class ObdStateService extends BaseStore<ObdState> {
  /** Reports drop what they have made at each change, so an equal state is none. */
  override onlySetStateIfWouldResultInChange = true;

  private readonly obdService = inject(ObdService);
  private readonly vexaService = inject(VexaService);
  private readonly translation = inject(TranslationService);
  private readonly lights = inject(LightsDisclosuresStateService);
  private readonly mechanical = inject(MechanicalDisclosuresStateService);

  private readonly sections: Partial<Record<string, ScannedSection>> = {
    lights: {
      translate: (key) => this.translation.instant(LightsUtils.getTranslationForKey(key)),
      adjustments: () => this.lights.getState().adjustments,
    },
    mechanical: {
      translate: (key) => this.translation.instant(MechanicalUtils.getTranslationForKey(key)),
      adjustments: () => this.mechanical.getState().adjustments,
    },
  };

  constructor() {
    super(createObdState());
    inject(UserScope).onEnd(() => this.reset());
    inject(AppraisalParticipants).register('obd', this);
  }

  resetForAppraisalChange({ id, obd2, lastScanDate }: Appraisal): void {
    if (!this.vexaService.user?.profile.dealer.obd_enabled) return;
    this.setTranslationsAndUpdateState(obd2, lastScanDate);
    if (id) this.obdService.setupFirebaseObject(id);
  }

  setTranslationsAndUpdateState(
    record: ObdScanRecord | null | undefined,
    lastScanDate: string | null | undefined,
  ): void {
    const { user } = this.vexaService;
    const items = (record?.items ?? []).map((item) => mapScanItem(item, this.sections[item.key]));
    const manualReset = record?.manualReset ?? 0;
    const resetLines = record?.reset_description ?? [];
    this.setState({
      color: record?.color ?? null,
      timeCleared: record?.timeCleared ?? null,
      timeSet: record?.timeSet ?? null,
      milesCleared: record?.milesCleared ?? null,
      milesSet: record?.milesSet ?? null,
      warmupsClear: record?.warmupsClear ?? null,
      manualReset,
      reset_description: resetLines,
      items,
      lightsKeys: keysOf(items, 'lights'),
      lightsTranslations: namesOf(items, 'lights'),
      mechanicalKeys: keysOf(items, 'mechanical'),
      mechanicalTranslations: namesOf(items, 'mechanical'),
      requireObd: !!user?.profile.dealer.obd_enabled,
      obdRequiredAndNoScans: isObdScanRequiredAndMissing(user, record?.color),
      lastScanDate,
      manualResetStringMatch: !!manualReset && resetLines.some(tellsOfManualReset),
    });
  }

  openMenu(): void {
    this.setState({ isMenuOpen: true });
  }

  closeMenu(): void {
    this.setState({ isMenuOpen: false });
  }

  reset(): void {
    this.obdService.dropFirebaseObject();
    this.setState(createObdState());
  }
}

const tellsOfManualReset = (line: string): boolean => line.toLowerCase().includes('manual reset');

const entriesOf = (items: readonly MappedObdItem[], section: string) =>
  items.filter(({ key }) => key === section).flatMap(({ value }) => value);

const keysOf = (items: readonly MappedObdItem[], section: string) =>
  new Set(entriesOf(items, section).flatMap(({ key }) => key ?? []));

const namesOf = (items: readonly MappedObdItem[], section: string) =>
  entriesOf(items, section).map(({ translation }) => translation ?? '');
