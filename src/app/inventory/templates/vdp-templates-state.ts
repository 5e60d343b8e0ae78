/*
 * Extends the shared record browser state with two more lists, each with its own loading flag, and
 * builds a complete state from whatever part is given.
 */
import type { Choice } from '@app/core/common/choices';
import {
  type RecordBrowserState,
  createRecordBrowserState,
} from '@app/ui/records/record-browser-state';
import type { VdpTemplate, VdpTemplateFormValue, VdpTemplateVariable } from './vdp-template';

export interface VdpTemplatesState extends RecordBrowserState<VdpTemplate, VdpTemplateFormValue> {
  /** For whoever writes about a vehicle; the ids are texts. */
  activeTemplateChoices: Choice<string, string>[];
  isLoadingActiveTemplateChoices: boolean;
  /** The tags that a template may hold. */
  templateVariables: VdpTemplateVariable[];
  /**
   * Tells a list that is still on its way from one that is simply empty.
   */
  isLoadingTemplateVariables: boolean;
}

export const VdpTemplatesState = {
  // The given part is spread last, so it wins over the defaults, those of the record browser
  // included.
  create: (partial: Partial<VdpTemplatesState> = {}): VdpTemplatesState => ({
    ...createRecordBrowserState<VdpTemplate, VdpTemplateFormValue>(),
    activeTemplateChoices: [],
    isLoadingActiveTemplateChoices: false,
    templateVariables: [],
    isLoadingTemplateVariables: false,
    ...partial,
  }),
};
