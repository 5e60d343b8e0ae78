/*
 * Ties each book name to what a print of it needs: the service that delivers its values, its logos
 * and heading, its layout and the optional values it offers. The services are held as classes, so
 * a caller gets an instance from an injector and talks to it through PrintableBook. Logo names are
 * stored bare and become asset paths through logoPath.
 */
import type { Type } from '@angular/core';
import { BlackbookService } from '@app/vehicle/guidebooks/books/blackbook.service';
import { CanadianBlackbookService } from '@app/vehicle/guidebooks/books/canadian-blackbook.service';
import { KbbService } from '@app/vehicle/guidebooks/books/kbb.service';
import { MmrService } from '@app/vehicle/guidebooks/books/mmr.service';
import { NadaService } from '@app/vehicle/guidebooks/books/nada.service';
import type { BookName } from '@app/vehicle/guidebooks/model/books';
import type { FetchStatus } from '@app/vehicle/guidebooks/model/fetch-status';
import type {
  GuidebookPrintData,
  MarketCondition,
} from '@app/vehicle/guidebooks/model/packaged-valuation';
import type { Observable } from 'rxjs';

export type PrintValue = 'baseMileage' | 'loanValue' | 'equippedRetail' | 'optionValues';

export interface PrintableBook {
  readonly marketConditions: readonly MarketCondition[];
  /**
   * The status may be absent, so a reader needs a fallback for it.
   */
  readonly packagedValuation: Observable<{ status?: FetchStatus }>;
  requestValues(): void;
  hasError(): boolean;
  getPrintData(condition?: string): Observable<GuidebookPrintData>;
}

interface PrintBook {
  service: Type<PrintableBook>;
  logo: string;
  headerLogo: string;
  headerName: string;
  layoutType: 'standard' | 'mmr';
  /**
   * Empty for a book without switchable values, as for mmr.
   */
  optionalValues: readonly PrintValue[];
}

/**
 * Keyed by BookName, so a new name there fails to compile until it has an entry here.
 */
export const PRINT_BOOKS: Readonly<Record<BookName, PrintBook>> = {
  'black-book': {
    service: BlackbookService,
    logo: 'blackbook-logo',
    headerLogo: 'bb-desktop',
    headerName: 'Black Book',
    layoutType: 'standard',
    optionalValues: ['loanValue', 'equippedRetail', 'optionValues'],
  },
  'canadian-black-book': {
    service: CanadianBlackbookService,
    logo: 'canadian-blackbook-logo-full',
    headerLogo: 'cbb-logo-small',
    headerName: 'Canadian Black Book',
    layoutType: 'standard',
    optionalValues: ['equippedRetail', 'optionValues'],
  },
  kbb: {
    service: KbbService,
    logo: 'kbb-logo-full',
    headerLogo: 'kelley-desktop',
    headerName: 'Kelley Blue Book',
    layoutType: 'standard',
    optionalValues: ['baseMileage', 'optionValues'],
  },
  mmr: {
    service: MmrService,
    logo: 'manheim-logo',
    headerLogo: 'manheim-mark',
    headerName: 'Manheim',
    layoutType: 'mmr',
    optionalValues: [],
  },
  nada: {
    service: NadaService,
    logo: 'jdp-logo',
    headerLogo: 'jdp-logo',
    headerName: 'JD Power',
    layoutType: 'standard',
    optionalValues: ['baseMileage', 'optionValues'],
  },
};

/**
 * For example, 'kbb-logo-full' gives "assets/images/logos/kbb-logo-full.svg"; without a leading
 * slash, it resolves against the page's base address.
 */
export const logoPath = (name: string): string => `assets/images/logos/${name}.svg`;
