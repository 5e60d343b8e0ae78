import { Injectable } from '@angular/core';
import { BehaviorSubject } from 'rxjs';
import { nativeShellReady } from './native-shell';

export interface OpenedUrl {
  protocol: string;
  path: string;
  url: string;
}

/** The addresses of the app's own scheme with which other apps open the phone app. */
@Injectable({ providedIn: 'root' })
export class UrlService {
  readonly url = new BehaviorSubject<OpenedUrl | null>(null);

  constructor() {
    void nativeShellReady.then(() => {
      window.handleOpenURL = (address) => this.url.next(parse(address));
    });
  }
}

function parse(url: string): OpenedUrl | null {
  if (!url) return null;
  const [protocol = '', path = ''] = url.split(':/');
  return { protocol, path, url };
}
