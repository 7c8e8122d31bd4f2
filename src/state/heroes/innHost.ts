/** The figure of the old woman who keeps the inn; the texts of the inn name her. */
export const INN_HOST = 21633;
