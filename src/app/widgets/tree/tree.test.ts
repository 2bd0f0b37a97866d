/*
 * Covers the conversion of flat lists and the behaviour of the rendered tree. The first part
 * compares trees written as nested names. The second opens the component through one helper, which
 * sets the inputs, records the callbacks and keeps the emitted list, and then taps names, changes
 * check boxes or sets the filter.
 */
import { TestBed } from '@angular/core/testing';
import { fromFlatList } from './flat-tree';
import { TreeMode, TreeNodeItem } from './tree-node';
import { TreeViewComponent } from './tree-view.component';

/**
 * Writes a node as its name, or as a pair of name and children if it has any. An empty list of
 * children therefore reads like a leaf.
 */
const names = (nodes: readonly TreeNodeItem[]): unknown[] =>
  nodes.map(({ name, children }) => (children?.length ? [name, names(children)] : name));

describe('fromFlatList', () => {
  // The id is the number 0 while the nodes below name '0': ids are compared as text.
  const company = { id: 0, name: '公司' };
  const node = (id: string, name: string, parentId?: string, parent?: TreeNodeItem) => ({
    id,
    name,
    parentId,
    parent,
  });
  // Carries its parent as an object, so the root is found even when the list lacks it: from east
  // the search climbs to sales, then takes this parent.
  const sales = node('1', '销售部', '0', company);
  const east = node('2', '华东区', '1', sales);
  const finance = node('3', '财务部', '0', company);

  it.each([
    ['a list below its root', [east, sales, finance], [['销售部', ['华东区']], '财务部']],
    ['a list that holds its root', [node('0', '公司'), sales, east], [['销售部', ['华东区']]]],
    ['no list', [], ['不是一棵树']],
    ['a list without its root', [node('1', '销售部', '0')], ['不是一棵树']],
    ['a circle', [node('1', 'A', '2'), node('2', 'B', '1')], ['不是一棵树']],
  ])('makes a tree of %s', (_, list, tree) => {
    expect(names(fromFlatList(list))).toEqual(tree);
  });
});

describe('TreeViewComponent', () => {
  // A function, so that each test gets fresh records, since the tree can write to those it is
  // given.
  const nodes = (): TreeNodeItem<string>[] => [
    {
      id: 1,
      name: '销售部',
      children: [
        { id: 2, name: '华东区', item: 'east' },
        { id: 3, name: '华南区', item: 'south' },
      ],
    },
  ];

  async function open(inputs: Record<string, unknown>) {
    const calls: string[] = [];
    const call = (kind: string) => (node: TreeNodeItem) => calls.push(`${kind} ${node.name}`);
    const callbacks = { select: call('+'), unSelect: call('-'), toggle: call('~') };
    const fixture = TestBed.createComponent(TreeViewComponent<string>);
    // The test's own inputs come last and so override the defaults.
    const all = { nodeItems: nodes(), isFlat: false, callbacks, ...inputs };
    for (const [name, value] of Object.entries(all)) fixture.componentRef.setInput(name, value);
    let selected: string[] = [];
    // Keeps the emitted array itself. The tree goes on changing it, so selected() is current
    // although the default options emit just once.
    fixture.componentInstance.selectedItems.subscribe((items) => (selected = items));
    await fixture.whenStable();
    const element: HTMLElement = fixture.nativeElement;
    // Matches the whole trimmed text or the aria label, so one helper serves names and check
    // boxes.
    const find = (selector: string, name: string) =>
      [...element.querySelectorAll<HTMLElement>(selector)].find((one) =>
        [one.textContent.trim(), one.ariaLabel].includes(name),
      )!;
    return { fixture, element, calls, find, selected: () => selected };
  }

  it('selects one leaf at a time by its name', async () => {
    const { find, calls, selected } = await open({});
    // The tap on the parent leaves no trace in the calls, because with SingleSelect only a leaf
    // can be chosen.
    for (const name of ['销售部', '华东区', '华南区']) find('.name', name).click();
    expect(selected()).toEqual(['south']);
    expect(calls).toEqual(['+ 华东区', '~ 华东区', '+ 华南区', '~ 华南区']);
  });

  it('selects with check boxes all that lies below', async () => {
    const { fixture, find, selected } = await open({
      options: { mode: TreeMode.MultiSelect, checkboxes: true },
    });
    const box = (name: string) => find('ion-checkbox', name) as HTMLIonCheckboxElement;
    box('销售部').dispatchEvent(new CustomEvent('ionChange'));
    expect(selected()).toEqual(['east', 'south']);
    // Takes one of two checked leaves away, which leaves their parent indeterminate.
    box('华东区').dispatchEvent(new CustomEvent('ionChange'));
    await fixture.whenStable();
    expect(selected()).toEqual(['south']);
    expect(box('销售部').indeterminate).toBe(true);
  });

  it('unfolds what the filter finds', async () => {
    const nodeItems = nodes().map((node) => ({ ...node, expanded: false }));
    const { fixture, element } = await open({ nodeItems });
    expect(element.textContent).not.toContain('华南');
    fixture.componentRef.setInput('filter', '华南');
    // Waits because the filter acts after 300 milliseconds. The other leaf stays out although the
    // parent is now unfolded.
    await vi.waitFor(() => expect(element.textContent).toContain('华南区'));
    expect(element.textContent).not.toContain('华东区');
  });
});
