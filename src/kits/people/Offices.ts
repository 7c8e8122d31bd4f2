import type { MemberShortInfo, Responses } from '../../proto';

/** What the player needs to know of an office. */
export interface Office {
  readonly id: number;
  readonly name: string;
  /** The path of its picture. */
  readonly picture: string;
  /** What its holder and the others have of it, with markup. */
  readonly privilege: string;
  /** The head office is never changed by hand. */
  readonly isHead: boolean;
}

/** The offices of a guild or a city: whoever has them tells the windows here how they are filled. */
export interface Offices {
  office(id: number): Office;
  holder(id: number): MemberShortInfo | null;
  /** `condition` tells how it opens, or how it is filled. */
  state(id: number): { readonly isOpen: boolean; readonly condition: string };
  /** How an office opens where `condition` says it too briefly, with its numbers in a colour if one is given. */
  howToOpen?(id: number, numberColor?: string): string;
  /** Whether the player appoints; he is told when he doesn't. */
  mayAppoint(tells?: boolean): boolean;
  /** Opens a window of its own to fill an office, in place of the common list of candidates. */
  choose?(id: number): void;
  /** Only who appoints sees more of an office than the board shows. */
  readonly isLeadersOnly?: boolean;
  askCandidates(): void;
  candidates(): readonly MemberShortInfo[];
  /** Without a role id the office becomes vacant. */
  appoint(rid: string, id: number): void;
  /** The answers with candidates, and with an office that has changed. */
  readonly commands: { readonly candidates: keyof Responses; readonly changed: keyof Responses };
}
