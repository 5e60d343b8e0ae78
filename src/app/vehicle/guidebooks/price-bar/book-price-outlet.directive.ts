/*
 * Creates the component that belongs to a guidebook and ties it to this directive, so that a
 * template needs only the book's name. Inputs flow in through bindings that read the signal each
 * time, and `exportValues` is passed on to the host.
 */
import {
  Directive,
  OnInit,
  Type,
  ViewContainerRef,
  inject,
  input,
  inputBinding,
  output,
  outputBinding,
} from '@angular/core';
import { BlackbookPriceComponent } from '../items/blackbook-price.component';
import type { BookPriceBase } from '../items/book-price-base';
import { CanadianBlackbookPriceComponent } from '../items/canadian-blackbook-price.component';
import { KelleyBlueBookPriceComponent } from '../items/kelley-blue-book-price.component';
import { MmrPriceComponent } from '../items/mmr-price.component';
import { NadaPriceComponent } from '../items/nada-price.component';
import type { PricebarPrintValues } from '../items/print-values';
import type { BookName } from '../model/books';

/**
 * The full record type makes the compiler ask for a component when a book name is added.
 */
const COMPONENTS: Readonly<Record<BookName, Type<BookPriceBase>>> = {
  'black-book': BlackbookPriceComponent,
  'canadian-black-book': CanadianBlackbookPriceComponent,
  kbb: KelleyBlueBookPriceComponent,
  mmr: MmrPriceComponent,
  nada: NadaPriceComponent,
};

/** Draws the value of the named guidebook. */
@Directive({ selector: '[bookPrice]' })
export class BookPriceOutletDirective implements OnInit {
  readonly bookPrice = input.required<BookName>();
  /** Those of the book's component, by their names. */
  readonly inputs = input.required<Readonly<Record<string, unknown>>>();

  readonly exportValues = output<PricebarPrintValues>();

  private readonly place = inject(ViewContainerRef);

  ngOnInit(): void {
    // The book and the names of its inputs are read once, after the required inputs are set. Later
    // values reach the component, but a new name or another book needs a new directive.
    const names = Object.keys(this.inputs());
    this.place.createComponent(COMPONENTS[this.bookPrice()], {
      bindings: [
        ...names.map((name) => inputBinding(name, () => this.inputs()[name])),
        outputBinding<PricebarPrintValues>('exportValues', (values) =>
          this.exportValues.emit(values),
        ),
      ],
    });
  }
}
