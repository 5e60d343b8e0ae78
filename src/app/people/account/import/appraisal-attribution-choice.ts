/*
 * Pairs attribution codes with the labels they are shown under, and groups them for the forms and
 * filters that offer them. The static lists are built from the constants of the class, and their
 * order is the order of display.
 */
import { type Choice, ChoiceUtils } from '@app/core/common/choices';
import { AppraisalAttribution as Attribution } from '@app/vehicle/record/model/codes';

type AttributionChoice = Choice<Attribution, string>;

const choice = (id: Attribution, label: string): AttributionChoice => ({ id, label });

/** How an appraisal came to the dealership, to choose from. */
export class AppraisalAttributionChoice extends ChoiceUtils {
  static readonly Auction = choice(Attribution.AUCTION, 'auction');
  static readonly Acquisition = choice(
    Attribution.Acquisition,
    'appraisalAttribution.acquisition.label',
  );
  static readonly Service = choice(Attribution.SERVICE_DRIVE, 'appraisalAttribution.service.label');
  static readonly Showroom = choice(Attribution.SHOWROOM, 'appraisalAttribution.showroom.label');
  static readonly Custom = choice(Attribution.CUSTOM, 'appraisalAttribution.custom.label');
  static readonly Trade = choice(Attribution.TRADE, 'newAppraisal.attributionChoice.trade');
  static readonly Purchase = choice(
    Attribution.PURCHASE,
    'newAppraisal.attributionChoice.purchase',
  );
  static readonly LeaseReturn = choice(
    Attribution.LEASE_RETURN,
    'newAppraisal.attributionChoice.leaseReturn',
  );
  static readonly VehicleValuation = choice(
    Attribution.VEHICLE_VALUATION,
    'newAppraisal.attributionChoice.vehicleValuation',
  );

  /**
   * The filter choices followed by Custom: Acquisition, Service, Showroom, Custom. Being last,
   * Custom stays behind whatever is added to the filter choices.
   */
  static getAllImportChoices(): AttributionChoice[] {
    return [...this.getStaticFilterChoices(), this.Custom];
  }

  /**
   * A new array on every call, so a caller may sort or change it without touching the next one's.
   */
  static getStaticFilterChoices(): AttributionChoice[] {
    return [this.Acquisition, this.Service, this.Showroom];
  }

  /**
   * Compares with the codes themselves, by strict equality; null, undefined or a value of another
   * type gives false.
   */
  static matchesAnyAttribution(value: unknown): boolean {
    return Object.values<unknown>(Attribution).includes(value);
  }
}
