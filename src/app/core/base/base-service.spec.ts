/*
 * Checks the lifecycle that services and components inherit: readiness is told once, subscriptions
 * end on request or on destruction, and a missing stream still gives an answer. Small subclasses
 * stand in for real ones, and arrays of heard values show order as well as number.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { NEVER, Subject } from 'rxjs';
import { BaseComponent } from './base-component';
import { BaseService } from './base-service';

class TestService extends BaseService {
  setUps = 0;

  override init(): void {
    // Follows the pattern that `BaseService` asks of subclasses; without this return the second
    // `init()` would raise `setUps` to 2.
    if (this.didInit) return;
    this.setUps++;
    super.init();
  }
}

@Component({ template: '' })
class TestComponent extends BaseComponent {}

describe('BaseService', () => {
  it('sets up once and tells early and late callers once', () => {
    const service = new TestService();
    const heard: string[] = [];
    service.initializationCompleted$.subscribe(() => heard.push('early'));
    expect(service.initializationCompleted).toBe(false);
    service.init();
    service.init();
    // Emits true again, yet 'early' is heard once because the stream takes a single value. 'late'
    // is heard because the BehaviorSubject repeats its latest value.
    service.emitInitializationComplete();
    service.initializationCompleted$.subscribe(() => heard.push('late'));
    expect(service.setUps).toBe(1);
    expect(heard).toEqual(['early', 'late']);
  });

  it('ends what runs, and can start again until it is closed', () => {
    const service = new TestService();
    const source = new Subject<number>();
    const heard: number[] = [];
    const listen = () => service.takeUntilDestroyed(source).subscribe((value) => heard.push(value));

    listen();
    source.next(1);
    service.endSubscriptions();
    source.next(2);
    listen();
    source.next(3);
    service.closeSubscriptions();
    source.next(4);
    listen();
    source.next(5);
    // 2 falls after `endSubscriptions()` and 4 after `closeSubscriptions()`. 5 is missing although
    // `listen()` ran again: closing is final, ending is not.
    expect(heard).toEqual([1, 3]);
  });

  it('answers one null when given no stream', () => {
    const service = new TestService();
    const heard: unknown[] = [];
    service.takeUntilDestroyed().subscribe((value) => heard.push(value));
    service.takeOne(null).subscribe((value) => heard.push(value));
    service.skipOne().subscribe((value) => heard.push(value));
    expect(heard).toEqual([null, null, null]);
  });
});

describe('BaseComponent', () => {
  it('ends its subscriptions when it is destroyed', () => {
    const fixture = TestBed.createComponent(TestComponent);
    const heard: unknown[] = [];
    fixture.componentInstance.destroyed$.subscribe((value) => heard.push(value));
    fixture.componentInstance
      .takeUntilDestroyed(NEVER)
      .subscribe({ complete: () => heard.push('ended') });
    fixture.destroy();
    // `NEVER` does not complete by itself, so 'ended' can only come from the destruction, and it
    // comes after `destroyed$` has emitted.
    expect(heard).toEqual([true, 'ended']);
  });
});
