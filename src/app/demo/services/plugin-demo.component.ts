import { AfterViewInit, Component, ElementRef, signal, viewChild } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { EmbeddingMessage } from '@app/core/embedding/embedding-message';
import { PillButtonComponent } from '@app/ui/buttons/pill-button.component';
import { AttributionSource } from '@app/vehicle/record/model/codes';

const AUCTION_TYPES: readonly string[] = [
  AttributionSource.AAA,
  AttributionSource.ACV,
  AttributionSource.ADESA,
  AttributionSource.AFG,
  AttributionSource.ALGOL,
  AttributionSource.AUCTION_EDGE,
  AttributionSource.AUTO_REMARKETERS,
  AttributionSource.AUTOOMBRIN,
  AttributionSource.BACKLOTCARS,
  AttributionSource.CARGURUS,
  AttributionSource.CARMAX,
  AttributionSource.CAROFFER,
  AttributionSource.DEALER_CENTER,
  AttributionSource.EBAY,
  AttributionSource.EBLOCK,
  AttributionSource.EDGE_PIPELINE,
  AttributionSource.FACEBOOK,
  AttributionSource.FLEX_CAFE,
  AttributionSource.IAS,
  AttributionSource.MANHEIM,
  AttributionSource.OVE,
  AttributionSource.SMART_AUCTION,
  AttributionSource.VAN,
  AttributionSource.VAUTO,
  AttributionSource.VELOCICAST,
];

/** Plays the page of the browser tool that embeds the application. */
@Component({
  selector: 'plugin-demo',
  imports: [FormsModule, PillButtonComponent],
  templateUrl: './plugin-demo.component.html',
  styleUrl: './plugin-demo.component.scss',
  host: { '(window:message)': 'receiveMessage($event)' },
})
export default class PluginDemoComponent implements AfterViewInit {
  private readonly frame = viewChild.required<ElementRef<HTMLIFrameElement>>('frame');

  protected readonly auctionTypes = AUCTION_TYPES;
  protected readonly auctionType = signal<string>(AttributionSource.MANHEIM);
  protected readonly grade = signal('3');
  protected readonly mileage = signal('12345');
  protected readonly odometerUnit = signal('mi');
  protected readonly vin = signal('4T1BK1EB6FU145866');
  protected readonly trim = signal('Limited 4 door');
  protected readonly exteriorColor = signal('black');
  protected readonly interiorColor = signal('beige');

  protected readonly showTools = signal(true);
  protected readonly forceShowModeToggle = signal(true);
  protected readonly dontPersistSession = signal(false);
  protected readonly ready = signal(false);

  ngAfterViewInit(): void {
    this.reload();
  }

  protected create(): void {
    if (!this.ready()) return;
    this.frame().nativeElement.contentWindow?.postMessage(
      this.getPostmessageObjct(),
      location.origin,
    );
  }

  protected reload(): void {
    this.ready.set(false);
    this.frame().nativeElement.src = this.getIframeUrl();
  }

  protected receiveMessage({ data, source, origin }: MessageEvent): void {
    const isReady = data?.message_type === EmbeddingMessage.READY;
    if (isReady && source !== window.top && origin === location.origin) this.ready.set(true);
  }

  private getIframeUrl(): string {
    const flags = [
      this.showTools() && 'showTools=true',
      this.forceShowModeToggle() && 'forceShowModeToggle=true',
      this.dontPersistSession() && 'persistentSession=false',
    ];
    return `${location.origin}/plugin?${flags.filter((flag) => !!flag).join('&')}`;
  }

  private getPostmessageObjct() {
    return {
      auction_type: this.auctionType(),
      ext_color: this.exteriorColor(),
      grade: this.grade(),
      int_color: this.interiorColor(),
      mileage: this.mileage(),
      odometer_unit: this.odometerUnit(),
      message_type: EmbeddingMessage.CREATE_APPRAISAL,
      trim: this.trim(),
      vin: this.vin(),
      type: 'new',
    };
  }
}
