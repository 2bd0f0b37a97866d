/*
 * Holds one tree as nested states, each wrapping a node record and its signals, together with the
 * selection and the filter. A choice runs down from the tapped node to its leaves, which enter or
 * leave the selection, and then up, where each ancestor derives its mark from its children. Edits
 * change both the record and the signals, so the two stay in step. The tree has to be filled by
 * initialize before taps or edits by id find anything.
 */
import { computed, Injectable, Signal, signal, WritableSignal } from '@angular/core';
import { Subject } from 'rxjs';
import { TreeCallbacks, TreeMode, TreeNodeItem, TreeOptions } from './tree-node';

/**
 * A checked node has the value 0, so compare states by name and don't test them for truth.
 */
export enum NodeSelectedState {
  checked = 0,
  unChecked = 1,
  indeterminate = 2,
}

/** A node as the tree shows it. */
export interface TreeNodeState<T> {
  /**
   * The record that was handed in, not a copy: edits by id write to it.
   */
  readonly nodeItem: TreeNodeItem<T>;
  readonly parent: TreeNodeState<T> | null;
  readonly name: WritableSignal<string>;
  readonly children: WritableSignal<TreeNodeState<T>[]>;
  /** The children that the filter leaves. */
  readonly filteredChildren: Signal<TreeNodeState<T>[]>;
  readonly expanded: WritableSignal<boolean>;
  readonly selectedState: WritableSignal<NodeSelectedState>;
}

const { checked, unChecked, indeterminate } = NodeSelectedState;

/** The nodes, the selection and the filter of one tree. Each tree has its own. */
@Injectable()
export class TreeStateService<T> {
  /** The payloads of the selected leaves: always this list, which callers may keep. */
  readonly selectedItems: T[] = [];
  /**
   * Carries the selectedItems list itself, so a subscriber gets the same array each time, with
   * changed content.
   */
  readonly selection = new Subject<T[]>();
  readonly treeState = signal<TreeNodeState<T>[]>([]);
  readonly filterValue = signal('');
  readonly options = signal<TreeOptions>({});
  readonly callbacks = signal<TreeCallbacks<T>>({});

  /**
   * The states behind selectedItems. Both lists hold the same leaves, though an edited payload
   * moves to the end of the other list only.
   */
  private readonly selectedStates: TreeNodeState<T>[] = [];

  /** Takes over new nodes; the selection starts with those marked as selected. */
  initialize(nodeItems: TreeNodeItem<T>[], options: TreeOptions): void {
    const checkboxes = options.mode !== TreeMode.NoSelect && options.checkboxes;
    this.options.set({ ...options, checkboxes });
    // Empties the selection of the previous nodes before their states are replaced; otherwise
    // their payloads would stay in the list.
    this.clear();
    this.treeState.set(nodeItems.map((item) => this.stateOf(item, null)));
    for (const state of this.all()) {
      // A marked parent is passed over, since its state follows from its leaves.
      if (!state.nodeItem.selected || isParent(state)) continue;
      // Clearing before each marked leaf means that the last one in the tree wins.
      if (options.mode === TreeMode.SingleSelect) this.clear();
      if (options.mode !== TreeMode.NoSelect) this.select(state, true);
    }
  }

  nameClick(state: TreeNodeState<T>): void {
    this.callbacks().nameClick?.(state.nodeItem);
    if (this.canToggleChildrenOnName(state)) this.toggleSelected(state);
  }

  checkBoxClick(state: TreeNodeState<T>): void {
    if (this.options().mode !== TreeMode.HideSelected) this.toggleSelected(state);
  }

  canToggleChildrenOnName(state: TreeNodeState<T>): boolean {
    const { mode, checkboxes } = this.options();
    // Only an explicit false lets a name select. An option left out is undefined and ends here
    // too.
    if (checkboxes !== false) return false;
    return mode === TreeMode.MultiSelect || (mode === TreeMode.SingleSelect && !isParent(state));
  }

  toggleExpanded(expanded: boolean): void {
    for (const state of this.all()) state.expanded.set(expanded);
  }

  /** Narrows the tree; what matches is unfolded. */
  filter(text: string): void {
    // Set before the loop below, because filteredChildren is computed from this value. An empty
    // text lifts the filter but leaves the folding as it is.
    this.filterValue.set(text.toLowerCase());
    if (!text) return;
    for (const state of this.all()) if (state.filteredChildren().length) state.expanded.set(true);
  }

  addNodeById(nodeItem: TreeNodeItem<T>, parentId: TreeNodeItem['id']): void {
    const parent = this.find(parentId);
    if (!parent) return;
    // A new array spares the caller's own list, and gives a former leaf the list that makes it a
    // parent.
    parent.nodeItem.children = [...(parent.nodeItem.children ?? []), nodeItem];
    parent.children.update((children) => [...children, this.stateOf(nodeItem, parent)]);
    // The new node starts unchecked, whatever its record says, so a parent with two checked
    // children turns from checked to indeterminate.
    this.recompute(parent);
  }

  deleteById(id: TreeNodeItem['id']): void {
    const state = this.find(id);
    if (state) this.deleteByState(state);
  }

  deleteByState(state: TreeNodeState<T>): void {
    // Done while the node is still in place, so that its selected leaves leave the selection and
    // are reported through unSelect.
    this.select(state, false);
    const { parent, nodeItem } = state;
    const others = (states: TreeNodeState<T>[]) => states.filter((one) => one !== state);
    if (!parent) {
      this.treeState.update(others);
      return;
    }
    parent.nodeItem.children = parent.nodeItem.children?.filter((one) => one !== nodeItem);
    parent.children.update(others);
    // A parent that lost its last child becomes unchecked, and still counts as a parent because
    // its list is empty, not absent.
    this.recompute(parent);
  }

  editNameById(id: TreeNodeItem['id'], name: string): void {
    const state = this.find(id);
    if (!state) return;
    state.nodeItem.name = name;
    state.name.set(name);
  }

  editItemById(id: TreeNodeItem['id'], item: T): void {
    const state = this.find(id);
    if (!state) return;
    const selected = this.selectedStates.includes(state);
    if (selected) {
      // Looks for the old payload, so it must run before the record takes the new one.
      remove(this.selectedItems, state.nodeItem.item);
      this.selectedItems.push(item);
    }
    state.nodeItem.item = item;
    if (selected) this.selection.next(this.selectedItems);
  }

  private stateOf(nodeItem: TreeNodeItem<T>, parent: TreeNodeState<T> | null): TreeNodeState<T> {
    const state: TreeNodeState<T> = {
      nodeItem,
      parent,
      name: signal(nodeItem.name),
      children: signal([]),
      filteredChildren: computed(() => state.children().filter((child) => this.isListed(child))),
      expanded: signal(nodeItem.expanded !== false),
      selectedState: signal(unChecked),
    };
    // Filled only now, because each child needs the finished state as its parent.
    state.children.set((nodeItem.children ?? []).map((child) => this.stateOf(child, state)));
    return state;
  }

  private isListed(state: TreeNodeState<T>): boolean {
    const hidden =
      this.options().mode === TreeMode.HideSelected && state.selectedState() === unChecked;
    if (hidden) return false;
    const matches = state.name().toLowerCase().includes(this.filterValue());
    // A node without a match stays listed for a match further down; filteredChildren calls this
    // method again for each level.
    return matches || state.filteredChildren().length > 0;
  }

  private toggleSelected(state: TreeNodeState<T>): void {
    // An indeterminate parent isn't unchecked, so a tap on it deselects all below.
    const select = state.selectedState() === unChecked;
    // The leaf replaced here gets no unSelect call, as clear works silently.
    if (select && this.options().mode === TreeMode.SingleSelect) this.clear();
    this.select(state, select);
    this.callbacks().toggle?.(state.nodeItem);
  }

  private select(state: TreeNodeState<T>, selected: boolean): void {
    this.mark(state, selected);
    if (state.parent) this.recompute(state.parent);
  }

  /** Marks a node and all below it; only leaves are part of the selection. */
  private mark(state: TreeNodeState<T>, selected: boolean): void {
    // Read before it is overwritten: a leaf already in the wanted state is neither added twice nor
    // reported again.
    const before = state.selectedState();
    state.selectedState.set(selected ? checked : unChecked);
    if (isParent(state)) {
      for (const child of state.children()) this.mark(child, selected);
      return;
    }
    if (selected === (before === checked)) return;
    if (selected) {
      // A leaf without a payload adds undefined, which keeps both lists equally long.
      this.selectedItems.push(state.nodeItem.item as T);
      this.selectedStates.push(state);
    } else {
      remove(this.selectedItems, state.nodeItem.item);
      remove(this.selectedStates, state);
    }
    if (this.options().alwaysEmitSelected) this.selection.next(this.selectedItems);
    const { select, unSelect } = this.callbacks();
    (selected ? select : unSelect)?.(state.nodeItem);
  }

  /**
   * Works upwards to the topmost node. Children that are checked and unchecked give indeterminate,
   * and one indeterminate child is enough to give the same.
   */
  private recompute(parent: TreeNodeState<T>): void {
    const states = parent.children().map((child) => child.selectedState());
    const none = states.every((state) => state === unChecked);
    const all = states.every((state) => state === checked);
    parent.selectedState.set(none ? unChecked : all ? checked : indeterminate);
    if (parent.parent) this.recompute(parent.parent);
  }

  private clear(): void {
    // The lists are emptied in place, since others hold on to selectedItems.
    for (const state of this.selectedStates) state.selectedState.set(unChecked);
    this.selectedStates.length = 0;
    this.selectedItems.length = 0;
  }

  private find(id: TreeNodeItem['id']): TreeNodeState<T> | undefined {
    // Compares strictly, so the text '2' doesn't find the number 2.
    return this.all().find(({ nodeItem }) => nodeItem.id === id);
  }

  /** Every node before its children. */
  private all(states = this.treeState()): TreeNodeState<T>[] {
    return states.flatMap((state) => [state, ...this.all(state.children())]);
  }
}

/** A node with a list of children, even an empty one. */
export const isParent = ({ nodeItem }: TreeNodeState<unknown>): boolean => !!nodeItem.children;

function remove<V>(list: V[], value: V | undefined): void {
  const position = list.indexOf(value as V);
  // Without this check a missing value would give -1, and splice would drop the last entry.
  if (position >= 0) list.splice(position, 1);
}
