import { HttpErrorResponse, HttpInterceptorFn } from '@angular/common/http';
import { inject } from '@angular/core';
import { of, throwError } from 'rxjs';
import { RequestCacheService } from './request-cache.service';

export const cacheInterceptor: HttpInterceptorFn = (request, next) => {
  const cache = inject(RequestCacheService);
  if (!cache.enabled || !cache.cacheable(request)) return next(request);

  const kept = cache.get(request);
  if (kept instanceof HttpErrorResponse) return throwError(() => kept);
  if (kept) return of(kept);
  if (cache.isPreCached(request)) return cache.getPreCached(request);
  return cache.send(request, next(request));
};
