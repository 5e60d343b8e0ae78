import { AppraisalTagsSelectComponent } from './appraisal-tags-select.component';
import { InventoryTagsSelectComponent } from './inventory-tags-select.component';
import { RecordTagsDisplaysComponent } from './record-tags-displays.component';
import { TagDisplayComponent } from './tag-display.component';
import { TagsDisplaysComponent } from './tags-displays.component';
import { TagsMultiselectCheckboxesComponent } from './tags-multiselect-checkboxes.component';
import { TagsMultiselectComponent } from './tags-multiselect.component';

/** The tag components, for `imports` in one word. */
export const TagsModule = [
  AppraisalTagsSelectComponent,
  InventoryTagsSelectComponent,
  RecordTagsDisplaysComponent,
  TagDisplayComponent,
  TagsDisplaysComponent,
  TagsMultiselectCheckboxesComponent,
  TagsMultiselectComponent,
] as const;
