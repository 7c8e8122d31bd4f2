/** One node of a packed layout, as it stands in the layout file. */
export interface LayoutNode {
  /** Name of the control, as `registerControl` knows it. */
  readonly type: string;
  readonly name?: string;
  readonly props?: LayoutProps;
  readonly children?: readonly LayoutNode[];
  /** Script key → its properties, which are always texts. */
  readonly scripts?: Readonly<Record<string, Readonly<Record<string, string>>>>;
  /** Path of the layout that this node shows, or that a list's cells show. */
  readonly runtime?: string;
}

export type LayoutProps = Readonly<Record<string, string | number | boolean | readonly number[]>>;

/** The layout file: layout path → root node. */
export type LayoutFile = Readonly<Record<string, LayoutNode>>;
