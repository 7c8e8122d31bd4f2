/** How far a reward or an offer is, in the order in which lists show them. Each feature maps the server's numbers. */
export enum Claim {
  /** Can be claimed now. */
  ready = 1,
  /** Can be bought, taken for nothing, or worked for. */
  open,
  locked,
  done,
}
