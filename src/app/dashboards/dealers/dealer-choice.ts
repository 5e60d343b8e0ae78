import { Injectable, signal } from '@angular/core';
import type { Choice } from '@app/core/common/choices';

/** The dealership that the dashboards are narrowed to. It lives as long as their page. */
@Injectable()
export class DealerChoice {
  readonly group = signal<Choice<string, string> | null>(null);
  readonly dealer = signal<Choice<string, string> | null>(null);
}
