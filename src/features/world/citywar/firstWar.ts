/** The city of a new player's first war, which is led by the guide. */
export const PLOT_CITY = 99999;

/** The city on the map that it is about. */
const FIRST_CITY = 1;

export const mapCity = (cityId: number) => (cityId === PLOT_CITY ? FIRST_CITY : cityId);
