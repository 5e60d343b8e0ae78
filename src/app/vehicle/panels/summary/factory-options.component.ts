/*
 * Lists a vehicle's factory and standard equipment in columns, sorted by name. On init it takes a
 * reply handed in by the parent, or else fetches one for a valid VIN, and both ways end in the
 * same evaluation. Where there is nothing to list, or the request fails, the host gets the hidden
 * class and takes up no room.
 */
import { Component, OnInit, inject, input, output, signal } from '@angular/core';
import { BaseComponent } from '@app/core/base/base-component';
import { isValidVin } from '@app/core/platform/vin';
import {
  type ChromeData,
  type FactoryOption,
  VehicleService,
} from '@app/core/session/tolvan/vehicle.service';
import { CrSectionHeaderComponent } from './cr-section-header.component';

/** What the vehicle was built with, as its VIN tells. */
@Component({
  selector: 'factory-options',
  imports: [CrSectionHeaderComponent],
  template: `
    <cr-section-header text="factoryOptions" />
    <ul>
      @for (option of allFactoryOptions(); track $index) {
        <li [title]="option">{{ option }}</li>
      }
    </ul>
  `,
  styles: `
    :host {
      display: block;
    }

    :host(.hidden) {
      display: none;
    }

    ul {
      column-gap: var(--space-4);
      column-count: var(--factory-options-columns, 4);
      font-size: 12px;
      line-height: 20px;
    }

    li {
      overflow: hidden;
      text-overflow: ellipsis;
      white-space: nowrap;
    }

    li::before {
      content: '• ';
    }

    @media screen and (max-width: 1023px) {
      ul {
        column-count: var(--factory-options-columns, 2);
      }
    }

    @media screen and (max-width: 767px) {
      ul {
        column-count: 1;
      }
    }

    @media print {
      :host {
        break-inside: avoid;
      }

      ul {
        font-size: 8px;
        line-height: 12px;
      }
    }
  `,
  host: { '[class.hidden]': 'isHidden()' },
})
export class FactoryOptionsComponent extends BaseComponent implements OnInit {
  readonly vin = input<string | null>(null);
  /** A reply that was fetched elsewhere. */
  readonly data = input<ChromeData | null>();

  readonly factoryOptionsParsed = output<boolean>();

  private readonly vehicleService = inject(VehicleService);

  protected readonly allFactoryOptions = signal<readonly string[]>([]);
  /**
   * Starts as false, so the header already shows while a request is under way. Nothing sets it
   * back to false once it is true.
   */
  protected readonly isHidden = signal(false);

  /**
   * The inputs are read once, here: a VIN or reply that changes later is not followed. A given
   * reply wins over the VIN and spares the request, and a missing or invalid VIN sends none.
   */
  ngOnInit(): void {
    const data = this.data();
    const vin = this.vin();
    if (data) this.evaluate(data);
    else if (vin && isValidVin(vin)) this.fetch(vin);
    else this.noFactoryOptions();
  }

  private fetch(vin: string): void {
    this.takeUntilDestroyed(this.vehicleService.getChromeData(vin)).subscribe({
      next: (reply) => this.evaluate(reply),
      error: () => this.noFactoryOptions(),
    });
  }

  private evaluate({ data }: ChromeData): void {
    const { factoryOption, standard } = data?.VehicleDescription ?? {};
    // Both lists become one, and duplicates stay. The default sort goes by character code, so
    // capitals come before small letters: "Zinc trim" precedes "alloy wheels".
    const options = [...namesOf(factoryOption), ...namesOf(standard)].sort();
    this.allFactoryOptions.set(options);
    if (options.length === 0) this.noFactoryOptions();
    this.factoryOptionsParsed.emit(true);
  }

  private noFactoryOptions(): void {
    this.isHidden.set(true);
    this.factoryOptionsParsed.emit(false);
  }
}

/** A single option comes without its list. */
const namesOf = (options: FactoryOption | FactoryOption[] | undefined): string[] =>
  [options ?? []].flat().map(({ description }) => description);
