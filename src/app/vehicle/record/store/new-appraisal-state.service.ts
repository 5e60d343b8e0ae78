import { Injectable, inject } from '@angular/core';
import { BaseStore } from '@app/core/base/base-store';
import { NavService } from '@app/core/navigation/nav.service';
import { startRightsOf } from '@app/core/session/model/start-rights';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { UserScope } from '@app/core/state/user-scope';
import {
  APPRAISAL_DISPOSITION,
  AppraisalAttribution,
  AppraisalOrigin,
  DealerConsumerMode,
  NEW_APPRAISAL_ROUTE,
  NewAppraisalQueryParam,
} from '../model/codes';
import { BrontideModeStateService } from './mode-state.service';

export { NEW_APPRAISAL_ROUTE } from '../model/codes';

/** The choices of the flow that starts an appraisal. */
export interface NewAppraisalState {
  disposition: APPRAISAL_DISPOSITION | null;
  /** Just set up for a new vehicle: the first history report may still fill in its findings. */
  isNewAppraisal: boolean;
  origin: AppraisalOrigin | null;
  isServiceDrive: boolean;
  attribution: AppraisalAttribution | null;
  attributionRequired: boolean | null;
  loaderText: string | null;
  isLoading: boolean;
  /** The last attempt to create an appraisal came to nothing. */
  createRefused: boolean;
  /** The VIN came from the barcode scanner, so the position is recorded. */
  isScanned: boolean;
}

export const AppraisalCardFlavor = { FULL: 0, MINIMAL: 1 } as const;
export type AppraisalCardFlavor = (typeof AppraisalCardFlavor)[keyof typeof AppraisalCardFlavor];

const createNewAppraisalState = (): NewAppraisalState => ({
  disposition: null,
  isNewAppraisal: false,
  origin: null,
  isServiceDrive: false,
  attribution: null,
  attributionRequired: null,
  loaderText: null,
  isLoading: false,
  createRefused: false,
  isScanned: false,
});

@Injectable({ providedIn: 'root' })
export class NewAppraisalStateService extends BaseStore<NewAppraisalState> {
  private readonly navService = inject(NavService);
  private readonly modeService = inject(BrontideModeStateService);
  private readonly vexaService = inject(VexaService);

  readonly hasValidAttribution$ = this.selectBoolean$(({ attribution, attributionRequired }) =>
    this.hasValidAttribution(attribution, attributionRequired),
  );

  constructor() {
    super(createNewAppraisalState());
    inject(UserScope).onEnd(() => this.resetForNewUser());
  }

  /** What the user may start; with both, the dealership's. After one of the service drive comes the next. */
  startAppraisal(isServiceDrive = false): Promise<void> {
    const rights = startRightsOf(this.vexaService.user?.profile);
    if (isServiceDrive && rights.serviceLane) return this.startServiceLaneAppraisal();
    return rights.dealer ? this.startDealerAppraisal() : this.startConsumerAppraisal();
  }

  startDealerAppraisal(): Promise<void> {
    return this.start(DealerConsumerMode.DEALER, AppraisalOrigin.START_APPRAISAL);
  }

  startConsumerAppraisal(): Promise<void> {
    return this.start(DealerConsumerMode.CONSUMER, AppraisalOrigin.START_CONSUMER_APPRAISAL);
  }

  async startServiceLaneAppraisal(): Promise<void> {
    const url = `${NEW_APPRAISAL_ROUTE}?${NewAppraisalQueryParam.IS_SERVICE_DRIVE}=true`;
    if (!(await this.open(url, DealerConsumerMode.DEALER))) return;
    this.setIsServiceDrive(true);
  }

  /** For a vehicle in stock: nothing of the last start is true of it. */
  setFromStock(): void {
    this.setState({
      origin: AppraisalOrigin.INVENTORY,
      disposition: APPRAISAL_DISPOSITION.Disposal,
      attribution: null,
    });
  }

  setIsServiceDrive(isServiceDrive: boolean): void {
    this.setState(
      isServiceDrive
        ? {
            isServiceDrive,
            origin: AppraisalOrigin.SERVICE_LANE,
            disposition: APPRAISAL_DISPOSITION.Prospect,
            attribution: AppraisalAttribution.SERVICE_DRIVE,
          }
        : { isServiceDrive },
    );
  }

  setAttribution(attribution: AppraisalAttribution | null): void {
    if (attribution === AppraisalAttribution.SERVICE_DRIVE) this.setIsServiceDrive(true);
    else this.setState({ attribution, isServiceDrive: false });
  }

  setNewAppraisal(isNewAppraisal: boolean): void {
    this.setState({ isNewAppraisal });
  }

  hasValidAttribution(attribution: unknown, isRequired: unknown): boolean {
    return !!attribution || !isRequired;
  }

  private async start(mode: DealerConsumerMode, origin: AppraisalOrigin): Promise<void> {
    if (!(await this.open(NEW_APPRAISAL_ROUTE, mode))) return;
    this.setState({
      origin,
      isServiceDrive: false,
      disposition: APPRAISAL_DISPOSITION.Prospect,
      attribution: null,
    });
  }

  /** A guard may keep the user where he is: then nothing starts. */
  private async open(url: string, mode: DealerConsumerMode): Promise<boolean> {
    const isOpen = await this.navService.navigateByUrl(url);
    if (isOpen) this.modeService.setMode(mode);
    return isOpen;
  }
}
