import { TestBed } from '@angular/core/testing';
import { Subject } from 'rxjs';
import { ApiService } from '~/core/api/api.service';
import { RequestEntity } from '~/core/api/request-entity';
import { IdentityService } from '~/core/identity/identity.service';
import { GalleryService, groupByDate } from './gallery.service';

const picture = (InsertTime: string) => ({ ImageUrl: InsertTime, InsertTime });

it('groups pictures by day, whatever time follows the date', () => {
  const days = groupByDate(['2026-03-07T09:12:00', '2026-03-07 08:00', '2026-03-06'].map(picture));
  expect(days.map(({ date, datas }) => [date, datas.length])).toEqual([
    ['2026年03月07日', 2],
    ['2026年03月06日', 1],
  ]);
});

describe('GalleryService', () => {
  it('pages by the cursor of the last reply, and uploads the picture without its head', async () => {
    const userChange = new Subject<void>();
    const sent: RequestEntity[] = [];
    const getPromiseData = async (request: RequestEntity) => {
      sent.push(request);
      return { LastId: `c${sent.length}`, Datas: Array.from({ length: 20 }, () => picture('')) };
    };
    TestBed.configureTestingModule({
      providers: [
        { provide: ApiService, useValue: { getPromiseData } },
        { provide: IdentityService, useValue: { getUserChange: () => userChange } },
      ],
    });
    const gallery = TestBed.inject(GalleryService);
    await gallery.pictures.restart();
    await gallery.pictures.next();
    userChange.next();
    expect(gallery.pictures.items()).toEqual([]);
    await gallery.pictures.restart();
    expect(sent.map(({ Data }) => Data)).toEqual(['', 'c1', ''].map((LastId) => ({ LastId })));
    await gallery.uploadFile({ name: 'a.jpg', fileValue: 'data:image/jpeg;base64,QUJD' });
    expect(sent.at(-1)).toMatchObject({ FileName: 'a.jpg', FileValue: 'QUJD' });
  });
});
