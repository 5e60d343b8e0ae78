import { inject } from '@angular/core';
import { ActivatedRoute } from '@angular/router';

/** The pages that the sections of appraisals and of leads share are told by their route which it is. */
export function sectionTypeOfRoute(): 'appraisals' | 'prospects' {
  const { type } = inject(ActivatedRoute).snapshot.data;
  if (type !== 'appraisals' && type !== 'prospects') throw new Error('Invalid Route Data Type');
  return type;
}
