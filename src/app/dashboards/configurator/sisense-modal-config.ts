import type { Choice } from '@app/core/common/choices';
import type { ShownDashboard } from '../bi/dashboard-records';

export interface SisenseModalConfig<Answer = unknown> {
  readonly dialogTitle?: string;
  /** How many dashboards there are. */
  readonly lastPosition?: number;
  readonly widgets?: readonly Choice<number, string>[];
  /** A placed one, of which only the width changes. */
  readonly widget?: number;
  readonly colspan?: number;
  readonly dashboard?: ShownDashboard;
  readonly submitText?: string;
  readonly hasConfirmButton?: boolean;
  readonly hasCancelButton?: boolean;
  /** Side by side unless false. */
  readonly isHorizontal?: boolean;
  readonly buttonMinWidth?: string;
  readonly buttonWidth?: string;
  readonly buttonHeight?: string;
  /** What the user's answer leads to. */
  readonly carryOut?: (answer: Answer) => Promise<boolean>;
}

export interface NamedPlace {
  title: string;
  position: number;
}

export interface ChosenWidget {
  widget: number;
  colspan: number;
}
