import { inject } from '@angular/core';
import { LangService } from '~/core/language/lang.service';

const chinese = {
  filter: '筛选',
  refreshing: '正在刷新...',
  reset: '重置',
  ok: '确定',
  search: '搜索',
  commonSort: '综合排序',
  price: '按价格',
  salescount: '按销量',
  loading: '正在加载...',
  empty: '暂无数据',
};

const english: typeof chinese = {
  filter: 'Filter',
  refreshing: 'Refreshing...',
  reset: 'Reset',
  ok: 'Ok',
  search: 'Search',
  commonSort: 'Default sort',
  price: 'By price',
  salescount: 'By sales',
  loading: 'Loading...',
  empty: 'No data',
};

/** The words of the goods lists, for the fields of screens. */
export const shopTexts = (): typeof chinese => (inject(LangService).isEn ? english : chinese);
