import { Injectable } from '@angular/core';
import { BehaviorSubject } from 'rxjs';
import type { SearchHotelModel } from './model/search-hotel-model';

/** The hotels of company users. */
@Injectable({ providedIn: 'root' })
export class TmcHotelService {
  /** Stands in for rooms without a picture. */
  RoomDefaultImg = '';

  private readonly searchModel = new BehaviorSubject<SearchHotelModel>({});

  getSearchHotelModel(): SearchHotelModel {
    return this.searchModel.value;
  }

  setSearchHotelModelSource(model: SearchHotelModel): void {
    this.searchModel.next(model);
  }
}
