/** The messages between the application and the tool that embeds or opens it. */
export const EmbeddingMessage = {
  READY: 'brontide_ready',
  RESEND_VEHICLE: 'brontide_resend_vehicle',
  CREATE_APPRAISAL: 'createAppraisal',
} as const;

export interface CreateAppraisalRequest {
  message_type: typeof EmbeddingMessage.CREATE_APPRAISAL;
  /** "new" creates an appraisal at once. */
  type?: string;
  vin?: string;
  mileage?: number | string;
  odometer_unit?: string;
  trim?: string;
  auction_type?: string;
  ext_color?: string;
  int_color?: string;
  grade?: number | string;
}

export function isCreateAppraisalRequest(data: unknown): data is CreateAppraisalRequest {
  const type = (data as { message_type?: unknown } | null | undefined)?.message_type;
  return type === EmbeddingMessage.CREATE_APPRAISAL;
}

/** The tool writes "na" where it knows nothing. */
export function isGiven<T>(value: T | undefined): value is T {
  return value !== undefined && value !== null && value !== 'na' && value !== '';
}
