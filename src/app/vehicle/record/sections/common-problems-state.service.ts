import { Injectable, inject } from '@angular/core';
import { TranslationService } from '@app/core/translation/translation.service';
import type { VehicleValuation } from '../model/vehicle';
import { SectionStore } from './section-store';

export interface CommonProblemsState {
  commonProblems: string[];
  recallData: unknown[];
  scorecard_fit: 1 | 0 | null;
  scorecard_display_value: string;
}

const createProblemsState = (): CommonProblemsState => ({
  commonProblems: [],
  recallData: [],
  scorecard_fit: null,
  scorecard_display_value: '',
});

/** What this model is known to suffer from. It has no price. */
@Injectable({ providedIn: 'root' })
export class CommonProblemsStateService extends SectionStore<CommonProblemsState> {
  private readonly translation = inject(TranslationService);

  constructor() {
    super(createProblemsState());
  }

  override init(): void {
    if (this.didInit) return;
    this.takeUntilDestroyed(this.appraisalStore.vehicle$).subscribe((vehicle) =>
      this.resetForVehicleChange(vehicle),
    );
    super.init();
  }

  resetForVehicleChange(vehicle: VehicleValuation | null | undefined): void {
    const commonProblems = (vehicle?.common_problems ?? []).map(({ description }) => description);
    const text = commonProblems.join(', ').replaceAll('/', ' / ');
    this.setState({
      commonProblems,
      recallData: vehicle?.recall ?? [],
      scorecard_fit: text ? 0 : 1,
      scorecard_display_value: text || this.translation.translate('na'),
    });
  }
}
