const weights = [7, 9, 10, 5, 8, 4, 2, 1, 6, 3, 7, 9, 10, 5, 8, 4, 2];

/** Whether the last character of a resident identity number fits the others. */
export function verifyIdNumber(number: string | null | undefined): boolean {
  if (number?.length !== 18 || !/^\d{17}[\dx]$/i.test(number)) return false;
  const sum = weights.reduce((total, weight, i) => total + weight * Number(number[i]), 0);
  return '10X98765432'[sum % 11] === number[17]!.toUpperCase();
}

/** Whether a text holds a Chinese character. */
export const includeHanz = (text: string): boolean => /\p{Script=Han}/u.test(text);
