import { Injectable } from '@angular/core';
import { ReplaySubject } from 'rxjs';

type SidebarCall = 'hide' | 'show' | 'slideIn';

/** What pages and controls ask of the sidebar, which loads with the first login. */
@Injectable({ providedIn: 'root' })
export class SidebarCalls {
  private readonly calls = new ReplaySubject<SidebarCall>(1);
  readonly calls$ = this.calls.asObservable();

  hide(): void {
    this.calls.next('hide');
  }

  show(): void {
    this.calls.next('show');
  }

  slideIn(): void {
    this.calls.next('slideIn');
  }
}
