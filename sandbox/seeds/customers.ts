/*
 * Builds made-up customers from small built-in lists of names, streets and places. The caller
 * passes in the dice and says whether the customer is Canadian, and that flag alone decides which
 * place list is drawn from. The result is a plain object, not stored here, so the caller gives it
 * an id if it needs one.
 */
import type { Dice } from '../core/numbers.ts';

export interface Customer {
  firstname: string;
  lastname: string;
  email: string;
  phone: string;
  address1: string;
  city: string;
  state: string;
  zip: string;
}

const FIRST_NAMES =
  'Abigail Adrian Aisha Amir Andre Angela Bianca Brandon Brian Camila Carmen Cedric Chloe Claire Connor Daniela Darnell Denise Diego Elena Emily Ethan Fatima Felix Gloria Grant Hannah Hector Imani Isaac Jamal Jenna Joel Karen Keisha Kevin Laura Leon Linda Lucas Malik Maria Megan Miguel Naomi Nina Omar Paige Patrick Priscilla Quentin Rachel Rafael Renee Rosa Samir Sandra Sean Simone Tamara Terrence Tyler Valerie Victor Wendy Xavier Yolanda Zoe'.split(
    ' ',
  );
const LAST_NAMES =
  "Abbott Alvarez Baker Barnes Bennett Bhatt Bishop Brooks Castillo Chen Cho Coleman Cruz Dawson Delgado Diaz Edwards Ellis Fischer Flores Foster Garner Gibson Greene Hansen Harper Hayes Hoffman Hughes Ibrahim Jansen Jensen Kaplan Khan Kim Kowalski Lambert Lopez Marsh Mendoza Miller Moreno Murphy Nguyen Novak O'Brien Okafor Olson Park Patel Pearson Perez Quinn Ramirez Reyes Romero Rossi Sanders Schmidt Shah Silva Simmons Sullivan Tran Turner Vargas Walsh Weber Wright Young".split(
    ' ',
  );
const STREETS = [
  'Maple Ave',
  'High St',
  'Lakeview Dr',
  'Cedar Ln',
  'Broad St',
  'Sunset Blvd',
  'Mill Rd',
];

/**
 * City, state, zip and area code are drawn as one tuple, so the phone prefix fits the city.
 * Canadian rows keep a province and a postal code in the same slots.
 */
type Place = [city: string, state: string, zip: string, areaCode: string];

const UNITED_STATES: Place[] = [
  ['Columbus', 'OH', '43215', '614'],
  ['Westerville', 'OH', '43081', '614'],
  ['Dayton', 'OH', '45402', '937'],
  ['Newark', 'OH', '43055', '740'],
  ['Cincinnati', 'OH', '45202', '513'],
];
const CANADA: Place[] = [
  ['Toronto', 'ON', 'M4C 1B5', '416'],
  ['Mississauga', 'ON', 'L5B 2C9', '905'],
  ['Oakville', 'ON', 'L6H 3K1', '905'],
];

/**
 * The draws run in a fixed order: names, place, phone digits, street number, street. An extra draw
 * in between shifts what the later ones receive from the same dice.
 */
export function makeCustomer(dice: Dice, isCanadian: boolean): Customer {
  const [firstname, lastname] = [dice.pick(FIRST_NAMES), dice.pick(LAST_NAMES)];
  const [city, state, zip, areaCode] = dice.pick(isCanadian ? CANADA : UNITED_STATES);
  return {
    firstname,
    lastname,
    email: `${firstname}.${lastname}@mail.test`.toLowerCase().replace("'", ''),
    phone: `${areaCode}5550${dice.between(100, 199)}`,
    address1: `${dice.between(12, 4800)} ${dice.pick(STREETS)}`,
    city,
    state,
    zip,
  };
}
