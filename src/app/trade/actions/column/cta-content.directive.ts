import { Directive, input } from '@angular/core';
import { BaseComponent } from '@app/core/base/base-component';
import type { Appraisal } from '@app/vehicle/record/model/appraisal';
import type { CtaState } from '../engine/cta.store';

/** Base of the views of the action column. The column sets both inputs. */
@Directive()
export abstract class CtaContentDirective extends BaseComponent {
  readonly actionsState = input<CtaState | null>();
  readonly appraisal = input<Appraisal | null>();
}
