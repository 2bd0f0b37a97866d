/** What a tap on a node does. */
export enum TreeMode {
  NoSelect = 0,
  SingleSelect = 1,
  MultiSelect = 2,
  /** Shows only what is selected. */
  HideSelected = 3,
}

export interface TreeOptions {
  mode?: TreeMode;
  checkboxes?: boolean;
  /** Tells every change of the selection, not only the first one. */
  alwaysEmitSelected?: boolean;
}

/** The screen's own record as a node. */
export interface TreeNodeItem<T = unknown> {
  id: string | number;
  name: string;
  /** The payload; the selection holds payloads. */
  item?: T;
  /** With a list, even an empty one, the node counts as a parent. */
  children?: TreeNodeItem<T>[];
  /** Only false starts the node collapsed. */
  expanded?: boolean;
  selected?: boolean;
  /** For flat lists: the node above this one. */
  parentId?: string | number | null;
  parent?: TreeNodeItem<T> | null;
}

/** Called with the node that was tapped or changed. */
export interface TreeCallbacks<T = unknown> {
  nameClick?(node: TreeNodeItem<T>): void;
  select?(node: TreeNodeItem<T>): void;
  unSelect?(node: TreeNodeItem<T>): void;
  toggle?(node: TreeNodeItem<T>): void;
}
