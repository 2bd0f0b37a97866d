import { getDto, getForm, setDto, setForm } from './form-values';
import { publish } from './library';
import { deserialize, serialize } from './literal';

type Attributed = Partial<Pick<Element, 'attributes' | 'setAttribute' | 'removeAttribute'>>;

/** Elements, events, copies and form values, for the library's other classes and for hosted pages. */
export class ClassBase {
  readonly Serialize = serialize;
  readonly Deserialize = deserialize;
  readonly GetDto = getDto;
  readonly SetDto = setDto;
  readonly GetForm = getForm;
  readonly SetForm = setForm;

  GetHtmlHead(): HTMLHeadElement {
    return document.head;
  }

  /** An element for an empty address is made, but not put into the page. */
  LoadCssFile(address: string, container?: Element, loaded?: () => void): HTMLLinkElement {
    const link = document.createElement('link');
    link.rel = 'stylesheet';
    link.href = address;
    return this.append(link, address, container, loaded);
  }

  LoadScriptFile(address: string, container?: Element, loaded?: () => void): HTMLScriptElement {
    const script = document.createElement('script');
    script.src = address;
    return this.append(script, address, container, loaded);
  }

  BindEvent(element: EventTarget, name: string, handler: EventListener): void {
    element.addEventListener(name, handler);
  }

  RemoveEvent(element: EventTarget, name: string, handler: EventListener): void {
    element.removeEventListener(name, handler);
  }

  /** Names match whatever their letter case; null without such an attribute. */
  GetAttribute(element: Attributed, name: string): string | null {
    const wanted = name.toLowerCase();
    const found = [...(element.attributes ?? [])].find((one) => one.name.toLowerCase() === wanted);
    return found?.value ?? null;
  }

  SetAttribute(element: Attributed, name: string, value: string): boolean {
    element.setAttribute?.(name, value);
    return !!element.setAttribute;
  }

  RemoveAttribute(element: Attributed, name: string): boolean {
    element.removeAttribute?.(name);
    return !!element.removeAttribute;
  }

  /** Keeps the event from outer elements and from its default action. */
  CancelEventUp(event: Event): false {
    event.stopPropagation();
    event.preventDefault();
    return false;
  }

  GetElementTop(element: HTMLElement, end?: Element): number {
    return this.offset(element, 'offsetTop', end);
  }

  GetElementLeft(element: HTMLElement, end?: Element): number {
    return this.offset(element, 'offsetLeft', end);
  }

  GetElementStyle(element?: Element | null): CSSStyleDeclaration | null {
    return element ? getComputedStyle(element) : null;
  }

  LoadConfig(owner: object, config?: object): void {
    Object.assign(owner, config);
  }

  /** Gives the owner each marked element below the container under the name in its mark. */
  LoadInstances(owner: Record<string, unknown>, container: Node, attribute = 'Instance'): void {
    for (const node of container.childNodes) {
      const name = this.GetAttribute(node as Attributed, attribute);
      if (name) {
        owner[name] = node;
        this.RemoveAttribute(node as Attributed, attribute);
      }
      this.LoadInstances(owner, node, attribute);
    }
  }

  /** The sizes of the chosen files in bytes; null when the element takes no files. */
  GetFileSize(element: Partial<Pick<HTMLInputElement, 'files'>>): number[] | null {
    return element.files ? [...element.files].map((file) => file.size) : null;
  }

  /** A deep copy of records and lists; what else they hold is shared. */
  Clone<T>(value: T): T {
    if (Array.isArray(value)) return value.map((item) => this.Clone(item)) as T;
    if (Object.prototype.toString.call(value) !== '[object Object]') return value;
    const entries = Object.entries(value as object).map(([name, item]) => [name, this.Clone(item)]);
    return Object.fromEntries(entries) as T;
  }

  /** Replaces a punctuation character wherever it stands. */
  ReplaceAll(source: string, old: string, text: string): string {
    return source.replace(new RegExp(`\\${old}`, 'g'), text);
  }

  private append<T extends HTMLElement>(
    element: T,
    address: string,
    container: Element = document.head,
    loaded?: () => void,
  ): T {
    if (!address) return element;
    if (loaded) element.addEventListener('load', loaded);
    container.append(element);
    return element;
  }

  private offset(element: HTMLElement, side: 'offsetTop' | 'offsetLeft', end?: Element): number {
    const parent = element.offsetParent as HTMLElement | null;
    const isLast = !parent || parent === end || getComputedStyle(parent).position === 'absolute';
    return element[side] + (isLast ? 0 : this.offset(parent, side, end));
  }
}

publish({ ClassBase });
Object.assign(globalThis, { Qcb: new ClassBase(), quillon: new ClassBase() });
