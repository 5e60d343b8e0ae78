/*
 * Static data for the cards of the outside services, without any rule on who may see them. The
 * order of the array is the order on screen, since the list that draws it filters but doesn't
 * sort.
 */
import { AddOnId } from '@app/people/credentials/add-on-id';

/** What the card of an outside service shows and offers. */
export interface AddOnBlockConfig {
  id: AddOnId;
  photo: string;
  /** What the logo says. */
  photoText: string;
  /**
   * A translation key, not the text itself.
   */
  description: string;
  /**
   * Also a translation key; without it the button reads 'common.setup'.
   */
  buttonText?: string;
}

const { Monroney, Carfax, Autocheck, Kestrin } = AddOnId;
/**
 * For 'carfax' this gives 'assets/images/logos/carfax-logo.svg'.
 */
const photoOf = (name: string) => `assets/images/logos/${name}-logo.svg`;

/** In the order of their cards. */
export const AddOnCatalogue: readonly AddOnBlockConfig[] = [
  {
    id: Monroney,
    photo: photoOf('monroney'),
    photoText: 'Monroney',
    description: 'addOnBlock.monroney.description',
  },
  {
    id: Carfax,
    photo: photoOf('carfax'),
    photoText: 'CARFAX',
    description: 'addOnBlock.carfax.description',
  },
  {
    id: Autocheck,
    photo: photoOf('autocheck'),
    photoText: 'AutoCheck',
    description: 'addOnBlock.autocheck.description',
  },
  {
    id: Kestrin,
    photo: photoOf('kestrin'),
    photoText: 'Kestrin',
    description: 'addOnBlock.kestrin.description',
    buttonText: 'addOnBlock.kestrin.buttonText',
  },
];
