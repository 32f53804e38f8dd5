/** @import { Plugin, Rolldown } from "vite" */

/**
 * @typedef {object} Sources modules by their source files
 * @property {string} core
 * @property {string} theme the one that every start imports
 */

/** What next to every widget takes, or is too small for a file: it is cheapest in the page's own. */
const OF_MANY_WIDGETS = [
  "src/framework/requests/playerChanges",
  "src/framework/requests/readFieldErrors",
  "src/framework/requests/showFailure",
  "src/framework/widget/PermanentWidgetContainer",
  "src/kit/logic/telephone",
  "src/services/serviceGroup",
  "src/services/formats/timeSpans",
  "src/services/helper/days",
  "src/shell/localisation/byLanguage",
  "src/shell/waiting/ScreenController",
  "src/shell/waiting/Prerequisites",
  "src/shell/waiting/SharedData",
  "src/shell/waiting/screenError",
  "src/shell/views/renderWidgetPage",
  "es-toolkit/dist/math/range",
  "es-toolkit/dist/object/mapValues",
  "es-toolkit/dist/object/pick",
];

/**
 * Files for small modules that widgets take together; apart they would compress badly. Each may import only from
 * those above it. The launcher imports the formatters for one platform, so without a row they would join every start.
 */
const SHARED_FILES = {
  helpers: [
    "src/framework/view/ViewableMonitor",
    "src/framework/view/watchVisibility",
    "src/services/helper/loading",
    "src/shell/host/Questions",
  ],
  entry: [
    "src/framework/widget/EntryWidgetInitializer",
    "src/framework/widget/WidgetRootController",
    "src/framework/widget/WidgetRootModel",
    "src/framework/widget/WidgetBaseRootContainerFull",
    "src/shell/waiting/MountedScreenController",
  ],
  changes: [
    "src/framework/requests/GuardedChanges",
    "src/shell/form/textOfFailure",
    "src/shell/profile/playerRecord",
  ],
  "form-page": [
    "src/shell/form/FormContainer",
    "src/shell/form/FieldsContainer",
    "src/shell/form/FieldBlock",
    "src/shell/form/form",
    "src/shell/form/CountdownController",
    "src/shell/form/codeField",
    "src/kit/logic/toCode",
    "src/shell/form/waitTime",
  ],
  "form-rules": ["src/kit/logic/formFields", "src/kit/logic/formRules"],
  "tab-buttons": [
    "src/kit/TabButtonsRow/TabButtonsRow",
    "src/kit/TabButtonsRow/TabButton",
    "src/kit/TabButtonsRow/pageOfTabs",
  ],
  formats: [
    "src/services/formats/plainFormats",
    "src/services/formats/DataFormatter",
    "src/services/formats/templateDates",
    "src/services/currencies/CurrencyReader",
  ],
  lists: [
    "src/kit/logic/table",
    "src/shell/lists/dateRange",
    "src/shell/lists/query",
    "src/shell/lists/StoredFilters",
    "src/shell/lists/texts/en",
    "src/registry/codes/CashierHistoryColumn",
    "src/registry/codes/FilterStorageKey",
    "src/registry/codes/LimitExceededType",
    "src/registry/codes/MoneyTransactionType",
    "src/registry/codes/TransactionType",
    "es-toolkit/dist/function/debounce",
  ],
  money: [
    "src/services/currencies/amounts",
    "src/services/currencies/CurrencyHelper",
    "src/services/formats/MoneyFormatter",
    "src/services/formats/NumberFormatter",
    "src/services/formats/DateTimeFormatter",
    "src/services/formats/decimalRounding",
  ],
};

export const placedModules = [...OF_MANY_WIDGETS, ...Object.values(SHARED_FILES).flat()];

/** @param {string[]} modules */
const isAmong = (modules) => (/** @type {string} */ id) =>
  modules.some((module) => id.replace(/\.\w+$/, "").endsWith(`/${module}`));

/**
 * Lets the page stand sooner. A slow phone pays for every file, so the start takes few of them, however many
 * widgets share code with the core module. The browser compiles them as a whole beside the page,
 * instead of function by function when each is first called.
 *
 * @param {Sources} sources
 * @returns {Plugin}
 */
export function quickStart(sources) {
  const { core, theme } = sources;
  /** @type {Set<string>} */
  let entryModules;

  /** @param {string} id */
  const isCompiledAhead = (id) =>
    entryModules.has(id) || id.endsWith(core) || id.endsWith(theme) || id.includes("/src/widgets/");

  const groups = [
    ...Object.entries(SHARED_FILES).map(([name, sources]) => ({
      name,
      test: isAmong(sources),
      includeDependenciesRecursively: false,
    })),
    {
      // What the window and the tabs have in common.
      name: "cashier-parts",
      test: /\/src\/widgets\/cashier\//,
      minShareCount: 2,
      includeDependenciesRecursively: false,
    },
    { name: "index", test: (/** @type {string} */ id) => entryModules.has(id) },
    { name: "theme", test: (/** @type {string} */ id) => id.endsWith(theme) },
  ];

  return {
    name: "quick-start",
    apply: "build",
    config: () => ({ build: { rolldownOptions: { output: { codeSplitting: { groups } } } } }),
    buildEnd(error) {
      if (!error) entryModules = chooseEntryModules(this, sources);
    },
    generateBundle: {
      order: "post",
      handler(_options, bundle) {
        // Browsers heed this comment only in a file's first line.
        for (const file of Object.values(bundle)) {
          if (file.type === "chunk" && file.moduleIds.some(isCompiledAhead)) {
            file.code = `//# allFunctionsCalledOnLoad\n${file.code}`;
          }
        }
      },
    },
  };
}

/**
 * The page's own file also takes all styles of the start, and what the core module shares with other modules.
 * Nothing then imports the core module's file, so after a failure it can be fetched from a new address.
 *
 * @param {Rolldown.PluginContext} graph
 * @param {Sources} sources
 */
function chooseEntryModules(graph, { core, theme }) {
  const modules = [...graph.getModuleIds()].flatMap((id) => graph.getModuleInfo(id) ?? []);
  const pages = modules.filter(({ isEntry }) => isEntry);

  /** @param {string} source */
  const withImports = (source) => {
    const found = new Set(modules.filter(({ id }) => id.endsWith(source)).map(({ id }) => id));
    for (const id of found)
      for (const imported of graph.getModuleInfo(id)?.importedIds ?? []) found.add(imported);
    return found;
  };
  const coreModules = withImports(core);
  const styles = [...coreModules, ...withImports(theme)].filter((id) => id.endsWith(".css"));
  const shared = modules.filter(
    ({ id, importers }) =>
      coreModules.has(id) &&
      !id.includes("/node_modules/") &&
      // The compiler's helpers go with the libraries that need them.
      !id.startsWith("\0") &&
      importers.some((importer) => !coreModules.has(importer)),
  );
  const ofManyWidgets = modules.filter(({ id }) => isAmong(OF_MANY_WIDGETS)(id));
  return new Set([...[...pages, ...shared, ...ofManyWidgets].map(({ id }) => id), ...styles]);
}
