/*
 * Decides how the source of an appraisal is shown. A record is first turned into a set of flags,
 * then one function picks a picture from them and, if there is none, another picks a tag. Flags
 * can overlap, so the order of the checks in those two functions settles which one wins. The
 * service keeps no state between calls.
 */
import { Injectable } from '@angular/core';
import {
  AppraisalAttribution,
  AppraisalOrigin,
  AttributionSource,
} from '@app/vehicle/record/model/codes';
import type { AppraisalRow } from '@app/vehicle/rows/row';

/** What tells where an appraisal came from. */
export type SourcedRecord = Pick<
  AppraisalRow,
  'sourceLogo' | 'source' | 'serviceLane' | 'attribution_source' | 'appraisal_origin'
>;

export interface SourceEvaluation {
  hasSourceLogo: boolean;
  /**
   * The record's own logo, or null when it has none; built-in pictures are chosen later.
   */
  imageUrl: string | null;
  isQuorvane: boolean;
  isPalvero: boolean;
  isPrivateSeller: boolean;
  isFromDealerWebsite: boolean;
  isServiceLane: boolean;
  isAuction: boolean;
  isAlgol: boolean;
  isAfg: boolean;
  isDarwin: boolean;
  isRoadster: boolean;
  /**
   * Outranks the checks by source name when the picture is chosen, even if the record then turns
   * out to have no logo.
   */
  hasAttributionSource: boolean;
  sourceMatchesAnyKnownAttribution: boolean;
}

export interface SourceTagDisplay {
  /** A key, or the name of a source that has none. */
  display: string | null;
  class: string | null;
  /**
   * Filled for unknown sources, whose name may be cut short; null for the other tags.
   */
  tooltip: string | null;
}

/**
 * Holds a picture or a tag, not both: with an imageUrl the fields of the tag are null.
 */
export interface SourceDisplay {
  imageClass: string | null;
  imageUrl: string | null;
  tagDisplay: SourceTagDisplay;
}

export const SourceDisplayClass = {
  KNOWN_SOURCE: 'known-source',
  UNKNOWN_SOURCE: 'unknown-source',
  TAG_DISPLAY: 'tag-display',
  TRUNCATED: 'truncated',
} as const;

const { KNOWN_SOURCE, UNKNOWN_SOURCE, TAG_DISPLAY, TRUNCATED } = SourceDisplayClass;

const palveroNames: readonly unknown[] = [AttributionSource.PALVERO_DOT_COM, 'Palvero'];
const attributions: readonly unknown[] = Object.values(AppraisalAttribution);
/**
 * One shared object for all results with a picture, so callers must not change it.
 */
const noTag: SourceTagDisplay = { display: null, class: null, tooltip: null };

/** Decides between the logo of a lead source and a small tag with its name. */
@Injectable({ providedIn: 'root' })
export class AppraisalSourceDisplayService {
  /**
   * The flags are independent: a service lane record can have a logo and a known source as well.
   */
  evaluateRecord(record: SourcedRecord | null | undefined): SourceEvaluation | null {
    if (!record) return null;
    const { source, sourceLogo, serviceLane } = record;
    // The text "None" means no logo, just like null or an empty string.
    const hasSourceLogo = !!sourceLogo && sourceLogo !== 'None';
    const imageUrl = hasSourceLogo ? sourceLogo : null;
    return {
      hasSourceLogo,
      imageUrl,
      isQuorvane:
        !!imageUrl?.includes('Quorvane-logo.svg') ||
        source === AttributionSource.QUORVANE_APPRAISER,
      isPalvero: palveroNames.includes(source),
      isPrivateSeller:
        !!imageUrl?.includes('PRIVATE_SELLER_3.svg') || source === AttributionSource.PRIVATE_SELLER,
      isFromDealerWebsite: source === AttributionSource.DEALER_WEBSITE,
      isServiceLane: !!serviceLane || source === AppraisalAttribution.ServiceLane,
      isAuction: source === AppraisalAttribution.AUCTION,
      isAlgol: source?.toLowerCase() === 'algol',
      isAfg: !!sourceLogo?.includes('afg-logo-small.svg'),
      isDarwin: !!sourceLogo?.includes('darwin_logo.png'),
      isRoadster: !!sourceLogo?.includes('roadster_logo.png'),
      hasAttributionSource: record.attribution_source !== null,
      sourceMatchesAnyKnownAttribution: attributions.includes(source),
    };
  }

  getSourceDisplay(record: SourcedRecord): SourceDisplay {
    const evaluation = this.evaluateRecord(record);
    // The type rules out a missing record, but one that slips through at run time ends here
    // instead of giving a half-filled result.
    if (!evaluation) throw new Error('record is required.');
    // The picture comes first because the tag depends on its absence.
    const imageUrl = imageOf(evaluation);
    return {
      imageClass: evaluation.isAfg ? 'afg' : null,
      imageUrl,
      tagDisplay: imageUrl ? noTag : tagOf(evaluation, record),
    };
  }
}

/**
 * The first matching line wins. A null result is a decision too: it sends the caller on to the
 * tag.
 */
function imageOf(source: SourceEvaluation): string | null {
  // These sources show their own logo or none. A record with attribution source "Dealer Website"
  // and logo "None" gives null here and so ends up with a tag.
  if (source.hasAttributionSource || source.isRoadster || source.isDarwin) return source.imageUrl;
  // These get a tag even when the record carries a logo, so this check must stay ahead of the last
  // line.
  if (source.isPrivateSeller || source.isFromDealerWebsite || source.isServiceLane) return null;
  // For the two sources here a built-in picture replaces whatever logo the record has.
  if (source.isQuorvane) return 'assets/images/logos/quorvane-dark.svg';
  if (source.isPalvero) return 'assets/images/logos/palvero-logo-dark.svg?cachebuster=1';
  return source.imageUrl;
}

/**
 * Goes from special to general, and the first match wins: a record with serviceLane 1 and an
 * auction source is tagged as service lane.
 */
function tagOf(evaluation: SourceEvaluation, record: SourcedRecord): SourceTagDisplay {
  const source = record.source ?? null;
  if (evaluation.isServiceLane)
    return tag('serviceLane', 'service-lane', KNOWN_SOURCE, TAG_DISPLAY);
  if (evaluation.isAuction) return tag('auction', 'auction', KNOWN_SOURCE, TAG_DISPLAY);
  if (evaluation.isFromDealerWebsite) {
    return tag('dealerWebsite', 'from-dealer-website', TAG_DISPLAY);
  }
  if (evaluation.isPrivateSeller) return tag('privateSeller', 'private-seller', TAG_DISPLAY);
  // Service lane and auction are known attributions as well, so they have to be handled above to
  // get their own class and key. What remains uses the source itself as the key, as "acquisition"
  // does.
  if (evaluation.sourceMatchesAnyKnownAttribution) return tag(source, TAG_DISPLAY, KNOWN_SOURCE);
  // The origin counts after the checks by source, so it cannot override a source that is known.
  if (record.appraisal_origin === AppraisalOrigin.MARKETPLACE_AUTOMATION) {
    return tag('marketplace', TAG_DISPLAY, KNOWN_SOURCE);
  }
  if (source === AttributionSource.TOLVAN_APPRAISAL) {
    return tag('appraisalAttribution.showroom.label', TAG_DISPLAY, KNOWN_SOURCE);
  }
  // The spread comes first so that the tooltip replaces the null from the helper. Without a
  // source, text and tooltip are both null, and the logo component draws nothing.
  return { ...tag(source, TRUNCATED, UNKNOWN_SOURCE, TAG_DISPLAY), tooltip: source };
}

/**
 * Classes are joined in the order given: "a" and "b" become "a b".
 */
function tag(display: string | null, ...classes: string[]): SourceTagDisplay {
  return { display, class: classes.join(' '), tooltip: null };
}
