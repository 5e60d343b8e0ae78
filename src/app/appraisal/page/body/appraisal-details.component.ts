import { Component, ElementRef, inject } from '@angular/core';
import { takeUntilDestroyed, toObservable } from '@angular/core/rxjs-interop';
import { AfterPictureDirective } from '@app/ui/after-picture.directive';
import { PageSectionsComponent } from '@app/vehicle/frame/page-sections.component';
import { AppraisalPageState } from '@app/vehicle/frame/page-state';
import { debounceTime, delay, fromEvent, skip } from 'rxjs';

/** The panels in which the vehicle is recorded. The head of the page is drawn before them, in two pieces. */
@Component({
  selector: 'appraisal-details',
  imports: [AfterPictureDirective, PageSectionsComponent],
  template: `
    <div *afterPicture="2" class="columns">
      <div class="left"><page-sections place="left" /></div>
      <div *afterPicture class="right">
        <div class="follows"><page-sections place="right" /></div>
      </div>
    </div>
    <page-sections *afterPicture="4" place="below" />
  `,
  styleUrl: './appraisal-details.component.scss',
})
export class AppraisalDetailsComponent {
  constructor() {
    const { nativeElement } = inject<ElementRef<HTMLElement>>(ElementRef);
    let read: string | undefined;
    fromEvent(document, 'scroll', { capture: true })
      .pipe(debounceTime(200), takeUntilDestroyed())
      .subscribe(() => {
        const seen = document.elementFromPoint(innerWidth / 4, 100);
        read = seen?.closest('page-sections > *')?.localName;
      });
    // A phone that is turned shows one column in place of two, or two in place of one.
    toObservable(inject(AppraisalPageState).isMobile)
      .pipe(skip(1), delay(0), takeUntilDestroyed())
      .subscribe(() => read && nativeElement.querySelector(read)?.scrollIntoView());
  }
}
