/*
 * Asks the market API for the day supply of a vehicle and for statistics on active listings like
 * it. Both requests take their area from place, which reads the user's market settings at the time
 * of the call. wildcardVin builds a pattern that getVinStats accepts in place of a full VIN.
 */
import { Injectable, inject } from '@angular/core';
import { logError } from '@app/session/http/errors';
import { BrontideService } from '@app/session/brontide/brontide.service';
import { VexaService } from '@app/session/vexa/vexa.service';
import { VIN_LENGTH } from '@app/shell/platform/vin';
import { type Observable, firstValueFrom } from 'rxjs';

const MARKET = 'api/marketcheck/v2';

export interface MarketStatistics {
  stats?: { dom_active?: { median?: number | null } };
}

/** What comparable vehicles do on the market around the place that the user chose. */
@Injectable({ providedIn: 'root' })
export class MarketCheckService {
  private readonly brontide = inject(BrontideService);
  private readonly vexa = inject(VexaService);

  async getMarketDaySupply(vin: string): Promise<{ mds: number | null }> {
    try {
      // The await matters: without it a failed request would leave the try block before the catch
      // could log it.
      return await firstValueFrom(
        this.brontide.getJson<{ mds: number | null }>({
          endpoint: `${MARKET}/mds/car`,
          queryParams: { vin, ...this.place(), exact: 'true' },
        }),
      );
    } catch (error) {
      console.error('error in marketCheckService.getMarketDaySupply');
      logError(error);
      // Thrown again, so callers still have to handle the failure after it is logged.
      throw error;
    }
  }

  /** Takes a VIN, or a pattern for those of one trim. */
  getVinStats(vin: string): Observable<MarketStatistics> {
    // The length is what tells a full VIN from a pattern, and each goes out under its own
    // parameter.
    const pattern = vin.toUpperCase();
    return this.brontide.getJson({
      endpoint: `${MARKET}/search/car/active`,
      queryParams: {
        match: 'year,make,model,trim',
        ...this.place(),
        car_type: 'used',
        start: 0,
        rows: 0,
        stats: 'price,miles,dom_active',
        country: this.vexa.userLocalMarketConfig?.country,
        ...(pattern.length === VIN_LENGTH ? { vins: pattern } : { vin: pattern }),
      },
    });
  }

  /**
   * Skips the ninth character, which is the check digit and differs between vehicles of one trim:
   * 'ABCDEFGHJKLMNPRST' becomes 'ABCDEFGH?K*'.
   */
  wildcardVin(vin: string | null | undefined): string {
    return vin ? `${vin.slice(0, 8)}?${vin.charAt(9)}*` : '';
  }

  /**
   * Without settings all three values are undefined, and the request is still made.
   */
  private place() {
    const { location, radius } = this.vexa.userLocalMarketConfig ?? {};
    return { latitude: location?.latitude, longitude: location?.longitude, radius };
  }
}
