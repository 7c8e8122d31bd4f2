/** The main view of a home scene, as far as other screens ask for it. */
export interface MainBars {
  showTopAndBot(): void;
  chatRedTip(): void;
  animateToMainBtn(sysId: number, kind?: number): void;
}

export function hasMainBars(view: object | null | undefined): view is MainBars {
  return Boolean(view && 'showTopAndBot' in view);
}
