/*
 * Seeds the description templates and the added vehicle options, all of them for one dealership.
 * The templates name their placeholders in double braces, and each name used is a key of
 * VARIABLES. Ids follow from the position in the lists, so new entries belong at the end if the
 * existing ids are to stay.
 */
import { collection } from '../core/world.ts';
import { range } from '../core/numbers.ts';
import type { VehicleOption } from './inventory.ts';

export interface VdpTemplate {
  id: number;
  dealer_id: number;
  title: string;
  template: string;
  /**
   * The time of archiving, or null while the template is in use.
   */
  archived: string | null;
}

/** An option that the dealership has added to those of the catalogue. */
export interface CustomOption extends Omit<VehicleOption, 'archived'> {
  dealer_id: number;
  /**
   * Replaces the field of the same name in VehicleOption, which Omit takes out so that this type
   * can differ.
   */
  archived: string | null;
}

/** What a template can say of a vehicle. */
export const VARIABLES: Record<string, string> = {
  year: 'Year',
  make: 'Make',
  model: 'Model',
  style: 'Trim',
  odometer: 'Odometer',
  exterior_color_name: 'Exterior color',
  interior_color_name: 'Interior color',
  transmission: 'Transmission',
  drivetrain: 'Drivetrain',
  fuel_type: 'Fuel type',
  stock_number: 'Stock number',
  dealer_name: 'Dealership',
};

/**
 * Joined into one paragraph and repeated with blank lines between, these make a template much
 * longer than the others.
 */
const HISTORY = [
  'Every vehicle on our lot has a history that we can show you.',
  'We know who owned it, where it was serviced and what was repaired.',
  'Ask for the report when you come by, and take your time to read it.',
];

/**
 * The third element is the time of archiving; where it is left out, the destructuring below puts
 * null.
 */
const TEXTS: [title: string, template: string, archived?: string][] = [
  [
    'Welcome',
    'This {{year}} {{make}} {{model}} {{style}} is waiting for you at {{dealer_name}}. Ask for stock number {{stock_number}}.',
  ],
  [
    'Colors',
    'It comes in {{exterior_color_name}} with an interior in {{interior_color_name}}, and has gone {{odometer}} miles.',
  ],
  ['Powertrain', 'Transmission: {{transmission}}. Drivetrain: {{drivetrain}}.'],
  ['Financing', 'Financing from 3.9 percent with approved credit. We take your car in trade.'],
  [
    'How we choose our vehicles',
    range(1, 6)
      .map(() => HISTORY.join(' '))
      .join('\n\n'),
  ],
  ['Summer sale', 'Until the end of August: a free set of floor mats.', '2026-09-01T14:05:00Z'],
  ['Grand opening', 'Come and see our new showroom.', '2026-03-15T09:30:00Z'],
];

const DEALER = 101;

export const vdpTemplates = collection<VdpTemplate>('vdp-templates', () =>
  TEXTS.map(([title, template, archived = null], index) => ({
    id: index + 1,
    dealer_id: DEALER,
    title,
    template,
    archived,
  })),
);

/**
 * The archived option is chosen by its position, the featured one by its name. Moving the seventh
 * name would therefore archive another option.
 */
export const customOptions = collection<CustomOption>('vdp-options', () =>
  [
    'Ceramic coating',
    'All-weather floor mats',
    'Two sets of wheels',
    'Window tint',
    'Full service history',
    'One owner',
    'Winter package 2024',
  ].map((name, index) => ({
    id: 5001 + index,
    dealer_id: DEALER,
    name,
    type: 'custom',
    featured: name === 'One owner',
    archived: index === 6 ? '2026-04-02T10:00:00Z' : null,
  })),
);
