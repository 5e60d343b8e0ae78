import { inject } from '@angular/core';
import { Routes, UrlMatchResult, UrlSegment } from '@angular/router';
import { UnsavedWork } from '@app/shell/guards/leave.guard';
import { VdpTemplateBuilderPageComponent } from './vdp-template-builder-page.component';
import { VdpTemplatesGuard } from './vdp-templates.guard';
import { VdpTemplatesStore } from './vdp-templates.store';

function unsavedWork(): UnsavedWork {
  const store = inject(VdpTemplatesStore);
  return { isPending: () => store.hasUnsavedChanges(), forget: () => store.endEditing() };
}

/** One route for both forms of the address: the page stays when a template is chosen. */
function matchTemplates(segments: UrlSegment[]): UrlMatchResult | null {
  const [list, templateId] = segments;
  if (list?.path !== 'templates' || segments.length > 2) return null;
  return { consumed: segments, posParams: { ...(templateId && { templateId }) } };
}

export const vdpTemplatesRoutes: Routes = [
  {
    path: '',
    providers: [VdpTemplatesGuard, { provide: UnsavedWork, useFactory: unsavedWork }],
    canActivate: [VdpTemplatesGuard],
    canDeactivate: [VdpTemplatesGuard],
    children: [
      { path: '', pathMatch: 'full', redirectTo: 'templates' },
      { matcher: matchTemplates, component: VdpTemplateBuilderPageComponent },
    ],
  },
];
