import { bootstrapApplication } from '@angular/platform-browser';
import { provideRouter } from '@angular/router';
import { routes } from '@app/app.routes';
import { RootComponent } from '@app/shell/app/root.component';

bootstrapApplication(RootComponent, { providers: [provideRouter(routes)] }).catch((error) =>
  console.error(error),
);
