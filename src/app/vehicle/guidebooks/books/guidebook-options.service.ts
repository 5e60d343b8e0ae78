import { Injectable, inject } from '@angular/core';
import { ChangeSender } from '@app/core/session/http/change-sender';
import { replyOf } from '@app/core/session/http/outcome';
import { TolvanService, type TolvanReply } from '@app/core/session/tolvan/tolvan.service';
import { UserScope } from '@app/core/state/user-scope';
import { isEqualDeep } from '@app/core/utils/records';
import { warnsBeforeClosing } from '@app/ui/dialogs/warn-before-closing';
import { AppraisalApi } from '@app/vehicle/record/api/appraisal.api';
import type { BookId } from '@app/vehicle/record/model/appraisal';
import { sameId } from '@app/vehicle/record/model/loose';
import {
  type Observable,
  catchError,
  firstValueFrom,
  forkJoin,
  map,
  of,
  shareReplay,
  throwError,
} from 'rxjs';
import { GuidebookService } from './guidebook.service';

export type OptionBook = Exclude<BookId, 'mmr'>;

/** A choice as the back end keeps it, under the names of its book. */
export type SavedOption = Record<string, unknown>;

interface Fields {
  id: string;
  code: string;
  selected: string;
}

const BLACK_BOOK = { id: 'bbOptionId', code: 'uoc', selected: 'isSelected' };
const FIELDS: Record<OptionBook, Fields> = {
  bb: BLACK_BOOK,
  cbb: BLACK_BOOK,
  kbb: { id: 'kbbOptionId', code: 'VehicleOptionId', selected: 'IsSelected' },
  nada: { id: 'nadaOptionId', code: 'AccCode', selected: 'isSelected' },
};

type SavedOptions = Partial<Record<OptionBook, readonly SavedOption[]>>;

/** Those of one appraisal: what is on its way when another one opens still belongs here. */
interface Kept {
  books: SavedOptions;
  loading$: Observable<void> | null;
}

/** The options that the user chose in each book, for the open appraisal. */
@Injectable({ providedIn: 'root' })
export class GuidebookOptionsService {
  private readonly api = inject(AppraisalApi);
  private readonly tolvan = inject(TolvanService);
  private readonly guidebookService = inject(GuidebookService);
  private readonly sender = inject(ChangeSender);
  private kept: Kept = { books: {}, loading$: null };
  private lastSave: Promise<unknown> = Promise.resolve();
  private savesUnderWay = 0;

  constructor() {
    warnsBeforeClosing(() => this.savesUnderWay > 0);
    this.guidebookService.allGuidebookReset.subscribe(() => {
      this.kept = { books: {}, loading$: null };
    });
    // Their answers never come.
    inject(UserScope).onEnd(() => {
      this.lastSave = Promise.resolve();
      this.savesUnderWay = 0;
    });
  }

  /** One request for all books of an appraisal. */
  load(): Observable<void> {
    const { kept } = this;
    const id = this.guidebookService.appraisalId;
    if (!id) return of(undefined);
    return (kept.loading$ ??= this.read(id).pipe(
      map((books) => {
        kept.books = books;
      }),
      catchError((error: unknown) => {
        kept.loading$ = null;
        return throwError(() => error);
      }),
      shareReplay(1),
    ));
  }

  /** Answers whether colleagues have chosen others meanwhile. */
  async catchUp(): Promise<boolean> {
    await this.lastSave;
    const { kept } = this;
    if (!kept.loading$) return false;
    const books = await firstValueFrom(this.read(this.guidebookService.appraisalId));
    if (kept !== this.kept || isEqualDeep(books, kept.books)) return false;
    kept.books = books;
    return true;
  }

  getBookOptions(book: OptionBook): readonly SavedOption[] {
    return this.kept.books[book] ?? [];
  }

  /** Undefined for an option that nobody has touched. */
  isSelected(book: OptionBook, code: unknown): boolean | undefined {
    const { code: codeField, selected } = FIELDS[book];
    const saved = this.getBookOptions(book).find((each) => sameId(each[codeField], code));
    return saved && !!saved[selected];
  }

  idOf(book: OptionBook, code: unknown): number | undefined {
    const { code: codeField, id } = FIELDS[book];
    const saved = this.getBookOptions(book).find((each) => sameId(each[codeField], code));
    return saved?.[id] as number | undefined;
  }

  /**
   * One after the other: the second change of an option needs the id that the first one got. They belong
   * to the appraisal that is open at the call, however long the book takes to tell them.
   */
  async save(book: OptionBook, options: Promise<readonly SavedOption[]>): Promise<void> {
    const { kept } = this;
    const apprId = this.guidebookService.appraisalId;
    const isStored = !!apprId && !this.guidebookService.isReadOnly;
    // Its failure is told once its turn has come.
    options.catch(() => undefined);
    const saveAll = async () => {
      const chosen = await options;
      // A colleague may have been the first to touch an option: a second entry would contradict his.
      if (isStored) {
        await this.api.fetchOpen(apprId);
        kept.books = await firstValueFrom(this.read(apprId));
      }
      for (const option of chosen) {
        const entry = { ...option, apprId };
        hold(kept, book, isStored ? await this.send(kept, book, entry) : [entry]);
      }
    };
    const save = this.lastSave.then(saveAll);
    this.lastSave = save.catch(() => undefined);
    this.savesUnderWay += 1;
    await save.finally(() => (this.savesUnderWay = Math.max(0, this.savesUnderWay - 1)));
  }

  /** Two people who touched an option in the same moment have made two entries: both follow. */
  private async send(kept: Kept, book: OptionBook, entry: SavedOption): Promise<SavedOption[]> {
    const { id, selected } = FIELDS[book];
    const held = entriesOf(kept.books, book, entry);
    // Their own path: what stands below a book's is answered from the cache.
    const path = `guidebookOptions/${book}`;
    const requests = held.map((each) =>
      this.tolvan.putRequest<TolvanReply<SavedOption>>(`${path}/${String(each[id])}`, {
        [selected]: entry[selected],
      }),
    );
    const post = () => this.tolvan.postRequest<TolvanReply<SavedOption>>(path, entry);
    const outcome = await this.sender.send<SavedOption[]>({
      send: () =>
        forkJoin(requests.length > 0 ? requests : [post()]).pipe(
          map((replies) =>
            replies.map(({ status, data }, index) => {
              if (status !== 0) throw new Error(`The guidebook option was refused (${status})`);
              return { ...held[index], ...entry, [id]: held[index]?.[id] ?? data?.[id] };
            }),
          ),
        ),
      readBack: async () => {
        // With the ids, so that the next change makes no second one.
        kept.books = await firstValueFrom(this.read(entry['apprId']));
        const stored = entriesOf(kept.books, book, entry);
        const isTaken = stored.every((each) => !!each[selected] === !!entry[selected]);
        return stored.length > 0 && isTaken ? stored : null;
      },
    });
    return replyOf(outcome);
  }

  private read(apprId: unknown): Observable<SavedOptions> {
    const path = `guidebookOptions/${String(apprId)}`;
    return this.tolvan.getRequest<TolvanReply<SavedOptions>>(path).pipe(
      map(({ status, data }) => {
        if (status !== 0) throw new Error('The options of the guidebooks were refused');
        return data ?? {};
      }),
    );
  }
}

function entriesOf(books: SavedOptions, book: OptionBook, option: SavedOption): SavedOption[] {
  const { code } = FIELDS[book];
  return (books[book] ?? []).filter((each) => sameId(each[code], option[code]));
}

function hold(kept: Kept, book: OptionBook, entries: readonly SavedOption[]): void {
  const former = entries.flatMap((entry) => entriesOf(kept.books, book, entry));
  const others = (kept.books[book] ?? []).filter((each) => !former.includes(each));
  kept.books = { ...kept.books, [book]: [...others, ...entries] };
}
