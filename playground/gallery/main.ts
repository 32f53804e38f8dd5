import { readChoices } from "./choices";

// The page frames itself: a device's size decides what the components' stylesheets do.
const { page } = readChoices();
if (page === "components") void import("./components");
else void import("./devices");
