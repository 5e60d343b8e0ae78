import { Injectable, inject } from '@angular/core';
import { ChangeQueue } from '@app/core/session/http/change-queue';
import { inTime } from '@app/core/session/http/in-time';
import { TolvanService, type TolvanReply } from '@app/core/session/tolvan/tolvan.service';
import { warnsBeforeClosing } from '@app/ui/dialogs/warn-before-closing';
import type { BookId } from '@app/vehicle/record/model/appraisal';
import { sameId } from '@app/vehicle/record/model/loose';
import {
  Observable,
  catchError,
  concatMap,
  from,
  lastValueFrom,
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

type SavedOptions = Partial<Record<OptionBook, SavedOption[]>>;

/** The options that the user chose in each book, for the open appraisal. */
@Injectable({ providedIn: 'root' })
export class GuidebookOptionsService {
  private readonly tolvan = inject(TolvanService);
  private readonly guidebookService = inject(GuidebookService);
  private saved: SavedOptions = {};
  private loading$: Observable<void> | null = null;
  private readonly changes = new ChangeQueue();

  constructor() {
    warnsBeforeClosing(() => this.changes.isBusy$.value);
    this.guidebookService.allGuidebookReset.subscribe(() => {
      this.saved = {};
      this.loading$ = null;
    });
  }

  /** One request for all books of an appraisal. */
  load(): Observable<void> {
    const id = this.guidebookService.appraisalId;
    if (!id) return of(undefined);
    const loading$ = (this.loading$ ??= this.tolvan
      .getRequest<TolvanReply<SavedOptions>>(`guidebookOptions/${id}`)
      .pipe(
        map(({ status, data }) => {
          if (status !== 0) throw new Error('The options of the guidebooks were refused');
          if (this.loading$ === loading$) this.saved = data ?? {};
        }),
        catchError((error: unknown) => {
          if (this.loading$ === loading$) this.loading$ = null;
          return throwError(() => error);
        }),
        shareReplay(1),
      ));
    return loading$;
  }

  getBookOptions(book: OptionBook): readonly SavedOption[] {
    return this.saved[book] ?? [];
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

  /** One after the other: the second change of an option needs the id that the first one got. */
  save(book: OptionBook, options: readonly SavedOption[]): Promise<void> {
    const list = (this.saved[book] ??= []);
    const apprId = this.guidebookService.appraisalId;
    const isKept = !!apprId && !this.guidebookService.isReadOnly;
    const save = async (option: SavedOption) => {
      const entry = { ...option, apprId };
      const held = this.findHeld(book, list, entry);
      const saved = isKept ? await this.send(book, entry, held) : entry;
      if (held) Object.assign(held, saved);
      else list.push(saved);
    };
    const saves$ = this.changes.send(() => from(options).pipe(concatMap(save)), apprId);
    return lastValueFrom(saves$, { defaultValue: undefined });
  }

  private findHeld(
    book: OptionBook,
    list: readonly SavedOption[],
    entry: SavedOption,
  ): SavedOption | undefined {
    const { code } = FIELDS[book];
    return list.find((each) => sameId(each[code], entry[code]));
  }

  private async send(
    book: OptionBook,
    entry: SavedOption,
    held: SavedOption | undefined,
  ): Promise<SavedOption> {
    const { id, selected } = FIELDS[book];
    // Their own path: what stands below a book's is answered from the cache.
    const path = `guidebookOptions/${book}`;
    const request = held?.[id]
      ? this.tolvan.putRequest<TolvanReply<SavedOption>>(`${path}/${String(held[id])}`, {
          [selected]: entry[selected],
        })
      : this.tolvan.postRequest<TolvanReply<SavedOption>>(path, entry);
    const { status, data } = await inTime(request);
    if (status !== 0) throw new Error(`The guidebook option was refused (${status})`);
    return held?.[id] ? entry : { ...entry, [id]: data?.[id] };
  }
}
