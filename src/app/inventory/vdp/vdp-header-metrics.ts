/*
 * Turns the preview's props into the facts of the page's header, in the order of the array.
 * Missing facts arrive here as 'N/A', except for the engine, which is null then.
 */
import { BrontideColor } from '@app/core/common/colors';
import type { IconName } from '@app/ui/icons/icon-names';
import type { VdpPreviewProps } from './vdp-preview-props';

export interface VdpHeaderMetric {
  label: string;
  value: string | null;
  iconName: IconName;
  iconColor?: string;
  hasLowercaseValue?: boolean;
}

/**
 * With an extColorCode of "#aa0000" the exterior color is a circle filled with it; with null it is
 * a help_outline icon in GrayChateau.
 */
export const createHeaderMetrics = (props: VdpPreviewProps): VdpHeaderMetric[] => [
  { label: 'condition', value: props.condition, iconName: 'assignment' },
  {
    label: 'exteriorColor',
    value: props.extColorName,
    iconName: props.extColorCode ? 'circle' : 'help_outline',
    iconColor: props.extColorCode ?? BrontideColor.GrayChateau,
  },
  { label: 'style', value: props.style, iconName: 'directions_car' },
  { label: 'engine', value: props.engine, iconName: 'build' },
  { label: 'odometer', value: props.odometerDisplay, iconName: 'speed' },
  {
    label: 'interiorColor',
    value: props.intColorName,
    iconName: 'circle',
    iconColor: BrontideColor.White,
  },
  {
    label: 'common.mpg',
    value: props.mpgDisplay,
    iconName: 'local_gas_station',
    hasLowercaseValue: true,
  },
  { label: 'transmission', value: props.transmission, iconName: 'settings' },
];
