/** Yes, no, or not answered. */
export type Answer = 1 | 0 | null;

/** The seller's disclosures about one vehicle. Fields that no question names go back unchanged. */
export interface MvdaData {
  /** Whether any of the others is required. */
  is_mvda_report?: Answer;
  [field: string]: unknown;
}

export interface Choice {
  /** Stored exactly so. */
  value: string;
  text: string;
}

/** What is asked further of somebody who answers yes. */
export interface Detail {
  field: string;
  label: string;
  kind: 'choice' | 'text' | 'amount';
  choices?: readonly Choice[];
}

export interface Question {
  field: string;
  text: string;
  detail?: Detail;
  /** Asked after a yes, with a detail of its own. */
  followUp?: Question;
}

const choices = (table: Record<string, string>): Choice[] =>
  Object.entries(table).map(([value, text]) => ({ value, text }));

const FIELDS = [
  'require_repairs',
  'badge_changes',
  'odometer_damage_status',
  'vehicle_use_type_status',
  'fire_damage',
  'flood_damage',
  'structural_damage',
  'accidental_damage',
  'panels_repaired',
  'two_panels_replaced',
  'latest_repainted',
  'warranty_cancelled',
  'declared_total_loss',
  'highway_traffic_act_classified',
  'reported_stolen',
  'malfunctional_ALB',
  'airbag_missing',
  'different_vehicle_material',
  'other_issue_status',
  'other_state_registration_status',
] as const;

const FURTHER: Partial<Record<(typeof FIELDS)[number], Pick<Question, 'detail' | 'followUp'>>> = {
  odometer_damage_status: {
    detail: {
      field: 'odometer_damage',
      label: 'odometer',
      kind: 'choice',
      choices: choices({
        'Rolled Back': 'rolledBack',
        Replaced: 'replaced',
        Broken: 'broken',
        'In Miles': 'inMiles',
      }),
    },
  },
  vehicle_use_type_status: {
    detail: {
      field: 'vehicle_use_type',
      label: 'mvdaVehicleUse',
      kind: 'choice',
      choices: choices({
        'ER services': 'erServices',
        'Daily Rental': 'dailyRental',
        'Taxi or Limo': 'taxiOrLimo',
        'Police cruiser': 'policeCruiser',
      }),
    },
  },
  accidental_damage: {
    followUp: {
      field: 'damage_cost_status',
      text: 'mvdaDisclosuresQuestion8a',
      detail: { field: 'damage_cost', label: 'mvdaDamageCost', kind: 'text' },
    },
  },
  highway_traffic_act_classified: {
    detail: {
      field: 'highway_traffic_act__desp',
      label: 'mvdaClassifiedAs',
      kind: 'choice',
      choices: choices({ Salvage: 'salvage', Irreparable: 'irrepairable', Rebuilt: 'rebuilt' }),
    },
  },
  different_vehicle_material: {
    detail: { field: 'vehicle_material_difference', label: 'mvdaDifference', kind: 'amount' },
  },
  other_issue_status: {
    detail: { field: 'other_issues', label: 'mvdaOtherFact', kind: 'text' },
  },
  other_state_registration_status: {
    detail: { field: 'other_state_registration', label: 'mvdaRegisteredIn', kind: 'text' },
  },
};

/** Numbered from 1; question 0 stands before them. */
export const QUESTIONS: readonly Question[] = FIELDS.map((field, index) => ({
  field,
  text: `mvdaDisclosuresQuestion${index + 1}`,
  ...FURTHER[field],
}));

/** A detail never stays under an answer that it doesn't belong to. */
export function withAnswer(data: MvdaData, question: Question, answer: Answer): MvdaData {
  return { ...data, ...withoutDetails(question), [question.field]: answer };
}

/** All questions with the same answer, and nothing said in detail. */
export const withAllAnswers = (data: MvdaData, answer: Answer): MvdaData =>
  QUESTIONS.reduce((record, question) => withAnswer(record, question, answer), data);

function withoutDetails({ detail, followUp }: Question): MvdaData {
  return {
    ...(detail && { [detail.field]: null }),
    ...(followUp && { [followUp.field]: null, ...withoutDetails(followUp) }),
  };
}
