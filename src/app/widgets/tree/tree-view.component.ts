/*
 * Feeds its inputs into a state service of its own and draws one node component for each topmost
 * state. Separate effects pass on callbacks, nodes with options, and the filter, so a change of
 * one doesn't redo the others. New nodes or options rebuild the tree and with it the selection.
 * Changes come back through the service's subject and leave as an output.
 */
import {
  afterNextRender,
  booleanAttribute,
  Component,
  contentChild,
  effect,
  inject,
  input,
  output,
  untracked,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { fromFlatList } from './flat-tree';
import { NodeComponent, NodeTemplates } from './node.component';
import { TreeCallbacks, TreeMode, TreeNodeItem, TreeOptions } from './tree-node';
import { TreeStateService } from './tree-state.service';

/** A tree of choices, from nested nodes or from a flat list that names each node's parent. */
@Component({
  selector: 'sylvane',
  imports: [NodeComponent],
  template: `
    @for (state of treeState.treeState(); track state) {
      <node
        class="node-root"
        role="listitem"
        [state]="state"
        [templates]="{ name: nodeNameTemplate(), collapsible: nodeCollapsibleTemplate() }"
      />
    }
  `,
  providers: [TreeStateService],
  host: { class: 'sylvane', role: 'list' },
  styles: `
    :host {
      display: block;
    }
  `,
})
export class TreeViewComponent<T = unknown> {
  protected readonly treeState = inject<TreeStateService<T>>(TreeStateService);

  /**
   * Options from outside replace this whole object, so checkboxes must be given as false again if
   * names are to select.
   */
  readonly options = input<TreeOptions>({ mode: TreeMode.SingleSelect, checkboxes: false });
  readonly callbacks = input<TreeCallbacks<T>>({});
  readonly nodeItems = input<TreeNodeItem<T>[]>([]);
  /** Whether the nodes are a flat list. */
  readonly isFlat = input(true, { transform: booleanAttribute });
  /** Narrows the tree to names that hold this text. */
  readonly filter = input('');
  /** The payloads of the selected leaves, in a list that is kept up to date. */
  readonly selectedItems = output<T[]>();

  protected readonly nodeNameTemplate =
    contentChild<NonNullable<NodeTemplates<T>['name']>>('nodeNameTemplate');
  protected readonly nodeCollapsibleTemplate =
    contentChild<NonNullable<NodeTemplates<T>['collapsible']>>('nodeCollapsibleTemplate');

  constructor() {
    effect(() => this.treeState.callbacks.set(this.callbacks()));
    effect(() => {
      // A flat list is turned into new records that start folded and carry no selected mark.
      // Nested nodes go in as they are, and later edits write to them.
      const items = this.isFlat() ? fromFlatList(this.nodeItems()) : this.nodeItems();
      const options = this.options();
      // Building reads signals such as the nodes' selected state. Were they tracked, a tap would
      // rebuild the tree and lose the choice.
      untracked(() => this.treeState.initialize(items, options));
    });
    effect((onCleanup) => {
      // Read outside the timer, as the effect tracks only what it reads while it runs.
      const text = this.filter();
      // Typing letter by letter filters once.
      const timer = setTimeout(() => this.treeState.filter(text), 300);
      onCleanup(() => clearTimeout(timer));
    });
    this.treeState.selection
      .pipe(takeUntilDestroyed())
      .subscribe((items) => this.selectedItems.emit(items));
    // Hands the live list out once even if nothing is selected, so its holder sees later choices
    // without another event.
    afterNextRender(() => this.selectedItems.emit(this.treeState.selectedItems));
  }

  addNodeById(nodeItem: TreeNodeItem<T>, parentId: TreeNodeItem['id']): void {
    this.treeState.addNodeById(nodeItem, parentId);
  }

  deleteById(id: TreeNodeItem['id']): void {
    this.treeState.deleteById(id);
  }

  editNameById(id: TreeNodeItem['id'], name: string): void {
    this.treeState.editNameById(id, name);
  }

  editItemById(id: TreeNodeItem['id'], item: T): void {
    this.treeState.editItemById(id, item);
  }
}
