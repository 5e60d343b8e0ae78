import { Injectable, inject } from '@angular/core';
import { BaseStore } from '@app/core/base/base-store';
import { Choice } from '@app/core/common/choices';
import { VexaApiService } from './vexa-api.service';

export interface TimezoneChoicesState {
  timezoneChoices: Choice<string>[];
  isLoading: boolean;
  hasLoaded: boolean;
}

export const TimezoneChoicesState = {
  create: (partial: Partial<TimezoneChoicesState> = {}): TimezoneChoicesState => ({
    timezoneChoices: [],
    isLoading: false,
    hasLoaded: false,
    ...partial,
  }),
};

/** The time zones that the back end knows, for every picker of the application. */
@Injectable({ providedIn: 'root' })
export class TimezoneService extends BaseStore<TimezoneChoicesState> {
  private readonly vexaApi = inject(VexaApiService);

  constructor() {
    super(TimezoneChoicesState.create());
  }

  /** Loads the list once; after a failure the next picker tries again. */
  async fetchTimezones(): Promise<void> {
    if (this.state.isLoading || this.state.hasLoaded) return;
    this.setState({ isLoading: true });
    try {
      const names = await this.vexaApi.fetchTimezones();
      const timezoneChoices = (names ?? []).map((name) => ({ id: name, label: name }));
      this.setState({ timezoneChoices, isLoading: false, hasLoaded: true });
    } catch {
      this.setState({ isLoading: false });
    }
  }
}
