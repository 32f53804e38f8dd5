import { excludeParams } from "#registry/excludeParams";

interface ConfigParam {
  key: string;
  /** Where the value is kept: the key itself, or "widget-<type>[key]" for a setting of one widget type. */
  name: string;
  value: unknown;
}

interface Parser {
  parse(key: string, value: unknown, moduleKey?: string): unknown;
  createModuleParamPairs(
    moduleKey: string,
    settings: Record<string, unknown>,
  ): { fullKey: string; key: string; value: unknown }[];
}

/** What somebody outside may set of a configuration, typed; all else in it is passed over, and so is a missing value. */
export function readConfigParams(
  config: Record<string, unknown>,
  parser: Parser,
  ignoredKeys: readonly string[],
): ConfigParam[] {
  return Object.entries(config)
    .flatMap(([moduleKey, value]) => {
      const isModule = moduleKey.startsWith("widget-");
      const pairs = isModule
        ? parser.createModuleParamPairs(moduleKey, value as Record<string, unknown>)
        : [{ fullKey: moduleKey, key: moduleKey, value }];
      return pairs.map((pair) => ({ ...pair, moduleKey }));
    })
    .filter(({ key }) => key && excludeParams.includes(key) && !ignoredKeys.includes(key))
    .map(({ fullKey, key, value, moduleKey }) => ({
      key,
      name: fullKey,
      value: parser.parse(key, value, moduleKey),
    }))
    .filter(({ value }) => value !== null && value !== undefined);
}
