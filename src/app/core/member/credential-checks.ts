/** A text of Chinese characters alone. */
export const ChineseNamePattern = /^[\u4e00-\u9fa5]+$/;
