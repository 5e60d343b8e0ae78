import type { Choice } from '@app/core/common/choices';

/** A text for the pages of vehicles, with tags such as {{make}} that the back end fills in. */
export interface VdpTemplate {
  id: number;
  title: string;
  template: string;
  /** Since when; null while it is in use. */
  archived: string | null;
}

export interface VdpTemplateFormValue {
  title: string | null;
  template: string | null;
}

export const VdpTemplateFormValue = {
  create: ({
    title = null,
    template = null,
  }: Partial<VdpTemplateFormValue> = {}): VdpTemplateFormValue => ({ title, template }),
};

export const VdpTemplateFieldKey = {
  TITLE: 'title',
  TEMPLATE: 'template',
} as const satisfies Record<string, keyof VdpTemplateFormValue>;

/** The key of a tag, and what users call it. */
export type VdpTemplateVariable = Choice<string, string>;

export const VdpTemplateRouteParam = { TEMPLATE_ID: 'templateId' } as const;

export const VDP_TEMPLATE_BUILDER_PATH = 'template-builder/vdp';
