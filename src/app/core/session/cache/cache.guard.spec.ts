import { TestBed } from '@angular/core/testing';
import { GuardResult } from '@angular/router';
import { GeneralCacheService } from '@app/core/platform/general-cache.service';
import { CacheGuard } from './cache.guard';
import { NativeHostCache } from './host-cache';
import { RequestCacheService } from './request-cache.service';

describe('CacheGuard', () => {
  afterEach(() => {
    vi.useRealTimers();
    vi.unstubAllGlobals();
  });

  it('waits until the phone shell has handed over its cache, and takes both parts in', async () => {
    vi.useFakeTimers();
    let delivered: NativeHostCache | null = null;
    vi.stubGlobal('getBrontideCache', () => delivered);
    let passed: GuardResult = false;
    void TestBed.inject(CacheGuard)
      .canActivate()
      .then((allowed) => (passed = allowed));

    await vi.advanceTimersByTimeAsync(900);
    expect(passed).toBe(false);

    const response = { url: 'x', status: 200, statusText: '', headers: {}, body: 1 };
    delivered = { request: { key: { response, lastRead: 0 } }, layout: 5 };
    await vi.advanceTimersByTimeAsync(300);
    expect(passed).toBe(true);
    expect(TestBed.inject(RequestCacheService).export()['key']?.lastRead).toBe(Date.now());
    expect(TestBed.inject(GeneralCacheService).getCache('layout')).toBe(5);
    expect(delivered).not.toHaveProperty('request');
  });
});
