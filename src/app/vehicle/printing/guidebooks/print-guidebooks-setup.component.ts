/*
 * Lets the user choose a book, condition, adjustment, extra values and notes, then makes a PDF of
 * them and opens it. Selecting a book subscribes to its valuation and requests its values; the
 * emitted status, toggles and notes go through change, which discards the finished document.
 * submit waits for the valuation, has the layout cached, and passes the cache key to the printer.
 * The choice object links these steps: a finished document is kept only if that object has not
 * been replaced while it was being made.
 */
import { Component, OnInit, computed, inject, input, signal } from '@angular/core';
import { BaseComponent } from '@app/core/base/base-component';
import { GeneralCacheService } from '@app/core/platform/general-cache.service';
import { openUrl } from '@app/core/platform/open';
import { logError } from '@app/core/session/http/errors';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { PillButtonComponent } from '@app/ui/buttons/pill-button.component';
import { SimpleSpinnerComponent } from '@app/ui/display/simple-spinner.component';
import { NumberMaskDirective } from '@app/ui/inputs/number-mask.directive';
import { NotificationService } from '@app/ui/notifications/notification.service';
import { GuidebookService } from '@app/vehicle/guidebooks/books/guidebook.service';
import {
  BOOKS,
  BOOK_NAMES,
  type BookName,
  type PrintValue,
} from '@app/vehicle/guidebooks/model/books';
import { FetchStatus } from '@app/vehicle/guidebooks/model/fetch-status';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { SightService } from '@app/vehicle/record/store/sight.service';
import { Subscription, distinctUntilChanged, filter, firstValueFrom } from 'rxjs';
import { type PdfDocument, PrinterService } from '../printer.service';
import { findMarketCondition } from './market-condition';
import { PrintGuidebookService } from './print-guidebook.service';

export interface BookToPrint {
  name?: string | null;
  condition?: string | null;
  market?: string | null;
}

const PRINT_PAGE = '/report/guidebooks/print/';

/** What to print of a guidebook, and the way to the document. */
@Component({
  selector: 'print-guidebooks-setup',
  imports: [NumberMaskDirective, PillButtonComponent, SimpleSpinnerComponent, TranslatePipe],
  templateUrl: './print-guidebooks-setup.component.html',
  styleUrl: './print-guidebooks-setup.component.scss',
})
export class PrintGuidebooksSetupComponent extends BaseComponent implements OnInit {
  readonly book = input<BookToPrint | null>();

  private readonly guidebookService = inject(GuidebookService);
  private readonly printGuidebookService = inject(PrintGuidebookService);
  private readonly printer = inject(PrinterService);
  private readonly cache = inject(GeneralCacheService);
  private readonly notificationService = inject(NotificationService);

  /**
   * Worked out once, when the component is created; the order of BOOK_NAMES decides which book
   * comes first and so is the default.
   */
  protected readonly books = BOOK_NAMES.filter((name) =>
    this.guidebookService.bookIsAvailable(name),
  ).map((name) => ({ name, logo: BOOKS[name].printLogo }));
  protected readonly seesDealing = inject(SightService).ofDealing;
  protected readonly appraisalNotes = inject(AppraisalStore).selectSignal(
    ({ appraisal }) => appraisal?.comments,
  );

  protected readonly selectedBook = signal<BookName | null>(null);
  protected readonly selectedCondition = signal<string | null>(null);
  protected readonly dealerAdjustment = signal<number | null>(null);
  /**
   * Kept when another book is selected, even for values that book does not offer.
   */
  protected readonly includedValues = signal<Readonly<Record<PrintValue, boolean>>>({
    baseMileage: true,
    loanValue: true,
    equippedRetail: true,
    optionValues: true,
  });
  protected readonly notes = signal('');
  protected readonly status = signal<FetchStatus>(FetchStatus.FETCHING);
  protected readonly isSubmitting = signal(false);
  protected readonly document = signal<PdfDocument | null>(null);

  protected readonly choices = computed(() => {
    const book = this.selectedBook();
    return book ? this.printGuidebookService.serviceOf(book).marketConditions : [];
  });
  protected readonly optionalValues = computed(() => {
    const book = this.selectedBook();
    return book ? BOOKS[book].printValues : [];
  });

  /**
   * Already closed, so the first selectBook can unsubscribe without a check.
   */
  private valuations = Subscription.EMPTY;
  /** A new one for each change of the choices, to tell documents that come too late. */
  private choice = {};

  ngOnInit(): void {
    const { name, market, condition } = this.book() ?? {};
    // A named book that is not available selects nothing, and submit then returns without doing
    // anything.
    const book = name ? this.books.find((each) => each.name === name) : this.books[0];
    if (book) this.selectBook(book.name, market, condition);
  }

  /** Begins with the values that the book's own page shows. */
  protected selectBook(name: BookName, market?: string | null, condition?: string | null): void {
    const service = this.printGuidebookService.serviceOf(name);
    // An empty string falls back to the service's default just as null does.
    const shownMarket = market || service.getDefaultMarketObject()?.abbreviation;
    const shownCondition = condition || service.getStartingCondition();
    // Has to precede the next line, where choices() derives from selectedBook.
    this.selectedBook.set(name);
    this.selectedCondition.set(findMarketCondition(this.choices(), shownMarket, shownCondition));
    this.change();
    // The book may not have been asked yet.
    this.valuations.unsubscribe();
    // Reset before subscribing, since a source that emits at once would otherwise have its status
    // overwritten.
    this.status.set(FetchStatus.FETCHING);
    this.valuations = this.takeUntilDestroyed<{ status?: FetchStatus }>(service.packagedValuation)
      .pipe(distinctUntilChanged())
      .subscribe(({ status = FetchStatus.FETCHING }) => {
        this.status.set(status);
        this.change();
      });
    // Comes after the subscription so that no status it sets off is missed.
    service.requestValues();
  }

  protected change(): void {
    // Replacing the object disowns a document still being made, so isSubmitting can be cleared at
    // once for the new choices.
    this.choice = {};
    this.isSubmitting.set(false);
    this.document.set(null);
  }

  protected toggle(value: PrintValue): void {
    // Signals compare by identity, so a changed copy is needed for readers to update.
    this.includedValues.update((values) => ({ ...values, [value]: !values[value] }));
    this.change();
  }

  protected setNotes(notes: string): void {
    this.notes.set(notes);
    this.change();
  }

  /**
   * Makes the document on the first call and opens it on the next, as long as nothing changed in
   * between.
   */
  protected async submit(): Promise<void> {
    const document = this.document();
    const selectedBook = this.selectedBook();
    if (document) openUrl(document.permalink);
    if (document || !selectedBook) return;
    let { choice } = this;
    this.isSubmitting.set(true);
    try {
      await this.printer.catchUp();
      // For another reading the book is asked anew.
      const { packagedValuation } = this.printGuidebookService.serviceOf(selectedBook);
      // Values still being fetched must not be printed, so this waits for the first emission with
      // another status.
      await firstValueFrom(
        packagedValuation.pipe(filter(({ status }) => status !== FetchStatus.FETCHING)),
      );
      // Taken again because a status arriving during the wait calls change, which replaces the
      // object and clears isSubmitting.
      choice = this.choice;
      this.isSubmitting.set(true);
      const key = await firstValueFrom(
        this.printGuidebookService.generatePrintLayout({
          selectedBook,
          selectedCondition: this.selectedCondition(),
          dealerAdjustment: this.dealerAdjustment(),
          includedValues: this.includedValues(),
          notes: this.notes() || null,
        }),
      );
      // By these two, the page can be looked at in a tab of its own.
      console.log(location.origin + PRINT_PAGE + key);
      console.log(`setBrontideCache(${JSON.stringify({ [key]: this.cache.getCache(key) })})`);
      const made = await this.printer.generalCacheToPDF(PRINT_PAGE, key);
      // If the notes were edited while the PDF was being made, the objects differ and the outdated
      // document is dropped.
      if (choice === this.choice) this.document.set(made);
    } catch (error) {
      logError(error);
      this.notificationService.showError('printGuidebook.failed');
    }
    // Left alone after a change, which has already cleared it; a newer submit may have set it
    // since.
    if (choice === this.choice) this.isSubmitting.set(false);
  }
}
