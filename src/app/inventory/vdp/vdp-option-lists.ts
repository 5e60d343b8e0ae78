import { replaceAt } from '@app/core/utils/lists';
import { sortBy, uniqBy } from 'lodash-es';
import type { VdpOption } from './vdp-option';

type Options = readonly VdpOption[];

export const activeOf = (options: Options | null | undefined): VdpOption[] =>
  (options ?? []).filter(({ archived }) => !archived);

export const oncePerName = (options: Options | null | undefined): VdpOption[] =>
  uniqBy(options, 'name');

/** An option may have the name of something that every object has, such as "constructor". */
export const isOn = (byName: Record<string, boolean>, name: string): boolean =>
  Object.hasOwn(byName, name) && !!byName[name];

const replaceBy =
  (key: 'id' | 'name') =>
  (option: VdpOption, options: Options): VdpOption[] =>
    replaceAt(
      option,
      options.findIndex((one) => one[key] === option[key]),
      options,
    );

export const replaceOptionInOptionsById = replaceBy('id');
export const replaceOptionInOptionsByName = replaceBy('name');

/** What can be offered: the vehicle's own record of an option goes before the other lists. */
export function combine(...lists: Options[]): VdpOption[] {
  return sortBy(oncePerName(activeOf(lists.flat())), 'name');
}
