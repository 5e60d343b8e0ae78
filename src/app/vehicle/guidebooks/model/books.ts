import type { UserProfile } from '@app/core/session/model/user';
import type { BookId } from '@app/vehicle/record/model/appraisal';

export type BookName = 'black-book' | 'canadian-black-book' | 'kbb' | 'mmr' | 'nada';

interface Book {
  id: BookId;
  /** The profile's switch for the book. */
  flag: keyof UserProfile;
}

/** In the order in which screens offer them. */
export const BOOKS: Readonly<Record<BookName, Book>> = {
  'black-book': { id: 'bb', flag: 'show_blackbook_valuation' },
  'canadian-black-book': { id: 'cbb', flag: 'enable_canadian_blackbook' },
  kbb: { id: 'kbb', flag: 'show_kbb_valuation' },
  mmr: { id: 'mmr', flag: 'show_mmr_valuation' },
  nada: { id: 'nada', flag: 'enable_nada' },
};

export const BOOK_NAMES = Object.keys(BOOKS) as BookName[];

export const isBookName = (name: string | null | undefined): name is BookName =>
  !!name && Object.hasOwn(BOOKS, name);
