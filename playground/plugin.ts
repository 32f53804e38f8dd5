import type { Connect, Plugin } from "vite";
import { controlMiddleware } from "./api/control";
import { WebApi } from "./api/webApi";

export const CLIENT_PATH = "/playground/client/";

/** A page in a frame of the stand-in client finds its host there; any other page finds none. */
export const hostScript = "window.PokerInterface = parent === self ? undefined : parent.hostOfFrame?.(self);";

const openClient: Connect.NextHandleFunction = (request, response, next) => {
  const [path, query] = (request.url ?? "").split("?");
  if (path !== "/") return next();
  response.writeHead(302, { Location: query ? `${CLIENT_PATH}?${query}` : CLIENT_PATH }).end();
};

/** Serves the web API and the stand-in client beside the widget page, in development and before a build. */
export function playground(webApi: WebApi): Plugin {
  const addApi = ({ middlewares }: { middlewares: Connect.Server }) => {
    middlewares.use(webApi.middleware);
    middlewares.use(controlMiddleware(webApi));
  };
  return {
    name: "playground",
    configureServer(server) {
      addApi(server);
      server.middlewares.use(openClient);
    },
    configurePreviewServer: addApi,
    transformIndexHtml(_html, { path }) {
      return path === "/index.html"
        ? [{ tag: "script", children: hostScript, injectTo: "head-prepend" }]
        : [];
    },
  };
}

/** With an operator of its own, for a server that nobody steers from outside. */
export const newPlayground = () => playground(new WebApi());
