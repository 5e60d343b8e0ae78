import { bootstrapApplication } from '@angular/platform-browser';
import { appConfig } from '@app/shell/app/app.config';
import { AppRootComponent } from '@app/shell/app/app-root.component';

bootstrapApplication(AppRootComponent, appConfig).catch((error) => console.error(error));
