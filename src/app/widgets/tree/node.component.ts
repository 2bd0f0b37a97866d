/*
 * Draws one node from its state and passes taps on the name or the check box to the tree's state
 * service, which decides what they select. Folding skips the service and flips the node's own
 * signal. The service is injected, so a node works only below a provider of it; the computed flags
 * derive from its options and from the node.
 */
import { NgTemplateOutlet } from '@angular/common';
import { Component, computed, inject, input, TemplateRef } from '@angular/core';
import { addIcons } from 'ionicons';
import { chevronForward } from 'ionicons/icons';
import { Ionic } from '~/core/ionic';
import { TreeMode, TreeNodeItem } from './tree-node';
import { isParent, NodeSelectedState, TreeNodeState, TreeStateService } from './tree-state.service';

addIcons({ chevronForward });

/** The screen's own looks of a name and of the mark that unfolds a node. */
export interface NodeTemplates<T> {
  name?: TemplateRef<{
    $implicit: TreeNodeItem<T>;
    node: TreeNodeItem<T>;
    context: NodeComponent<T>;
  }>;
  collapsible?: TemplateRef<{ expanded: boolean; context: NodeComponent<T> }>;
}

/** One node of a tree, with those below it while it is unfolded. */
@Component({
  selector: 'node',
  imports: [Ionic, NgTemplateOutlet],
  templateUrl: './node.component.html',
  styleUrl: './node.component.scss',
})
export class NodeComponent<T> {
  private readonly treeState = inject<TreeStateService<T>>(TreeStateService);

  readonly state = input.required<TreeNodeState<T>>();
  readonly templates = input<NodeTemplates<T>>({});

  protected readonly selected = NodeSelectedState;
  protected readonly isParent = computed(() => isParent(this.state()));
  /**
   * With SingleSelect a parent gets no box, because checking it would select every leaf below it.
   */
  protected readonly showCheckBox = computed(() => {
    const { checkboxes, mode } = this.treeState.options();
    return checkboxes && !(mode === TreeMode.SingleSelect && this.isParent());
  });
  /** The check box only shows: there is nothing to choose. */
  protected readonly isFixed = computed(
    () =>
      this.treeState.options().mode === TreeMode.HideSelected ||
      this.state().nodeItem.children?.length === 0,
  );
  /**
   * Marks a chosen leaf where no box can show it. A parent is left out although its state can be
   * checked too.
   */
  protected readonly isMarked = computed(
    () =>
      !this.showCheckBox() &&
      !this.isParent() &&
      this.state().selectedState() === NodeSelectedState.checked,
  );

  nameClick(): void {
    this.treeState.nameClick(this.state());
  }

  toggleExpand(): void {
    this.state().expanded.update((expanded) => !expanded);
  }

  delete(): void {
    this.treeState.deleteByState(this.state());
  }

  protected check(): void {
    this.treeState.checkBoxClick(this.state());
  }
}
