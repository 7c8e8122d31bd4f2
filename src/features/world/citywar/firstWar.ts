/** The city of a new player's first war, which is led by the guide. */
export const PLOT_CITY = 99999;
