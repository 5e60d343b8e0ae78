/*
 * Lists the known problems and recalls that come with the vehicle, and rates them for the
 * scorecard. Nothing here is written back; a new vehicle in the record brings new texts.
 */
import { Injectable, inject } from '@angular/core';
import { TranslationService } from '@app/core/translation/translation.service';
import { SectionStore } from './section-store';

export interface CommonProblemsState {
  commonProblems: string[];
  recallData: unknown[];
  /**
   * 0 as soon as there is a problem to show, 1 when there is none, null before a vehicle is there.
   */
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
  constructor() {
    const texts = inject(TranslationService);
    super(createProblemsState(), (_appraisal, { common_problems, recall }) => {
      const commonProblems = (common_problems ?? []).map(({ description }) => description);
      // Puts air around slashes, so "clutch/gearbox" becomes "clutch / gearbox".
      const text = commonProblems.join(', ').replaceAll('/', ' / ');
      return {
        commonProblems,
        recallData: recall ?? [],
        scorecard_fit: text ? 0 : 1,
        scorecard_display_value: text || texts.translate('na'),
      };
    });
  }
}
