/*
 * The sheets of all components, also of those that are fetched later: a sheet that came after a widget's own
 * would win over the widget's changes.
 */
import.meta.glob(["../*/*.css", "!../{styles,icons}/*"], { eager: true });
