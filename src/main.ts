import { QZPokerWidgetLauncher } from "#launcher/QZPokerWidgetLauncher";
import { publishAudioContext } from "#services/audioContext";

publishAudioContext();
new QZPokerWidgetLauncher();
