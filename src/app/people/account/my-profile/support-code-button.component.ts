import { Component } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';

/** The co-browsing script answers the click with the code that a support agent asks for. */
@Component({
  selector: 'support-code-button',
  imports: [TranslatePipe],
  template: `
    <a href="#upscope-lookup-code" (click)="$event.preventDefault()">{{
      'common.supportCode' | translate
    }}</a>
  `,
  styles: `
    a {
      color: var(--color-blue);
      text-decoration: none;
    }
  `,
})
export class SupportCodeButtonComponent {}
