import { ApprovalType } from '~/core/records/enums';
import { EnvironmentConfig } from '../../../environments/environment';
import type { RegionTypes, TmcEntity } from './company.records';

/** A verdict that is missing is no refusal: nobody is judged by a guess. */
export const noVerdicts = '未能获取差旅标准，请稍后重试';

/** What `hasBookRight` is asked for. */
export type BookRight =
  | 'international-flight'
  | 'international-hotel'
  | 'hotel'
  | 'train'
  | 'flight'
  | 'useCar'
  | 'rentalCar'
  | 'flightGp'
  | 'bulletin';

const regionTypeOf: Partial<Record<string, keyof RegionTypes>> = {
  'international-flight': 'HasInternationalFlight',
  'international-hotel': 'HasInternationalHotel',
  hotel: 'HasHotel',
  train: 'HasTrain',
  flight: 'HasFlight',
  useCar: 'HasCar',
  rentalCar: 'HasRentalCar',
  flightGp: 'HasGP',
};

/** Whether the company may book a product. International flights are not sold yet. */
export function isBookable(kind: BookRight, regions: RegionTypes | null | undefined): boolean {
  if (!regions) return false;
  if (kind === 'bulletin') return true;
  if (kind === 'international-flight' && !EnvironmentConfig.mockProBuild) return false;
  const field = regionTypeOf[kind];
  return !!field && !!regions[field];
}

export type ApprovedProduct = 'Flight' | 'Hotel' | 'Train' | 'InternationalHotel';

/** Whether a booking shows who approves it; `hasRules`: it breaks the travel policy. */
export function isApproved(
  tmc: TmcEntity | undefined,
  product: ApprovedProduct,
  hasRules: boolean,
): boolean {
  const type = tmc?.[`${product}ApprovalType`];
  return type === ApprovalType.Approver || (type === ApprovalType.ExceedPolicyApprover && hasRules);
}

/** The server writes a missing address as one of these words, too. */
const isAddress = (text: unknown): boolean => !!text && text !== 'null' && text !== 'undefined';

/** Travel forms can be loaded. */
export const hasTravelForms = (tmc?: TmcEntity): boolean =>
  isAddress(tmc?.GetTravelUrl) || isAddress(tmc?.VariablesObj?.GetTravelUrl);

/** A search needs a travel form first. */
export const needsTravelForm = (tmc?: TmcEntity): boolean =>
  tmc?.GetTravelUrl
    ? tmc.GetTravelUrl.includes('IsShowBeforeApproval')
    : isAddress(tmc?.VariablesObj?.GetTravelUrl);
