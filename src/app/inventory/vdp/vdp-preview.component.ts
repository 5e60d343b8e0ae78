/*
 * Prepares the vehicle's page for its template: the facts of the header as a list of metrics, and
 * the options that are not featured as one list, custom ones before the chrome ones. The props
 * come in ready for display.
 */
import { Component, OnInit, computed, input } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { VdpHeaderMetricComponent } from './vdp-header-metric.component';
import { type VdpHeaderMetric, createHeaderMetrics } from './vdp-header-metrics';
import type { VdpPreviewProps } from './vdp-preview-props';

/** The vehicle's page as it will look on the dealership's website. */
@Component({
  selector: 'vdp-preview',
  imports: [BrontIconComponent, TranslatePipe, VdpHeaderMetricComponent],
  templateUrl: './vdp-preview.component.html',
  styleUrl: './vdp-preview.component.scss',
})
export class VdpPreviewComponent implements OnInit {
  readonly props = input.required<VdpPreviewProps>();

  protected metrics: VdpHeaderMetric[] = [];
  protected readonly otherOptions = computed(() => [
    ...this.props().nonFeaturedCustomOptions,
    ...this.props().nonFeaturedChromeOptions,
  ]);

  ngOnInit(): void {
    // A required input has no value yet while the fields of the class are set up, and reading it
    // there throws. By ngOnInit it is bound.
    this.metrics = createHeaderMetrics(this.props());
  }
}
