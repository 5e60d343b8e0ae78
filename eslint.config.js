/*
 * Lint rules for the TypeScript files and Angular templates, with a ban on changing vehicle data
 * past the rules that guard it. ESLint goes through the entries in order, and where several set
 * the same rule for a file, the last one replaces the options of the former ones instead of adding
 * to them. That is why trustBypass is repeated wherever no-restricted-syntax is set again, and why
 * the order of the entries matters. The ban itself is put together from client names, the prefixes
 * of reading methods and the list of exempt files.
 */
import angular from 'angular-eslint';
import tseslint from 'typescript-eslint';

/**
 * Matches the mere mention of such a member, whether it is called or not, so passing
 * sanitizer.bypassSecurityTrustHtml on as a function is reported as well.
 */
const trustBypass = {
  selector: 'MemberExpression[property.name=/^bypassSecurityTrust/]',
  message: 'Outside markup and addresses go through the report frame and safeUrl.',
};

/**
 * What changes a vehicle, its offer or its customer on a back end asks the rules first, of the record as it is
 * by then. On a client, whatever isn't called like a reading is a change.
 */
const READINGS =
  'all|build|can|fetch|find|forget|get|has|invalidate|is|list|log|paginated|parse|read|render|search|textOf|user|validate|writeTo';
/**
 * Builds the ban for a list of client names, given as a regular expression. It finds a client that
 * stands alone or as the member of something, so itemApi.save(x) and this.itemApi.save(x) are both
 * reported, while this.itemApi.getItem(1) passes because its name begins with get. Only the
 * beginning of a method name is compared, so a new prefix in READINGS lets through whatever starts
 * with it.
 */
const pastTheGate = (clients) => ({
  selector: `CallExpression:matches([callee.object.name=/^(${clients})$/], [callee.object.property.name=/^(${clients})$/]):not([callee.property.name=/^(${READINGS})/])`,
  message:
    'Nobody has asked the rules whether this may be changed. Send it inside CtaRunService.once, store fields by RecordFieldsService, and edit by AppraisalStore or InventoryItemService. A file that asks them itself is named in eslint.config.js.',
});
/**
 * The clients watched throughout src/app, outside the exempt files and the specs.
 */
const VEHICLE_CLIENTS = 'appraisalApi|inventoryItemApi|itemApi|vehicleService';
/**
 * The wider list for folders that deal with vehicles, offers and customers. The pattern is
 * anchored at both ends, so .*Api takes in names that end in Api, such as reportsApi, but not
 * reportsApiUrl.
 */
const ALL_CLIENTS = `api|.*Api|brontide(Service)?|http|tolvan(Service)?|vehicleService|vexa`;

/** Files that ask the rules at the press, or are asked by those that do. */
const GATE = [
  // Clients carry out what they are told.
  '**/api/**',
  '**/*{.,-}api{,.service}.ts',
  'trade/offers/purchase/auction.service.ts',
  'vehicle/guidebooks/books/guidebook-{options.service,valuation-base}.ts',
  'vehicle/photos/gallery/inventory-photo-gallery.service.ts',
  'vehicle/printing/condition-report.service.ts',
  // The record, and vehicles in stock.
  'inventory/vdp/inventory-vdp.store.ts',
  'vehicle/history/bar/history-findings.service.ts',
  'vehicle/inventory-item/inventory-item.service.ts',
  'vehicle/record/opening/appraisal-create.service.ts',
  'vehicle/record/store/record-sender.service.ts',
  // What leaves the house.
  'automation/sidebar/automation-sale.service.ts',
  'people/chat/store/chat-starter.ts',
  'trade/actions/engine/{appraisal-conversion,delivery,record-fields,vehicle-sends}.service.ts',
  'trade/actions/{hvms/send-to-hvms,inventory-push/inventory-push,logistics/logistics-order}.service.ts',
  'trade/marketplace/store/{listing-purchase,marketplace}.service.ts',
  'trade/offers/get-offer/offer-run.service.ts',
  'trade/offers/manual-bid/ma-manual-bid-state.service.ts',
  'trade/offers/messages/offer-message.service.ts',
  'trade/offers/photo-request/consumer-photo-request.service.ts',
  'trade/offers/raise/increase-offer.service.ts',
  // Customers and lists.
  'appraisal/list/store/appraisal-list-data.service.ts',
  'automation/wholesale/ma-wholesale-inventory-data.service.ts',
  'people/customers/equity/customer-equity.service.ts',
  'people/customers/invitations/{driveway.store,prospect-driveway-appraisal-button.component}.ts',
  // These change no vehicle.
  'appraisal/reports/reports.service.ts',
  'demo/**',
  'inventory/templates/**',
  'vehicle/photos/overlay-manager/**',
  'vehicle/{scanner/devices,tags}/**',
].map((path) => `src/app/${path}`);

/**
 * Of the entries that set no-restricted-syntax, the first covers each TypeScript file, the next
 * adds the vehicle clients in src/app, and the third puts the longer client list in their place
 * for the folders it names. Files in GATE and specs are left out of the latter two and so keep
 * only the ban on trust bypasses. The entry for the outside frame lifts even that, which works
 * only as long as it stands after the others.
 */
export default tseslint.config(
  { ignores: ['dist/', '.angular/', 'node_modules/', 'src/assets/', 'test-results/'] },
  {
    files: ['**/*.ts'],
    extends: [...tseslint.configs.recommended, ...tseslint.configs.stylistic],
    rules: {
      '@typescript-eslint/no-empty-function': 'off',
      '@typescript-eslint/no-inferrable-types': 'off',
      '@typescript-eslint/consistent-type-definitions': 'off',
      '@typescript-eslint/no-unused-vars': [
        'error',
        { argsIgnorePattern: '^_', varsIgnorePattern: '^_', ignoreRestSiblings: true },
      ],
      eqeqeq: ['error', 'always', { null: 'ignore' }],
      'no-restricted-syntax': ['error', trustBypass],
      // `interface X extends Y {}` names a record that later gets members of its own.
      '@typescript-eslint/no-empty-object-type': [
        'error',
        { allowInterfaces: 'with-single-extends' },
      ],
    },
  },
  {
    files: ['src/**/*.ts'],
    extends: [...angular.configs.tsRecommended],
    processor: angular.processInlineTemplates,
    rules: {
      '@angular-eslint/component-selector': [
        'error',
        { type: 'element', prefix: '', style: 'kebab-case' },
      ],
      '@angular-eslint/directive-selector': [
        'error',
        { type: 'attribute', prefix: '', style: 'camelCase' },
      ],
      // Public names of outputs are fixed by their callers.
      '@angular-eslint/no-output-native': 'off',
      '@angular-eslint/no-output-on-prefix': 'off',
      '@angular-eslint/no-input-rename': 'off',
      '@angular-eslint/no-output-rename': 'off',
      'no-restricted-imports': [
        'error',
        { paths: [{ name: 'lodash', message: 'Use lodash-es through @app/core/utils.' }] },
      ],
    },
  },
  {
    files: ['src/app/**/*.ts'],
    ignores: [...GATE, '**/*.spec.ts'],
    rules: { 'no-restricted-syntax': ['error', trustBypass, pastTheGate(VEHICLE_CLIENTS)] },
  },
  {
    files: [
      'src/app/{appraisal,inventory,trade,vehicle}/**/*.ts',
      'src/app/{automation/{sidebar,wholesale},people/customers}/**/*.ts',
    ],
    ignores: [...GATE, '**/*.spec.ts'],
    rules: { 'no-restricted-syntax': ['error', trustBypass, pastTheGate(ALL_CLIENTS)] },
  },
  {
    files: ['src/**/*.html'],
    extends: [...angular.configs.templateRecommended, ...angular.configs.templateAccessibility],
  },
  {
    files: ['src/app/ui/display/outside-frame.component.ts'],
    rules: { 'no-restricted-syntax': 'off' },
  },
);
