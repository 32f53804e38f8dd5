/** Set by the build, see vite.config.ts. */
declare const __PLATFORM__: "qt" | "site" | "html5";
declare const __APP_VERSION__: string;
declare const __REVISION__: string;
declare const __BUILD_TIME__: string;
