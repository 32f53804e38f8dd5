/** A message that another window has posted could not be read. */
export const POST_MESSAGE_ERROR = "POST_MESSAGE_ERROR";
