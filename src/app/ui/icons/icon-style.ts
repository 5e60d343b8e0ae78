import type { IconName } from './icon-names';
import type { SvgIconName } from './icon-registry.service';

/** What an icon looks like, built once by the placing component and handed over whole. */
export interface IconStyle {
  height?: number | null;
  width?: number | null;
  lineHeight?: number | null;
  fontSize?: number | null;
  borderRadius?: string | null;
  color?: string | null;
  backgroundColor?: string | null;
  isCircle?: boolean | null;
  circleDiameter?: string | null;
  iconName?: IconName | null;
  svgIcon?: SvgIconName | null;
}
