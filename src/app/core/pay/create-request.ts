import { requestFor } from '~/core/api/request';
import type { RequestEntity } from '~/core/api/request-entity';
import { CoreHelper } from '~/core/helper/core-helper';
import type { PayOptions } from './pay-records';

/** The request that starts a payment; `Type` is a `PayChannelType`, some channels send it as text. */
export const createRequest = (
  { createMethod, orderId, key, fields, data }: Omit<PayOptions, 'processMethod' | 'alipayNumber'>,
  Type: string | number,
): RequestEntity =>
  requestFor(
    createMethod,
    {
      Channel: 'App',
      Type,
      ...(orderId && { OrderId: orderId }),
      IsApp: CoreHelper.isApp(),
      ...(key && { Key: key }),
      ...data,
    },
    { Version: '2.0', ...fields },
  );

/** The request with the fields in which its channel and its host differ. */
export const completed = (
  request: RequestEntity,
  data: {
    CreateType: 'App' | 'Mini' | 'JsSdk' | 'Mobile';
    DataType?: 'json';
    OpenId?: string;
    WechatAppId?: string;
  },
): RequestEntity => ({
  ...request,
  IsShowLoading: data.CreateType !== 'Mobile',
  Data: { ...(request.Data as object), ...data },
});
