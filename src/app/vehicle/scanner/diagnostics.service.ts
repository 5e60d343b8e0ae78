/*
 * Turns the diagnostics of a scan into amounts taken from the vehicle's adjustment tables, and
 * compares such lists. The comparison goes through a dictionary by diagnostic id, so the order of
 * a list plays no part.
 */
import { Injectable } from '@angular/core';
import { isEqualDeep } from '@app/core/utils/records';
import type { VehicleValuation } from '@app/vehicle/record/model/vehicle';
import {
  type DiagnosticAdjustment,
  ObdAdjustmentType,
  type ObdFeedValue,
  type ObdPendingScan,
} from './types';

type DiagnosticDict = Record<string, number>;

/** What the findings of a scan cost by the vehicle's own tables. */
@Injectable({ providedIn: 'root' })
export class ObdDiagnosticsService {
  toDiagnosticAdjustmentsArray(
    { data }: ObdFeedValue,
    vehicle: VehicleValuation | null,
  ): DiagnosticAdjustment[] {
    // Both tables are merged into one lookup, in which the mechanical entry wins if a field stands
    // in both. A null vehicle gives an empty table.
    const table = { ...vehicle?.lights_adjustments, ...vehicle?.mechanical_adjustments };
    const selection = selectionOf(data);
    // A diagnostic whose field isn't selected in the scan stays in the list with 0. If the field
    // is selected and its table entry says -150, the value is -150; without an entry it is 0 too.
    return (data?.diagnostics ?? []).map(({ appraisal_field, diagnostic_id }) => ({
      diagnostic_id,
      value: selection[appraisal_field]?.value ? (table[appraisal_field]?.adjustment ?? 0) : 0,
    }));
  }

  isEqual(
    a: readonly DiagnosticAdjustment[] | null | undefined,
    b: readonly DiagnosticAdjustment[] | null | undefined,
  ): boolean {
    // Null, undefined and an empty list all become an empty dictionary and so count as equal.
    return isEqualDeep(this.toDict(a), this.toDict(b));
  }

  /** Of a diagnostic that stands there twice, the later one counts. */
  toDict(list: readonly DiagnosticAdjustment[] | null | undefined): DiagnosticDict {
    return Object.fromEntries(
      (list ?? []).map(({ diagnostic_id, value }) => [diagnostic_id, value] as const),
    );
  }

  getAdjustmentTypeByKey(
    field: string,
    lights: object | null | undefined,
    mechanical: object | null | undefined,
  ): ObdAdjustmentType | null {
    // Only the presence of the key matters, so a field whose entry is null or 0 still has a type.
    // Lights are asked first.
    if (lights && field in lights) return ObdAdjustmentType.LIGHTS;
    return mechanical && field in mechanical ? ObdAdjustmentType.MECHANICAL : null;
  }
}

const selectionOf = (data: ObdPendingScan | null | undefined) => ({
  ...data?.hasLightsAdjustment2?.[0],
  ...data?.hasMechanicalIssues2?.[0],
});
