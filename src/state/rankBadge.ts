const BADGES = ['', 'bg_pmdy', 'bg_pmdr', 'bg_pmds'];

/** The first three places of a ranking have a ground of metal; "" for all others. */
export function rankBadge(place: number): string {
  const badge = BADGES[place];
  return badge ? `res/common/element/${badge}.png` : '';
}
