/*
 * Checks that a changed answer clears the details that hang on it, and that fields unknown to the
 * questions come through.
 */
import { QUESTIONS, withAllAnswers, withAnswer } from './questions';

describe('provincial disclosures', () => {
  const question = (field: string) => {
    const found = QUESTIONS.find((known) => known.field === field);
    if (!found) throw new Error(`There is no question ${field}.`);
    return found;
  };

  it('keep no detail under another answer, and pass on what they don’t know', () => {
    const stored = {
      dealer_reference: 'A-17',
      accidental_damage: 1,
      damage_cost_status: 1,
      damage_cost: '4200',
      odometer_damage: 'Broken',
    };
    // `odometer_damage` stays, since it belongs to another question than the one answered.
    expect(withAnswer(stored, question('accidental_damage'), 0)).toEqual({
      ...stored,
      accidental_damage: 0,
      damage_cost_status: null,
      damage_cost: null,
    });
    const none = withAllAnswers(stored, 0);
    expect(none).toMatchObject({
      dealer_reference: 'A-17',
      malfunctional_ALB: 0,
      damage_cost_status: null,
      odometer_damage: null,
      highway_traffic_act__desp: null,
    });
    // One 0 for each main question. The follow-up `damage_cost_status` isn't counted, as it
    // becomes null.
    expect(Object.values(none).filter((answer) => answer === 0)).toHaveLength(20);
  });
});
