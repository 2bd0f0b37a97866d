/** The words of the query bar and its panels. */
export interface PanelTexts {
  readonly Recommended: string;
  readonly PriceStar: string;
  readonly Location: string;
  readonly Filter: string;
  readonly any: string;
  readonly Cuspri: string;
  readonly Reset: string;
  readonly determine: string;
}

export const panelTexts: PanelTexts = {
  Recommended: '推荐',
  PriceStar: '星级/价格',
  Location: '位置区域',
  Filter: '筛选',
  any: '不限',
  Cuspri: '自定义价格',
  Reset: '重置',
  determine: '确定',
};

/** For the English lists; what can be chosen stays in Chinese. */
export const panelTextsEn: PanelTexts = {
  Recommended: 'Recommended',
  PriceStar: 'Price & Star',
  Location: 'Location',
  Filter: 'Filter',
  any: 'All',
  Cuspri: 'Custom price',
  Reset: 'Reset',
  determine: 'Determine',
};
