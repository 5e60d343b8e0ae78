/** The rules about one appraisal under one name: `AppraisalUtils.isReadOnly(…)`. */
export * as AppraisalUtils from './rules/all';
