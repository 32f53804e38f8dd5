import { defineConfig } from "vite";
import * as TfaType from "#registry/codes/TfaType";

console.log(Object.keys(TfaType));
export default defineConfig({});
