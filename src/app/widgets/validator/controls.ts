/** A control of the kit that wraps a native one. */
type KitControl = HTMLElement & {
  getInputElement?: () => Promise<HTMLInputElement | HTMLTextAreaElement>;
  setFocus?: () => Promise<void>;
};

/** The first control under the container that the server's rules know by this name. */
export const controlNamed = (container: ParentNode, name: string): KitControl | null =>
  container.querySelector(`[validatename="${CSS.escape(name)}"]`);

export function focusControl(control: KitControl | null): void {
  if (control?.setFocus) void control.setFocus();
  else control?.focus();
}

/** Names the rules that an element follows. */
export function addValidateName(
  element: Element | null | undefined,
  name: string,
  attribute = 'validatename',
): void {
  element?.setAttribute(attribute, name);
}

/** The native controls that take part in a check; the kit's own give their name to their inner one. */
export async function checkedControls(container: ParentNode): Promise<Element[]> {
  const marked = (tag: string) => [
    ...container.querySelectorAll<KitControl>(`${tag}[validatename]`),
  ];
  const inner = (tag: string) =>
    Promise.all(
      marked(tag).map(async (kit) => {
        const control = await kit.getInputElement?.();
        addValidateName(control, kit.getAttribute('validatename')!);
        return control;
      }),
    );
  const texts = await inner('ion-textarea');
  const native = [...marked('textarea'), ...marked('input')];
  const inputs = await inner('ion-input');
  return [...new Set([...texts, ...native, ...inputs])].filter((control) => !!control);
}
