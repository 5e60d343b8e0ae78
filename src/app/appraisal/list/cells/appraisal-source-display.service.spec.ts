/*
 * Checks which records get a logo and which get a tag. A table of records runs through one helper
 * that flattens the result to four values, and a separate test covers the tooltip, which the
 * helper leaves out.
 */
import { AppraisalSourceDisplayService, SourcedRecord } from './appraisal-source-display.service';

describe('AppraisalSourceDisplayService', () => {
  const service = new AppraisalSourceDisplayService();
  // Order of the result: picture, tag text, tag classes, picture class. The expected arrays below
  // depend on it.
  const show = (record: SourcedRecord) => {
    const { imageUrl, imageClass, tagDisplay } = service.getSourceDisplay(record);
    return [imageUrl, tagDisplay.display, tagDisplay.class, imageClass];
  };

  // The null has to be written out, because the service compares with null and would take a
  // missing field for a named source.
  const unnamed = { attribution_source: null };
  // The first record has a logo and still gets a tag, since the service lane goes before it;
  // "None" as a logo counts as no logo. Classes are compared as one string, so their order matters
  // too.
  it.each<[SourcedRecord, (string | null)[]]>([
    [
      { ...unnamed, serviceLane: 1, sourceLogo: 'https://logos.test/a.svg' },
      [null, 'serviceLane', 'service-lane known-source tag-display', null],
    ],
    [
      { ...unnamed, source: 'Quorvane Appraiser' },
      ['assets/images/logos/quorvane-dark.svg', null, null, null],
    ],
    [
      { ...unnamed, source: 'Palvero' },
      ['assets/images/logos/palvero-logo-dark.svg?cachebuster=1', null, null, null],
    ],
    [
      { ...unnamed, source: 'acquisition', sourceLogo: 'None' },
      [null, 'acquisition', 'tag-display known-source', null],
    ],
    [
      { ...unnamed, source: 'Midwest Auto', appraisal_origin: 'marketplaceAutomation' },
      [null, 'marketplace', 'tag-display known-source', null],
    ],
    [
      { ...unnamed, source: 'tolvan appraisal' },
      [null, 'appraisalAttribution.showroom.label', 'tag-display known-source', null],
    ],
    [
      { attribution_source: 'AFG', sourceLogo: 'https://logos.test/afg-logo-small.svg' },
      ['https://logos.test/afg-logo-small.svg', null, null, 'afg'],
    ],
    // A named source without a logo has a tag, not a broken picture.
    [
      { attribution_source: 'Dealer Website', source: 'Dealer Website', sourceLogo: 'None' },
      [null, 'dealerWebsite', 'from-dealer-website tag-display', null],
    ],
  ])('shows %j', (record, expected) => {
    expect(show(record)).toEqual(expected);
  });

  // With no logo, no known source and no special origin, the name itself becomes the tag and the
  // tooltip.
  it('explains a name that is cut short', () => {
    const { tagDisplay } = service.getSourceDisplay({ ...unnamed, source: 'Midwest Auto' });
    expect(tagDisplay).toEqual({
      display: 'Midwest Auto',
      class: 'truncated unknown-source tag-display',
      tooltip: 'Midwest Auto',
    });
  });
});
