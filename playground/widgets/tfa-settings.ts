/*
 * Shows the two-factor settings page for several players and skins. The set-ups that need other
 * settings build a whole skin through one helper, which lays them over shared defaults.
 */
import * as TfaOperationType from "#registry/codes/TfaOperationType";
import * as TfaType from "#registry/codes/TfaType";
import type { Settings, WidgetDemo } from "../client/demo";

const usable = ".pw-tfa-settings .tfa-page .check-row";
/**
 * Takes the value of each export of the module, so a code added there joins the list by itself.
 */
const allowedOperations = Object.values(TfaOperationType);
/**
 * The given settings are spread last, so they replace defaults of the same name: skin({
 * allowedOperations }) swaps the three listed operations for all of them and keeps both store
 * addresses.
 */
const skin = (settings: Settings) => ({
  "widget-tfa-settings": {
    allowedOperations: ["login", "withdrawal", "transfer-p2p"],
    gaAppStoreUrl: "{outside}/pages/app-store",
    gaGooglePlayUrl: "{outside}/pages/play-store",
    ...settings,
  },
});

export default {
  title: "Two-factor protection",
  group: "Access",
  usable,
  common: { skin: skin({}) },
  setUps: {
    "No method yet": {},
    "By SMS, all operations": { player: "lena.queen", skin: skin({ allowedOperations }) },
    "By e-mail": { player: "ines_allin" },
    "By app": { player: "TightTomas" },
    "No address for codes": { player: "quiet_noor", skin: skin({ tfaTypes: [TfaType.EMAIL] }) },
    "Default operations, short wait": {
      skin: skin({
        allowedOperations,
        setDefaultTfaOperations: true,
        defaultTfaOperations: { login: true, withdrawal: true },
      }),
      operator: { secondsToNextCode: 3 },
    },
    "Switch only": { player: "lena.queen", skin: skin({ displayTfaOperations: false }) },
  },
  check: { setUps: { "By SMS, all operations": usable, "No address for codes": ".select-text" } },
} satisfies WidgetDemo;
