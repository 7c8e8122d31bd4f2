/** The tabs of the challenge hub. */
export enum TiaozhanTabType {
  Tiaozhan = 1,
  Leitai = 2,
  XianShi = 3,
}
