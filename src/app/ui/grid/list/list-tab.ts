import type { IconName } from '@app/ui/icons/icon-names';

/** A tab over a list: the list it leads to and how it reads. */
export interface ListTab {
  id: string | number | null;
  label: string | null;
  icon: IconName | null;
  iconColor: string | null;
  /** In place of the label on phones. */
  mobileLabel: string | null;
  navLink: string | unknown[] | null;
  disabled: boolean;
}

export const ListTab = {
  create(partial?: Partial<ListTab> | null): ListTab {
    return {
      id: null,
      label: null,
      icon: null,
      iconColor: null,
      mobileLabel: null,
      navLink: null,
      disabled: false,
      ...partial,
    };
  },

  createMany: (tabs?: readonly Partial<ListTab>[] | null) => (tabs ?? []).map(ListTab.create),
};
