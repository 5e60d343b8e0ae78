/*
 * Sets the names, markets and paths of one Black Book edition and inherits all calculation,
 * including a regional adjustment of 0.
 */
import { Injectable } from '@angular/core';
import { BOOKS } from '../model/books';
import { BlackBookBase, RETAIL, TRADE_IN, WHOLESALE } from './black-book-base';

@Injectable({ providedIn: 'root' })
export class BlackbookService extends BlackBookBase {
  readonly name = 'black-book';
  readonly guidebookLabel = 'Blackbook';
  readonly logo = BOOKS['black-book'].logo;
  override readonly markets = [TRADE_IN, WHOLESALE, RETAIL];
  protected readonly areaPath = 'states';
  protected readonly valuationPath = 'blackbook/valuations';
}
