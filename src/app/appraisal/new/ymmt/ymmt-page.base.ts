import { Directive, OnInit, inject, signal } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import { BaseComponent } from '@app/core/base/base-component';
import { logError } from '@app/core/session/http/errors';
import { TolvanService } from '@app/core/session/tolvan/tolvan.service';
import { AppraisalApi } from '@app/vehicle/record/api/appraisal.api';
import type { Observable } from 'rxjs';
import { isAttributionMissing } from '../dialog/attribution-gate';

/** One step of the way from a year to a trim: a list of the catalogue to choose from. */
@Directive()
export abstract class YmmtPage<Entry> extends BaseComponent implements OnInit {
  protected readonly appraisalApi = inject(AppraisalApi);
  private readonly route = inject(ActivatedRoute);
  private readonly router = inject(Router);
  private readonly tolvanService = inject(TolvanService);

  /** The steps taken so far. */
  protected readonly params = this.route.snapshot.params as {
    readonly year: string;
    readonly make: string;
    readonly model: string;
  };
  protected readonly entries = signal<readonly Entry[]>([]);
  protected readonly hasLoaded = signal(false);
  protected readonly hasFailed = signal(false);
  protected readonly isLocked = isAttributionMissing();

  ngOnInit(): void {
    this.load();
  }

  protected abstract lookUp(): Observable<Entry[] | null>;

  /** Where the catalogue has the list: its failed replies are kept, too. */
  protected abstract readonly endpoint: string;

  protected load(): void {
    this.hasFailed.set(false);
    this.hasLoaded.set(false);
    this.takeUntilDestroyed(this.lookUp()).subscribe({
      next: (entries) => {
        this.entries.set(entries ?? []);
        this.hasLoaded.set(true);
      },
      error: (error: unknown) => {
        logError(error);
        this.tolvanService.forget(this.endpoint);
        this.hasFailed.set(true);
      },
    });
  }

  /** The next step is a segment more. */
  protected goOn(segment: string | number): void {
    void this.router.navigate([segment], { relativeTo: this.route });
  }

  protected goBack(): void {
    history.back();
  }
}
