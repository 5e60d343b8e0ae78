/*
 * Converts tags between the forms used here: back-end records, tags with display settings, choices
 * for selects and the id-and-name pairs of an appraisal. The functions keep no state. Colours come
 * from a small table looked up by exact name, with black for names that aren't in it.
 */
import { BrontideColor } from '@app/core/common/colors';
import { union } from 'lodash-es';
import { BuiltInTagName, Tag, TagChoice, TagDisplayExt, TagRecord } from './tag';

const colorsByName: Record<string, string> = {
  [BuiltInTagName.OFFSITE]: BrontideColor.Terracotta,
  [BuiltInTagName.FAVORITE]: BrontideColor.Wisteria,
};

export const TagUtils = {
  /** The form in which an appraisal holds its tags. */
  toTolvanTags(names?: readonly string[] | null): { id: string; name: string }[] {
    return (names ?? []).map((name) => ({ id: name, name }));
  },

  /** A look at the item may have brought its former tags back while they were being saved. */
  withSettled(names: readonly string[], settled: Record<string, boolean>): string[] {
    // A name that settled doesn't mention stays, true adds it at the end if it is missing, and
    // false drops it: ['a', 'b'] with { b: false, c: true } gives ['a', 'c'].
    return union(names, Object.keys(settled)).filter((name) => settled[name] ?? true);
  },

  toTagChoices(tags?: readonly Tag[] | null): TagChoice[] {
    return (tags ?? []).map((tag) => toChoice(tag));
  },

  toTagChoice(tag?: Tag | null): TagChoice | null {
    return tag ? toChoice(tag) : null;
  },

  extendTag,

  lookupColorByName(name?: string | null): string {
    return colorOf(name);
  },

  createPurchasedTag(): Tag {
    return Tag.create({
      name: BuiltInTagName.PURCHASED,
      _ext: {
        iconColor: BrontideColor.White,
        textColor: BrontideColor.White,
        backgroundColor: BrontideColor.Green,
        iconBorderRadius: null,
        iconImgSrc: 'assets/images/dollar-check.svg',
      },
    });
  },
};

/**
 * A record that is surely there gives a Tag, which spares such callers a null check.
 */
function extendTag(tag: TagRecord): Tag;
function extendTag(tag: TagRecord | null | undefined): Tag | null;
function extendTag(tag: TagRecord | null | undefined): Tag | null {
  if (!tag) return null;
  const color = colorOf(tag.name);
  const _ext = TagDisplayExt.create({ iconColor: color, iconBgColor: color });
  // Tag.create() supplies null for fields the record lacks; _ext comes last so that it replaces
  // the default one.
  return { ...Tag.create(), ...tag, _ext };
}

function toChoice(tag: Tag): TagChoice {
  const name = tag.name ?? '';
  return { id: name, label: name, data: tag };
}

function colorOf(name?: string | null): string {
  return colorsByName[name ?? ''] ?? BrontideColor.Black;
}
