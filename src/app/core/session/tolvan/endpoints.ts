import { Choice } from '@app/core/common/choices';
import { joinNonEmpty } from '@app/core/utils/texts';
import { assertRequired } from '@app/core/utils/values';

type Id = string | number;

/** Paths that several areas share, relative to the back end's base URL. */
export class TolvanEndpoints {
  static tags(): string {
    return 'tags';
  }

  static allowedToCreateNewAppraisal(): string {
    return 'allowedtocreatenewappraisal';
  }

  static dashboard(): string {
    return 'dashboard';
  }

  static obdRecentScan(): string {
    return 'obd/recent/scan';
  }

  static frontDashboard(): string {
    return 'frontdashboard';
  }

  static quillonUrl(): string {
    return 'quillonurl';
  }

  static eventLogger(): string {
    return 'event/logger';
  }

  static appraisalListYears(): string {
    return 'appraisal/list/years';
  }

  static years(): string {
    return 'years';
  }

  static appraisalsCount(): string {
    return 'api/brontide/count/appraisals';
  }

  static appraisalsList(): string {
    return 'api/brontide/reporting/appraisals';
  }

  static offerPerformance(): string {
    return 'reporting/offerperformance';
  }

  static dropoffLocations(): string {
    return 'dropofflocations';
  }

  static appraisal(id: Id): string {
    return `quorprice/appraisal/${id}`;
  }

  static getCategoryOption(language: string): string {
    return `getCategoryOption/1/${language}`;
  }

  static appraisalMvda(id: Id): string {
    return `mvda/${id}`;
  }

  static obdV2(id: Id): string {
    return `v2/obd/${id}`;
  }

  static scanDataByVin(vin: string): string {
    return `scanDataByVin/${vin}`;
  }

  static vehicleByVin(vin: string): string {
    return `vehicleByVIN/${vin}`;
  }

  static getMonroneyFileLength(vin: string): string {
    return `getmonroneyfilelength/${vin}.pdf`;
  }
}

/** Credentials that a call sends in place of the user's own. */
export class TolvanUserCreds {
  readonly u: string | null = null;
  readonly p: string | null = null;
  readonly apiKey: string | null = null;

  static create(values: Partial<TolvanUserCreds> = {}): TolvanUserCreds {
    return Object.assign(new TolvanUserCreds(), values);
  }
}

const IMPORT_SETTINGS = [
  'apiKey',
  'u',
  'p',
  'destination',
  'region',
  'fullName',
  'notifyEmail',
  'attribution',
] as const;

export class AppraisalImportProps {
  readonly apiKey!: string;
  readonly u!: string;
  readonly p!: string;
  readonly destination!: Id;
  readonly region!: Id;
  readonly fullName!: string;
  readonly notifyEmail!: string;
  readonly attribution!: Id;

  static validate(
    props?: { readonly [Setting in keyof AppraisalImportProps]?: unknown } | null,
  ): void {
    assertRequired(props, 'props is required.');
    for (const setting of IMPORT_SETTINGS) {
      assertRequired(props?.[setting], `${setting} is required.`);
    }
  }
}

export interface RawYmmt {
  readonly year: Id;
  readonly make: string;
  readonly model: string;
  readonly trim?: string | null;
  readonly gid: Id;
  readonly options?: readonly { id: Id; desc: string; mutex?: unknown }[] | null;
}

/** A row of the year, make, model and trim searches, with its display texts. */
export interface YmmtRecord extends RawYmmt {
  readonly _ext: {
    readonly yearMakeModel: string;
    readonly commaSeparatedOptions: string;
  };
}

export const YmmtRecord = {
  fromRaw(raw?: RawYmmt | null): YmmtRecord | null {
    if (!raw) return null;
    return {
      ...raw,
      _ext: {
        yearMakeModel: joinNonEmpty([raw.year, raw.make, raw.model], ' '),
        commaSeparatedOptions: joinNonEmpty(
          (raw.options ?? []).map(({ desc }) => desc),
          ', ',
        ),
      },
    };
  },
};

export function toDealerChoices(
  rows?: readonly { dealer_id: number; dealer_name: string }[] | null,
): Choice<number, string>[] {
  return (rows ?? []).map((row) => ({ id: row.dealer_id, label: row.dealer_name }));
}

export function toGroupChoices(
  rows?: readonly { group_id: number; group_name: string }[] | null,
): Choice<number, string>[] {
  return (rows ?? []).map((row) => ({ id: row.group_id, label: row.group_name }));
}
