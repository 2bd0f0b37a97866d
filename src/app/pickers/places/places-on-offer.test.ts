/*
 * Covers the two cases in which nothing is offered: an empty load, which is explained by an alert,
 * and a screen left during the load, which passes in silence.
 */
import { Router } from '@angular/router';
import { TestBed } from '@angular/core/testing';
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { CoreHelper } from '~/core/helper/core-helper';
import { placesOnOffer } from './places-on-offer';

describe('placesOnOffer', () => {
  const places = { domesticAirports: [{ Code: 'PEK', Name: '北京首都' }] };
  const said = vi.spyOn(CoreHelper, 'alert').mockResolvedValue(null);

  beforeEach(() => {
    // Both tests share one spy, so calls from the first would count in the second.
    said.mockClear();
    CoreHelper.Router = TestBed.inject(Router);
  });

  it('says why there is nothing to choose from', async () => {
    expect(await placesOnOffer(Promise.resolve(places))).toBe(places);
    expect(said).not.toHaveBeenCalled();
    expect(await placesOnOffer(Promise.resolve({ domesticAirports: [] }))).toBeUndefined();
    expect(said).toHaveBeenCalledOnce();
  });

  it('opens nothing, and says nothing, over another screen', async () => {
    const late = Promise.withResolvers<typeof places>();
    const answer = placesOnOffer(late.promise);
    // The load is still pending here, so the user leaves before there are places. A changed query
    // is enough to count as leaving.
    await TestBed.inject(Router).navigateByUrl('/?left');
    late.resolve(places);
    expect(await answer).toBeUndefined();
    expect(said).not.toHaveBeenCalled();
  });
});
