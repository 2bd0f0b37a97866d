import { signal } from '@angular/core';
import type { BpmApiService } from '../bpm-api.service';
import type { CategoryEntity } from '../bpm-records';
import { categoryLevel, type CategoryLevel } from './category-level';

/** The top categories, and below each the ones that were asked for. They load once. */
export class CategoryTree {
  private readonly levels = signal<ReadonlyMap<string, CategoryLevel>>(new Map());
  private readonly shown = signal<ReadonlySet<string>>(new Set());

  constructor(
    private readonly api: BpmApiService,
    readonly top: CategoryLevel = categoryLevel(api),
  ) {}

  async refresh(): Promise<void> {
    this.levels.set(new Map());
    this.shown.set(new Set());
    await this.top.restart();
  }

  childrenOf({ Id }: CategoryEntity): CategoryLevel | undefined {
    return this.shown().has(Id) ? this.levels().get(Id) : undefined;
  }

  /** Shows what is below a category, or hides it again. */
  async toggle({ Id }: CategoryEntity): Promise<void> {
    const shown = new Set(this.shown());
    if (!shown.delete(Id)) shown.add(Id);
    this.shown.set(shown);
    const held = this.levels().get(Id);
    if (!shown.has(Id) || held?.items().length || held?.loading()) return;
    const level = categoryLevel(this.api, { ParentId: Id });
    this.levels.update((levels) => new Map(levels).set(Id, level));
    await level.restart();
    if (level.items().length || level.message()) return;
    this.shown.update((all) => new Set([...all].filter((id) => id !== Id))); // nothing is below it
  }
}
