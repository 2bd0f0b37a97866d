import { ExceptionEntity } from '~/core/records/exception';
import { ConnectionFacts } from './network.service';
import { RequestEntity } from './request-entity';

/** The log's entry for a reply that took too long. */
export function slowCall(
  { Method, Url }: RequestEntity,
  start: Date,
  duration: number,
  connection: ConnectionFacts,
): ExceptionEntity {
  const facts = Object.entries(connection).map(([name, value]) => `【${name}=${value}】`);
  return {
    Method,
    Message: `方法：${Method},url=${Url}耗时：${duration}ms,当前网络状态,请求时间：${start},${facts.join('|')}`,
  };
}
