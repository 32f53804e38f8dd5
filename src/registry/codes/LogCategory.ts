/** A message that another window has posted could not be read. */
export const POST_MESSAGE_ERROR = "POST_MESSAGE_ERROR";
/** The same for a message of a live game. */
export const LIVE_GAME_MESSAGE_ERROR = "LIVE_GAME_MESSAGE_ERROR";
