/*
 * Turns the state of the disclosures into the entries of the category menu. A fixed list gives
 * order, names and keys; price, count and warning are read from the state under the same key.
 * Nothing is kept between calls, so the result has to be computed anew when the state changes.
 */
import type {
  DisclosuresPanel,
  DisclosuresState,
} from '@app/vehicle/record/pricing/condition/disclosures-state';

/** One entry of the category menu as the condition now stands. */
export interface ConditionCategory {
  key: DisclosuresPanel;
  dataQa: string;
  text: string;
  image: string;
  adjustment: number;
  count: number;
  forceWarningStyle: boolean;
}

/**
 * The order here is the order in the menu. The key also names the picture, so 'tires' needs a
 * tires.svg.
 */
const CATEGORIES: readonly Pick<ConditionCategory, 'key' | 'dataQa' | 'text'>[] = [
  { key: 'lights', dataQa: 'Lights', text: 'lights' },
  { key: 'mechanical', dataQa: 'Mechanical', text: 'mechanical' },
  { key: 'other', dataQa: 'Other', text: 'other' },
  { key: 'body', dataQa: 'Body', text: 'body' },
  { key: 'glass', dataQa: 'Glass', text: 'glass' },
  { key: 'interior', dataQa: 'Interior', text: 'interior' },
  { key: 'tires', dataQa: 'Tire/Wheel', text: 'tiresAndWheels' },
  { key: 'aftermarket', dataQa: 'Aftermarket', text: 'aftermarket' },
];

export function describeCategories(state: DisclosuresState): ConditionCategory[] {
  // A category missing from the state is left out, which keeps the reads below from failing. Tires
  // take totalPrice, where the others take price.
  return CATEGORIES.filter(({ key }) => state[key]).map((category) => ({
    ...category,
    image: `assets/images/condition-items/${category.key}.svg`,
    adjustment: category.key === 'tires' ? state.tires.totalPrice : state[category.key].price,
    count: state[category.key].count,
    // A fault without an amount still is one.
    forceWarningStyle:
      category.key === 'mechanical' && state.mechanical.disclosures['mechanicalOther']?.value === 1,
  }));
}
