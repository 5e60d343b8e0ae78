import type { UserProfile } from '@app/core/session/model/user';
import { AddOnId } from '@app/people/credentials/add-on-id';

/** What the card of an outside service shows and offers. */
export interface AddOnBlockConfig {
  id: AddOnId;
  title: string | null;
  description: string;
  photo: string;
  /** What a logo says that stands without a title. */
  photoText?: string;
  hasOnOffSwitch: boolean;
  hasCustomSetup: boolean;
  profileField: keyof UserProfile | null;
  buttonText?: string;
}

type Fields = Pick<AddOnBlockConfig, 'title' | 'description' | 'photo' | 'profileField'> &
  Partial<AddOnBlockConfig>;

const text = (name: string) => `addOnBlock.${name}`;
const config = (id: AddOnId, fields: Fields): AddOnBlockConfig => ({
  id,
  hasOnOffSwitch: false,
  hasCustomSetup: false,
  ...fields,
  photo: `assets/images/logos/${fields.photo}`,
});
/** A guidebook is switched on and off. */
const book = (id: AddOnId, fields: Fields) => config(id, { ...fields, hasOnOffSwitch: true });
/** An account is set up in a dialog of its own. */
const account = (id: AddOnId, fields: Omit<Fields, 'title'>) =>
  config(id, { ...fields, title: null, hasCustomSetup: true });

export const AddOnCatalogue: Readonly<Record<AddOnId, AddOnBlockConfig>> = {
  BlackBook: book(AddOnId.BlackBook, {
    title: text('blackBook.title'),
    description: text('blackBook.description'),
    photo: 'blackbook-logo-light.svg',
    profileField: 'show_blackbook_valuation',
  }),
  CanadianBlackBook: book(AddOnId.CanadianBlackBook, {
    title: text('canadianBlackBook.title'),
    description: text('canadianBlackBook.description'),
    photo: 'canadian-blackbook-logo-light.svg',
    profileField: 'enable_canadian_blackbook',
  }),
  Nada: book(AddOnId.Nada, {
    title: '',
    description: text('nada.description'),
    photo: 'jdp-logo.svg',
    photoText: 'J.D. Power',
    profileField: 'enable_nada',
  }),
  Kbb: book(AddOnId.Kbb, {
    title: text('kbb.title'),
    description: text('kbb.description'),
    photo: 'kbb-logo-light.svg',
    profileField: 'show_kbb_valuation',
  }),
  Mmr: book(AddOnId.Mmr, {
    title: text('mmr.title'),
    description: text('mmr.description'),
    photo: 'mmr-logo-light.svg',
    profileField: 'show_mmr_valuation',
  }),
  Monroney: account(AddOnId.Monroney, {
    description: text('monroney.description'),
    photo: 'monroney-logo.svg',
    photoText: 'Monroney',
    profileField: 'monroney_allowed',
  }),
  Carfax: account(AddOnId.Carfax, {
    description: text('carfax.description'),
    photo: 'carfax-logo.svg',
    photoText: 'CARFAX',
    profileField: 'carfax_allowed',
  }),
  CarfaxCanada: account(AddOnId.CarfaxCanada, {
    description: text('carfax.description'),
    photo: 'carfax-canada-logo.svg',
    photoText: 'CARFAX Canada',
    profileField: 'carproof_allowed',
  }),
  Autocheck: account(AddOnId.Autocheck, {
    description: text('autocheck.description'),
    photo: 'autocheck-logo.svg',
    photoText: 'AutoCheck',
    profileField: 'autocheck_allowed',
  }),
  Kestrin: account(AddOnId.Kestrin, {
    description: text('kestrin.description'),
    photo: 'kestrin-logo.svg',
    photoText: 'Kestrin',
    profileField: null,
    buttonText: text('kestrin.buttonText'),
  }),
};
