/*
 * Tells, for each type of game theme record, which fields are kept and what kind of value each one
 * becomes. `ThemeParser` looks up the table under a record's `_t`, walks its entries and so drops
 * whatever the table doesn't name; a type that has no table makes it throw.
 */
import { type BOOLEAN, FLOAT, INTEGER, OBJECT, STRING } from "#registry/codes/FieldType";

type ValueType = typeof BOOLEAN | typeof FLOAT | typeof INTEGER | typeof OBJECT | typeof STRING;

/**
 * An answer out of a fixed list, compared as a string. A value outside `values` becomes `default`,
 * and so does a missing field, whereas a missing field of a plain kind is left out.
 */
interface Choice {
  values: string[];
  default: string;
}

/** The fields that a record of a game theme may have, in the order in which they are kept. */
export type FieldTable = Record<string, ValueType | Choice>;

/**
 * A seat or chip always ends up with a direction: "up" gives "none", and so does no value.
 */
const direction: Choice = { values: ["none", "left", "right"], default: "none" };

const animation: FieldTable = {
  timeoutDelay: INTEGER,
  duration: INTEGER,
  orderDelay: INTEGER,
  delay: INTEGER,
  easing: STRING,
  zIndex: INTEGER,
  from: OBJECT,
  to: OBJECT,
};

/** The fields of every type of record. */
export const ChipAnimationDataConverter: Record<string, FieldTable | undefined> = {
  animation,
  "chip-animation": { ...animation, removeDelay: INTEGER, addDelay: INTEGER },
  seat: { zIndex: INTEGER, direction },
  card: { rotation: OBJECT },
  chip: { direction, zIndex: INTEGER },
  map: { map: OBJECT },
  "seat-timer": {
    bgColor: STRING,
    fillColor: STRING,
    emptyColor: STRING,
    lineCap: STRING,
    lineWidth: FLOAT,
    startAngle: FLOAT,
    warning1BgColor: STRING,
    warning2BgColor: STRING,
    warning1FillColor: STRING,
    warning2FillColor: STRING,
    warning1EmptyColor: STRING,
    warning2EmptyColor: STRING,
    extraTimeBgColor: STRING,
    extraTimeFillColor: STRING,
    extraTimeEmptyColor: STRING,
    fillImage: STRING,
    emptyImage: STRING,
    disconnectedTimeFillColor: STRING,
    disconnectedTimeEmptyColor: STRING,
    disconnectedTimeBgColor: STRING,
  },
  "shuffle-deck-animation": {
    duration: INTEGER,
    delay: INTEGER,
    numberOfCards: INTEGER,
    cardDistance: FLOAT,
    translateCardHolderY: FLOAT,
    translateCardHolderZ: FLOAT,
    rotateCardHolderAngle: FLOAT,
    rotateCardHolderDuration: INTEGER,
    splitCardsZ: FLOAT,
    splitCardsX: FLOAT,
    splitCardsDuration: INTEGER,
    splitCardsDelay: INTEGER,
    shuffleCardDuration: INTEGER,
    shuffleCardDelay: INTEGER,
  },
};
