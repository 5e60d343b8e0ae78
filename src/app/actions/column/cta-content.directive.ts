import { Directive, input } from '@angular/core';
import type { Appraisal } from '@app/appraisal/record/appraisal';
import { BaseComponent } from '@app/shell/base/base-component';
import type { CtaState } from '../engine/cta.store';

/** Base of the views of the action column. The column sets both inputs. */
@Directive()
export abstract class CtaContentDirective extends BaseComponent {
  readonly actionsState = input<CtaState | null>();
  readonly appraisal = input<Appraisal | null>();
}
