/*
 * Waits for a user, then listens for appraisal requests posted to this window and turns them into
 * an address and into field values. A request passes the origin and shape checks in `start`, is
 * stored by `receive` and, if its type is `new`, opens the new-appraisal page at an address built
 * from it. The remaining fields are read from the stored request through `getPostmessageParams`. A
 * later request replaces the stored one.
 */
import { DestroyRef, inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NavService } from '@app/core/navigation/nav.service';
import { environment } from '@app/core/platform/environment';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { convertReading } from '@app/core/utils/numbers';
import type { Appraisal } from '@app/vehicle/record/model/appraisal';
import type { VehicleValuation } from '@app/vehicle/record/model/vehicle';
import { filter, fromEvent, take } from 'rxjs';
import { ColorMappingService } from './color-mapping.service';
import {
  CreateAppraisalRequest,
  EmbeddingMessage,
  isCreateAppraisalRequest,
  isGiven,
} from './embedding-message';

/**
 * The application's side of the talk with the browser tool that shows vehicles and has them
 * appraised here.
 */
@Injectable({ providedIn: 'root' })
export class PostmessageService {
  private readonly destroyRef = inject(DestroyRef);
  private readonly vexaService = inject(VexaService);
  private readonly navService = inject(NavService);
  private readonly colorMapping = inject(ColorMappingService);

  /** The last request, as it came. */
  postmessageParams: CreateAppraisalRequest | null = null;

  /**
   * `take(1)` keeps it to one listener: a second user coming through `user$` would otherwise have
   * each request handled twice.
   */
  constructor() {
    this.vexaService.user$
      .pipe(
        filter((user) => user !== null),
        take(1),
      )
      .subscribe(() => this.start());
  }

  /** On from the first request until the page is reloaded. */
  isPluginApp(): boolean {
    return this.postmessageParams !== null;
  }

  resendVehicle(): void {
    this.post(EmbeddingMessage.RESEND_VEHICLE);
  }

  /** What the last request says about the new appraisal of the given vehicle. */
  getPostmessageParams(vehicle: VehicleValuation): Partial<Appraisal> {
    const request = this.postmessageParams;
    if (!request) {
      return {};
    }
    return {
      ...(isGiven(request.auction_type) && { attribution_source: request.auction_type }),
      ...this.colorsFor(vehicle, request),
      ...gradeFor(vehicle, request.grade),
      is_miles: this.isInMiles(request) ? 1 : 0,
      appraisal_origin: 'lumbra',
      appraisal_disposition: 'acquisition',
    };
  }

  private start(): void {
    const origins = [location.origin, ...environment.embeddingHostOrigins];
    // The listener is in place before READY goes out, so a request sent in answer to it is not
    // missed.
    fromEvent<MessageEvent>(window, 'message')
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe(({ origin, data }) => {
        if (origins.includes(origin) && isCreateAppraisalRequest(data)) {
          this.receive(data);
        }
      });
    this.post(EmbeddingMessage.READY);
  }

  /** What is open stays so until its successor is created: the user may want to keep it. */
  private receive(request: CreateAppraisalRequest): void {
    // Stored before the navigation, so that the page it opens can already ask for the values. A
    // request of another type ends here, stored but without a change of page.
    this.postmessageParams = request;
    if (request.type === 'new') void this.navService.navigateByUrl(this.newAppraisalUrl(request));
  }

  private newAppraisalUrl(request: CreateAppraisalRequest): string {
    // `URLSearchParams` writes a space as "+" and a real plus as "%2B", so the replacement at the
    // end touches spaces alone: the trim "EX L" arrives as "EX%20L".
    const query = new URLSearchParams({ fromPostmessage: 'true' });
    if (isGiven(request.vin)) {
      query.set('vin', request.vin);
    }
    const mileage = this.mileageFor(request);
    if (mileage !== null) {
      query.set('mileage', String(mileage));
    }
    if (isGiven(request.trim)) {
      query.set('trim', request.trim);
    }
    query.set('attribution', 'vehicleValuation');
    // The router reads "+" as itself.
    return `/appraisal/new?${query.toString().replaceAll('+', '%20')}`;
  }

  private mileageFor({ mileage, odometer_unit }: CreateAppraisalRequest): number | null {
    const from = odometer_unit === 'km' ? 'km' : 'mi';
    // Drops a comma or space that stands before exactly three digits: "12,345" becomes "12345" and
    // "1,234,567" loses both commas, while "12,5" stays as it is. A missing mileage becomes an
    // empty text.
    const reading = String(mileage ?? '').replace(/[\s,](?=\d{3}\b)/g, '');
    return convertReading(reading, from, this.vexaService.isUnitedStatesUser ? 'mi' : from);
  }

  private isInMiles(request: CreateAppraisalRequest): boolean {
    const { odometer_unit } = request;
    // Without a mileage the vehicle has its usual one, in the dealership's unit.
    if (this.mileageFor(request) === null) return this.vexaService.isUnitedStatesUser;
    const isKnown = odometer_unit === 'mi' || odometer_unit === 'km';
    if (isGiven(odometer_unit) && !isKnown) {
      return false;
    }
    return odometer_unit === 'mi' || this.vexaService.isUnitedStatesUser;
  }

  private colorsFor(vehicle: VehicleValuation, request: CreateAppraisalRequest) {
    const nameOf = (source?: string) =>
      isGiven(source) ? this.colorMapping.getValue(source.trim()) : null;
    const color = this.colorMapping.getExteriorVehicleColorObject(
      vehicle,
      nameOf(request.ext_color),
    );
    const intColor = this.colorMapping.getInteriorVehicleColorObject(
      vehicle,
      nameOf(request.int_color),
    );
    // A color without a match leaves its key out altogether, so spreading the result over other
    // values cannot blank a color they hold.
    return { ...(color && { color }), ...(intColor && { intColor }) };
  }

  private post(message_type: string): void {
    window.parent.postMessage({ message_type }, '*');
  }
}

function gradeFor(
  vehicle: VehicleValuation,
  given: CreateAppraisalRequest['grade'],
): Partial<Appraisal> {
  // `Number` turns null and an empty text into 0, which would pass for a grade, so the given value
  // is tested as well as the number. The adjustments are keyed with two decimals: a grade of "3.5"
  // looks up "3.50", and a missing entry leaves `gradeAdj` undefined.
  const grade = Number(given);
  if (!isGiven(given) || Number.isNaN(grade)) {
    return {};
  }
  return {
    grade,
    gradeAdj: vehicle.grade_adjustments?.[grade.toFixed(2)],
    isDetailedCondition: 0,
  };
}
