import { BrontideColor } from '@app/core/common/colors';
import type { Choice } from '@app/ui/forms/inputs/choice';

/** How a tag is drawn. */
export class TagDisplayExt {
  iconBorderRadius: string | null = '50%';
  iconBgColor: string | null = null;
  iconName: 'circle' | null = 'circle';
  iconColor: string | null = BrontideColor.Black;
  backgroundColor: string | null = null;
  textColor: string | null = null;
  /** Takes the place of the icon. */
  iconImgSrc: string | null = null;

  static create(partial: Partial<TagDisplayExt> = {}): TagDisplayExt {
    return Object.assign(new TagDisplayExt(), partial);
  }
}

/** A mark on vehicles. Its name is its identity everywhere, letter case included. */
export class Tag {
  name: string | null = null;
  description: string | null = null;
  status: string | number | null = null;
  _ext = new TagDisplayExt();

  static create(partial: Partial<Omit<Tag, '_ext'>> & { _ext?: Partial<TagDisplayExt> } = {}): Tag {
    return Object.assign(new Tag(), partial, { _ext: TagDisplayExt.create(partial._ext) });
  }
}

/** A tag as the back end sends it. */
export type TagRecord = Partial<Omit<Tag, '_ext'>>;

export interface TagChoice extends Choice<string> {
  data: Tag;
}

export const TagItemType = { APPRAISAL: 'appraisalinfo', INVENTORY: 'inventoryitem' } as const;
export type TagItemType = (typeof TagItemType)[keyof typeof TagItemType];

/** The first two are ordinary tags with colours of their own; the last is never stored. */
export const BuiltInTagName = {
  OFFSITE: 'Offsite',
  FAVORITE: 'Favorite',
  PURCHASED: 'Purchased',
} as const;
export type BuiltInTagName = (typeof BuiltInTagName)[keyof typeof BuiltInTagName];
