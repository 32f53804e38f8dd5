import { QZPokerWidgetLauncher } from "#launcher/QZPokerWidgetLauncher";

new QZPokerWidgetLauncher();
