import type { Type } from '@angular/core';
import type { BookName } from '../model/books';
import type { Guidebook } from '../model/guidebook';
import { BlackbookService } from './blackbook.service';
import { CanadianBlackbookService } from './canadian-blackbook.service';
import { KbbService } from './kbb.service';
import { MmrService } from './mmr.service';
import { NadaService } from './nada.service';

/** The last column of `BOOKS`: it stands apart because the services read the others. */
export const BOOK_SERVICES = {
  'black-book': BlackbookService,
  'canadian-black-book': CanadianBlackbookService,
  kbb: KbbService,
  mmr: MmrService,
  nada: NadaService,
} satisfies Record<BookName, Type<Guidebook>>;
