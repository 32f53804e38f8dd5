/** @import { Plugin, Rolldown } from "vite" */

/**
 * @typedef {object} Sources modules by their source files
 * @property {string} core
 * @property {string} theme the one that every start imports
 */

/** What next to every widget takes, or is too small for a file: it is cheapest in the page's own. */
const OF_MANY_WIDGETS = [
  "framework/requests/(showFailure|readFieldErrors)",
  "framework/widget/PermanentWidgetContainer",
  "services/(serviceGroup|formats/timeSpans|helper/days)",
  "shell/localisation/byLanguage",
  "(function/debounce|math/range|object/(mapValues|pick))",
  "shell/waiting/(ScreenController|Prerequisites|SharedData|screenError)",
  "shell/views/renderWidgetPage",
];

/** @param {string[]} sources */
const anyOf = (sources) => new RegExp(`/(src|es-toolkit/dist)/(${sources.join("|")})\\.\\w+$`);

/**
 * Files for small modules that widgets take together; apart they would compress badly. Each may import only from
 * those above it. The launcher imports the formatters for one platform, so without a row they would join every start.
 */
const SHARED_FILES = {
  helpers: [
    "framework/view/(ViewableMonitor|watchVisibility)",
    "services/helper/loading",
    "shell/host/Questions",
  ],
  entry: [
    "framework/widget/(EntryWidgetInitializer|WidgetRootController|WidgetRootModel|WidgetBaseRootContainerFull)",
    "shell/waiting/(MountedScreenController|reportLoadTime)",
  ],
  changes: ["framework/requests/sendChange", "shell/form/textOfFailure", "shell/profile/playerRecord"],
  "form-page": [
    "shell/form/(FormContainer|FieldsContainer|FieldBlock|form|CountdownController|codeField|waitTime)",
  ],
  telephone: ["kit/logic/telephone", "services/formats/phoneMask"],
  "form-rules": ["kit/logic/(formFields|formRules)"],
  "tab-buttons": ["kit/TabButtonsRow/(TabButtonsRow|TabButton|pageOfTabs)"],
  formats: [
    "services/formats/(plainFormats|DataFormatter|templateDates)",
    "services/currencies/CurrencyReader",
  ],
  lists: [
    "kit/logic/table",
    "shell/lists/(dateRange|query|StoredFilters|texts/en)",
    "registry/codes/(CashierHistoryColumn|FilterStorageKey|LimitExceededType|MoneyTransactionType|TransactionType)",
  ],
  money: [
    "services/currencies/(amounts|CurrencyHelper)",
    "services/formats/(MoneyFormatter|NumberFormatter|DateTimeFormatter|decimalRounding)",
  ],
};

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
      test: anyOf(sources),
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
      importers.some((importer) => !coreModules.has(importer)),
  );
  const ofManyWidgets = modules.filter(({ id }) => anyOf(OF_MANY_WIDGETS).test(id));
  return new Set([...[...pages, ...shared, ...ofManyWidgets].map(({ id }) => id), ...styles]);
}
