import { QZPokerWidgetLauncher } from "#launcher/QZPokerWidgetLauncher";
import { publishAudioContext } from "#services/page/audioContext";

publishAudioContext();
new QZPokerWidgetLauncher();
