/*
 * Seeds the tags of two dealerships, numbered through both lists, so a name added to the first
 * shifts the ids of the second.
 */
import { collection } from '../core/world.ts';

export interface Tag {
  id: number;
  dealer_id: number;
  name: string;
  description: string;
  /** 0 once it is archived. */
  status: 0 | 1;
}

/**
 * Two of the names differ only in their capital letter.
 */
const HARBOR_POINT = ['Offsite', 'Favorite', 'Needs photos', 'Hold / manager', 'offsite'];
const LAKESHORE = ['Winter tires', 'Certified', 'À vérifier'];

/** The third dealership has none. */
export const tags = collection<Tag>('tags', () =>
  [
    ...HARBOR_POINT.map((name) => ({ dealer_id: 101, name })),
    ...LAKESHORE.map((name) => ({ dealer_id: 102, name })),
  ].map((tag, index) => ({ id: index + 1, description: '', status: 1, ...tag })),
);
