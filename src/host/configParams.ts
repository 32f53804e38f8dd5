import { excludeParams } from "#registry/excludeParams";

export interface ConfigParam {
  /** Where the value is kept: the key itself, or "widget-<type>[key]" for a setting of one widget type. */
  name: string;
  key: string;
  value: unknown;
  /** "widget-<type>" for a setting of one widget type. */
  moduleKey?: string;
}

interface ModuleParamParser {
  createModuleParamPairs(
    moduleKey: string,
    settings: Record<string, unknown>,
  ): { fullKey: string; key: string; value: unknown }[];
}

/** What somebody outside may set of a configuration; all else in it is passed over. */
export function readConfigParams(
  config: Record<string, unknown>,
  parser: ModuleParamParser,
  ignoredKeys: readonly string[],
): ConfigParam[] {
  return Object.entries(config)
    .flatMap(([key, value]): ConfigParam[] =>
      key.startsWith("widget-")
        ? parser
            .createModuleParamPairs(key, value as Record<string, unknown>)
            .map(({ fullKey, ...pair }) => ({ name: fullKey, moduleKey: key, ...pair }))
        : [{ name: key, key, value }],
    )
    .filter(({ key }) => key && excludeParams.includes(key) && !ignoredKeys.includes(key));
}
