import type { ServiceGroup } from "#services/registerServices";
import { FormComponentHelper } from "../logic/FormComponentHelper";
import { CreateFormHelper } from "./CreateFormHelper";

// The form is the first thing that such a widget shows: its parts arrive together with the widget's module.
for (const part of [import("./FormComponent"), import("./fields")]) part.catch(() => {});

/** For widgets that show a form. */
export const forms: ServiceGroup = {
  formComponentHelper: FormComponentHelper,
  createFormHelper: CreateFormHelper,
};
