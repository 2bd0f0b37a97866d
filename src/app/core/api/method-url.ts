import { CoreHelper } from '~/core/helper/core-helper';
import { AppConfig } from './app-config';

/** The address of a method by the base address of its API group; nothing without one. */
export function methodUrl(method = '', config?: AppConfig): string | undefined {
  const [group = '', controller, action] = method.split('-');
  const base = config?.Urls?.[group];
  return base && `${base}/${controller}/${action}`;
}

/** Where calls go that name their method in the body alone. */
export const proxyUrl = (): string => `${CoreHelper.getApiUrl()}/Home/Proxy`;
