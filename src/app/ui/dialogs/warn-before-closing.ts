import { inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { UserScope } from '@app/core/state/user-scope';
import { fromEvent } from 'rxjs';

/** For a constructor: the browser asks before the page is closed or loaded anew with unsaved work. */
export function warnsBeforeClosing(isUnsaved: () => boolean): void {
  const userScope = inject(UserScope);
  fromEvent(window, 'beforeunload')
    .pipe(takeUntilDestroyed())
    .subscribe((event) => {
      // After a logout there is nothing left to keep.
      if (userScope.current && isUnsaved()) event.preventDefault();
    });
}
