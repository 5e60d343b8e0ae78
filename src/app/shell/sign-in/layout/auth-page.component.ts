import { Component } from '@angular/core';

/** The setting of the pages under /auth: a header, and below it one white box. */
@Component({
  selector: 'auth-page',
  template: `
    <ng-content select="[authHeader]" />
    <section class="box"><ng-content /></section>
  `,
  styleUrl: './auth-page.component.scss',
})
export class AuthPageComponent {}
