/* What the prompt needs, fetched together only when there is something to ask. */
export { MatDialog } from '@angular/material/dialog';
export { TimezonePromptChangeComponent } from './timezone-prompt-change.component';
