/*
 * Sets up a page from an initializer name and a model name alone, with no controller, defaults or
 * texts.
 */
import * as ControllerType from "#registry/ControllerType";
import * as ModelType from "#registry/ModelType";
import { pageInitializer } from "../pageInitializer";

export default class WidgetResponsibleGamingDurationInitializer extends pageInitializer({
  initializer: ControllerType.WIDGET_RESPONSIBLE_GAMING_DURATION_INITIALIZER,
  model: ModelType.WIDGET_RESPONSIBLE_GAMING_DURATION_MODEL,
}) {}
