import { BrontideColor } from '@app/core/common/colors';
import type { StyleRecord } from '../ui-text';

/** The field's style with the red border of an error, or the yellow one of a warning. */
export function errorBorderStyle(
  style: StyleRecord | null | undefined,
  hasError?: boolean | null,
  hasWarning?: boolean | null,
): StyleRecord {
  if (hasError) return { ...style, border: `1px solid ${BrontideColor.Red}` };
  if (hasWarning) return { ...style, border: `1px solid ${BrontideColor.Yellow}` };
  return { ...style };
}
