import {
  cloneElement,
  createElement,
  createPortal,
  createRef,
  Fragment,
  isValidElement,
} from "preact/compat";

/**
 * What the calendar's libraries get as "react" and "react-dom". They take these as a whole, and `preact/compat` is
 * part of every start: given all of it, they would keep 2 KB there that nobody calls.
 */
export {
  Component,
  cloneElement,
  createContext,
  createElement,
  createPortal,
  createRef,
  Fragment,
  flushSync,
  forwardRef,
  isValidElement,
  useCallback,
  useContext,
  useEffect,
  useId,
  useInsertionEffect,
  useLayoutEffect,
  useMemo,
  useReducer,
  useRef,
  useState,
} from "preact/compat";

export default { cloneElement, createElement, createPortal, createRef, Fragment, isValidElement };
