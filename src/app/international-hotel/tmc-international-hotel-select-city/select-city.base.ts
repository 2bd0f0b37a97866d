/*
 * Finds cities abroad by keyword and continent and turns the chosen one into a change of the
 * search. Typing and tapping a tab both set a part of the filter of `found`, which asks the
 * service page by page.
 */
import { computed, Directive } from '@angular/core';
import { FilteredList, type Keyword } from '~/core/load/filtered-list';
import type { FoundCity, InterHotelSearchCondition } from '../model/inter-hotel-search-condition';
import { type ContinentTab, continents } from '../pick/continents';
import { SearchChoiceBase } from '../pick/search-choice.base';
import { interPageSize } from '../rules/inter-hotel-request';

interface CityFilter extends Keyword {
  /** Whose cities are wanted; all while none is. */
  readonly continent?: string;
}

/**
 * No continent, or an unknown name, gives an empty list of areas, so the request names no area.
 */
const areasOf = (name?: string) => continents.find((one) => one.name === name)?.areaTypes ?? [];

/** The destination abroad, by name and by continent. */
@Directive()
export abstract class InterHotelSelectCityBase extends SearchChoiceBase<FoundCity, CityFilter> {
  protected readonly found = new FilteredList<FoundCity, CityFilter>({
    filter: { keyword: '' },
    pulled: { keyword: '', continent: undefined },
    pageSize: interPageSize,
    fetch: ({ keyword, continent }, page) =>
      this.hotelService.searchHotelCity(keyword, areasOf(continent), page),
  });
  /**
   * Derived from the filter and not stored apart, so the marked tab cannot differ from the
   * continent that is searched.
   */
  protected override readonly tabs = computed(() =>
    continents.map((one) => ({
      ...one,
      isActive: one.name === this.found.filter().continent,
    })),
  );

  protected nameOf({ Text }: FoundCity): string {
    return Text;
  }

  protected search(keyword: string): void {
    void this.found.set({ keyword });
  }

  protected override onActiveTab({ name }: ContinentTab): void {
    void this.found.set({ continent: name });
  }

  protected changeBy(city: FoundCity): Partial<InterHotelSearchCondition> {
    // The found city is flat, while the condition wants the country nested. CountryName fills both
    // of the country's name fields and is an empty string when missing.
    const { Id, Value, Text, CountryId, CountryName = '', CountryEnName, CountryCode } = city;
    const Country = { Id: CountryId, CountryName, Name: CountryName, EnglishName: CountryEnName };
    return {
      destinationCity: {
        ...{ Id, Code: Value, Name: Text, CityName: Text },
        Country: { ...Country, Code: CountryCode },
      },
    };
  }
}
