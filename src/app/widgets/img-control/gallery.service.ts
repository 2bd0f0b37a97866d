import { inject, Injectable } from '@angular/core';
import { ApiService } from '~/core/api/api.service';
import { RequestEntity } from '~/core/api/request-entity';
import { IdentityService } from '~/core/identity/identity.service';
import { PagedList } from '~/core/load/paged-list';

/** A picture that the user uploaded. */
export interface GalleryPicture {
  ImageUrl: string;
  /** Begins with the date: 2026-03-07. */
  InsertTime: string;
}

interface GalleryPage {
  /** The next request sends it. */
  LastId: string;
  Datas: GalleryPicture[];
}

/** The pictures that the user uploaded. Pages once fetched stay for as long as he is logged in. */
@Injectable({ providedIn: 'root' })
export class GalleryService {
  private readonly apiService = inject(ApiService);
  private lastId = '';

  readonly pictures = new PagedList<GalleryPicture>({
    pageSize: 20,
    fetch: async (page) => {
      const request = new RequestEntity();
      request.Method = 'BfsApiUrl-Home-Images';
      request.Data = { LastId: page ? this.lastId : '' };
      const reply = await this.apiService.getPromiseData<GalleryPage | undefined>(request);
      this.lastId = reply?.LastId ?? '';
      return reply?.Datas ?? [];
    },
  });

  constructor() {
    inject(IdentityService)
      .getUserChange()
      .subscribe(() => this.pictures.clear());
  }

  /** Uploads a picture given as a data URL; gives the server's answer as it is. */
  uploadFile(file: { name: string; fileValue: string }): Promise<unknown> {
    const request = new RequestEntity();
    request.Method = 'BfsApiUrl-Home-UploadImage';
    request.Data = { FolderId: 0 };
    request['FileName'] = file.name;
    request['FileValue'] = file.fileValue.split(',')[1];
    request.IsShowLoading = true;
    request.LoadingMsg = '请稍后';
    return this.apiService.getPromiseData(request);
  }
}

/** The pictures of one day. */
export interface GalleryDay {
  date: string;
  datas: GalleryPicture[];
}

/** Groups pictures by the day on which they were uploaded, in the order in which the days appear. */
export function groupByDate(pictures: readonly GalleryPicture[]): GalleryDay[] {
  const days = new Map<string, GalleryPicture[]>();
  for (const picture of pictures) {
    const [year, month, day] = picture.InsertTime.slice(0, 10).split('-');
    const date = `${year}年${month}月${day}日`;
    days.set(date, [...(days.get(date) ?? []), picture]);
  }
  return Array.from(days, ([date, datas]) => ({ date, datas }));
}
