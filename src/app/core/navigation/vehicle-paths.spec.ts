import { listInsteadOfRecord } from './vehicle-paths';

const AUTOMATION = '/marketplace-automation';

it.each([
  ['/appraisal/5001?ctaView=x', '/report/active'],
  [`${AUTOMATION}/selling/inventory/1ZZ`, `${AUTOMATION}/lists/selling`],
  [`${AUTOMATION}/rules-engine/rule/v2/7/configuration`, `${AUTOMATION}/rules-engine/rules/active`],
  [`${AUTOMATION}/rules-engine/rule/v2/new/configuration`, null],
  ['/reports/valuations/history?search=Honda', null],
])('leads from %s of a former dealership to %s', (url, list) => {
  expect(listInsteadOfRecord(url)).toBe(list ?? url);
});
