/*
 * Holds the current banner configuration and hands it to whoever subscribes, late subscribers
 * included.
 */
import { Injectable } from '@angular/core';
import { BehaviorSubject, Observable } from 'rxjs';

export interface BannerConfig {
  /** Without a text there is no banner. */
  text?: string;
  link?: { text: string; handler: () => void };
  styles?: Record<string, string>;
}

@Injectable({ providedIn: 'root' })
export class BannerService {
  private readonly config = new BehaviorSubject<BannerConfig | null>(null);
  readonly bannerConfig: Observable<BannerConfig | null> = this.config.asObservable();

  configureBanner(config: BannerConfig): void {
    // Replaces the whole configuration: a link or styles left out here are gone, not merged from
    // before.
    this.config.next(config);
  }
}
