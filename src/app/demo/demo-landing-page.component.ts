import { Component } from '@angular/core';
import { RouterLink, RouterLinkActive, RouterOutlet } from '@angular/router';
import { DemoSection } from './demo-section';

/** The list of demos, with the chosen one beside it. */
@Component({
  selector: 'demo-landing-page',
  imports: [RouterLink, RouterLinkActive, RouterOutlet],
  template: `
    <nav>
      <a href="/" (click)="navigateBackToApp($event)">&lt;&lt; back to App</a>
      @for (section of demoSections; track section.label) {
        <h2>{{ section.label }}</h2>
        @for (demo of section.demos; track demo.route) {
          <a [routerLink]="demo.route" routerLinkActive="current" ariaCurrentWhenActive="page">{{
            demo.text
          }}</a>
        }
      }
    </nav>
    <main><router-outlet /></main>
  `,
  styleUrl: './demo-landing-page.component.scss',
})
export class DemoLandingPageComponent {
  protected readonly demoSections = [...DemoSection.ALL];

  /** Loads the page anew, so that the application starts with its frame. */
  protected navigateBackToApp(event: Event): void {
    event.preventDefault();
    location.assign('/');
  }
}
