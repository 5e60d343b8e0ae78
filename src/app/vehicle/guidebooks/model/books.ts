import type { UserProfile } from '@app/core/session/model/user';
import type { BookId } from '@app/vehicle/record/model/appraisal';
import type { AdditionalValues } from './packaged-valuation';

export type BookName = 'black-book' | 'canadian-black-book' | 'kbb' | 'mmr' | 'nada';

/** A key value below the equipment on a book's page: one amount, or one or two numbers. */
export interface BookLine {
  label: string;
  money?: keyof AdditionalValues;
  numbers?: readonly (keyof AdditionalValues)[];
}

/** A value that the user can leave out of the printed page. */
export type PrintValue = 'baseMileage' | 'loanValue' | 'equippedRetail' | 'optionValues';

export interface Book {
  id: BookId;
  /** The profile's switch for the book. */
  flag: keyof UserProfile;
  /** Beside a value. */
  logo: string;
  /** On the tile that opens the book's page. */
  tileLogo: string;
  /** In the dialog for printing. */
  printLogo: string;
  /** Heads the printed page, beside the logo. */
  printName: string;
  /** In place of the logo there. */
  printMark?: string;
  /** Of the card, where the logo doesn't say it. */
  title?: string;
  /** The markets whose values differ by condition, as the tables name them. */
  conditionMarkets: readonly string[];
  lines: readonly BookLine[];
  /** Its page also asks for the vehicle's grade, as long as that is estimated. */
  asksForGrade?: boolean;
  /** In place of a region. */
  usesZipcode?: boolean;
  /** A slot of the price bar names one for each of its markets. */
  needsCondition?: boolean;
  /** Its disclaimer stands below reports that show its value. */
  isQuotedOnReports?: boolean;
  printValues: readonly PrintValue[];
}

const logo = (file: string): string => `assets/images/logos/${file}.svg`;

const MSRP: BookLine = { label: 'msrp', money: 'msrp' };
const EQUIPPED: BookLine = { label: 'guidebook.equippedRetail', money: 'equippedRetail' };

/** What the books differ in, apart from their replies. In the order in which screens offer them. */
export const BOOKS: Readonly<Record<BookName, Book>> = {
  'black-book': {
    id: 'bb',
    flag: 'show_blackbook_valuation',
    logo: logo('bb-desktop'),
    tileLogo: logo('blackbook-logo'),
    printLogo: logo('blackbook-logo'),
    printName: 'Black Book',
    conditionMarkets: ['tradein', 'whole', 'retail'],
    lines: [
      MSRP,
      EQUIPPED,
      { label: 'guidebook.mileageRange', numbers: ['mileageRangeBegin', 'mileageRangeEnd'] },
    ],
    asksForGrade: true,
    printValues: ['loanValue', 'equippedRetail', 'optionValues'],
  },
  'canadian-black-book': {
    id: 'cbb',
    flag: 'enable_canadian_blackbook',
    logo: logo('cbb-logo-small'),
    tileLogo: logo('canadian-blackbook-logo-full'),
    printLogo: logo('canadian-blackbook-logo-full'),
    printName: 'Canadian Black Book',
    title: 'pricebar.canadian-black-book',
    conditionMarkets: ['tradein', 'whole', 'retail'],
    lines: [MSRP, EQUIPPED],
    asksForGrade: true,
    printValues: ['equippedRetail', 'optionValues'],
  },
  kbb: {
    id: 'kbb',
    flag: 'show_kbb_valuation',
    logo: logo('kelley-desktop'),
    tileLogo: logo('kbb-logo-new'),
    printLogo: logo('kbb-logo-full'),
    printName: 'Kelley Blue Book',
    title: 'guidebook.kbb',
    conditionMarkets: ['tradein', 'auction'],
    lines: [{ label: 'guidebook.baseMileage', numbers: ['baseMileage'] }],
    usesZipcode: true,
    needsCondition: true,
    isQuotedOnReports: true,
    printValues: ['baseMileage', 'optionValues'],
  },
  mmr: {
    id: 'mmr',
    flag: 'show_mmr_valuation',
    logo: logo('manheim-logo'),
    tileLogo: logo('manheim-logo'),
    printLogo: logo('manheim-logo'),
    printName: 'Manheim',
    printMark: logo('manheim-mark'),
    title: 'pricebar.mmr',
    conditionMarkets: [],
    lines: [],
    printValues: [],
  },
  nada: {
    id: 'nada',
    flag: 'enable_nada',
    logo: logo('jdp-logo'),
    tileLogo: logo('jdp-logo'),
    printLogo: logo('jdp-logo'),
    printName: 'JD Power',
    conditionMarkets: ['tradein', 'auction'],
    lines: [MSRP, { label: 'guidebook.averageMileage', numbers: ['avgMileage'] }],
    printValues: ['baseMileage', 'optionValues'],
  },
};

export const BOOK_NAMES = Object.keys(BOOKS) as BookName[];

export const isBookName = (name: string | null | undefined): name is BookName =>
  !!name && Object.hasOwn(BOOKS, name);
