/*
 * Describes the price books and gives each person a price bar of fixed length. The flags in a
 * person's profile decide which books are open to them; the starting bar takes the first of a
 * ranked list of wishes that are open and fills up with empty positions.
 */
import type { World } from '../core/world.ts';
import { collection } from '../core/world.ts';
import { people, type Person } from './people.ts';

/**
 * A null name marks an empty position.
 */
export interface PricebarItem {
  name: string | null;
  market?: string;
  condition?: string;
}

/**
 * Books that can be edited here list their markets; the others leave markets out. An empty list of
 * conditions means that the market is not divided further, as with the Loan of nada.
 */
interface Entry {
  label: string;
  editable: boolean;
  markets?: { name: string; conditions: string[] }[];
}

const BLACK_BOOK = ['Rough', 'Average', 'Clean', 'Extra Clean'];
const KELLEY = ['Fair', 'Good', 'Very Good', 'Excellent'];
const POWER = ['Rough', 'Average', 'Clean'];

const blackBook = (label: string): Entry => ({
  label,
  editable: true,
  markets: [
    { name: 'Trade In', conditions: BLACK_BOOK },
    { name: 'Wholesale', conditions: BLACK_BOOK },
    { name: 'Retail', conditions: BLACK_BOOK },
    { name: 'Equip Retail', conditions: [] },
  ],
});

/**
 * The flag names the field of the profile that opens the book. An entry without a flag is open to
 * everybody.
 */
const BOOKS: Record<string, { flag?: keyof Person['profile']; entry: Entry }> = {
  'target-trade': { entry: { label: 'Target Trade', editable: false } },
  'target-auction': { entry: { label: 'Target Auction', editable: false } },
  retail: { entry: { label: 'Retail', editable: false } },
  'black-book': { flag: 'show_blackbook_valuation', entry: blackBook('Black Book') },
  'canadian-black-book': {
    flag: 'enable_canadian_blackbook',
    entry: blackBook('Canadian Black Book'),
  },
  kbb: {
    flag: 'show_kbb_valuation',
    entry: {
      label: 'Kelley Blue Book',
      editable: true,
      markets: [
        { name: 'Trade In', conditions: KELLEY },
        { name: 'Auction', conditions: KELLEY },
        {
          name: 'Retail',
          conditions: ['Lending Value', 'Fair Purchase Price', 'Typical Listing Price'],
        },
      ],
    },
  },
  nada: {
    flag: 'enable_nada',
    entry: {
      label: 'NADA',
      editable: true,
      markets: [
        { name: 'Trade In', conditions: POWER },
        { name: 'Auction', conditions: POWER },
        { name: 'Loan', conditions: [] },
        { name: 'Retail', conditions: [] },
      ],
    },
  },
  mmr: { flag: 'show_mmr_valuation', entry: { label: 'MMR', editable: false } },
  'tavren-market-report': {
    flag: 'enable_tavren_market_report',
    entry: { label: 'Market Report', editable: false },
  },
};

/** What a user may place in the price bar: the books of the own subscription. */
export const pricebarChoices = ({ profile }: Person): Record<string, Entry> =>
  Object.fromEntries(
    Object.entries(BOOKS)
      .filter(([, { flag }]) => !flag || profile[flag])
      .map(([name, { entry }]) => [name, structuredClone(entry)]),
  );

/**
 * In order of preference. A person with all flags set gets the first six, so nada, mmr and retail
 * drop out; one with none gets target-trade, target-auction and retail, followed by three empty
 * positions.
 */
const WISHES: PricebarItem[] = [
  { name: 'target-trade' },
  { name: 'target-auction' },
  { name: 'tavren-market-report' },
  { name: 'kbb', market: 'Trade In', condition: 'Good' },
  { name: 'black-book', market: 'Trade In', condition: 'Average' },
  { name: 'canadian-black-book', market: 'Trade In', condition: 'Average' },
  { name: 'nada', market: 'Loan' },
  { name: 'mmr' },
  { name: 'retail' },
];

export const SLOTS = 6;

/** The six positions of each user's price bar, under the number of the profile. */
export const pricebars = collection<{ id: number; items: PricebarItem[] }>(
  'pricebars',
  (world: World) =>
    world.use(people).all.map((person) => {
      const choices = pricebarChoices(person);
      const items = WISHES.filter(({ name }) => name && name in choices).slice(0, SLOTS);
      // The slice before this keeps the length from going below zero.
      const empty = Array.from({ length: SLOTS - items.length }, () => ({ name: null }));
      // Items are copied so that no two bars share an object from WISHES.
      return { id: person.profile.id, items: [...items.map((item) => ({ ...item })), ...empty] };
    }),
);
