/*
 * Entry point of the page: installs the polyfills and publishes the audio context before the
 * launcher starts.
 */
import { QZPokerWidgetLauncher } from "#launcher/QZPokerWidgetLauncher";
import { publishAudioContext } from "#services/page/audioContext";
import { installPolyfills } from "#services/page/polyfills";

installPolyfills();
publishAudioContext();
new QZPokerWidgetLauncher();
