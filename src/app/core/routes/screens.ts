import type { Type } from '@angular/core';
import { CanActivateFn, RedirectFunction, Route, Routes } from '@angular/router';
import { CanDeactivateGuard } from './can-deactivate.guard';
import { helpToLostScreen } from './lost-screen';

/** A screen's file: it exports its routes under a name ending in "PageModule". */
type ScreenFile = Record<`${string}PageModule`, Routes>;

/** How to load a screen, or the name of its file while that is not built. */
type Screen = string | (() => Promise<ScreenFile>);

const routesOf = (file: ScreenFile): Routes =>
  Object.entries(file).find(([name]) => name.endsWith('PageModule'))![1];

async function fetched(load: () => Promise<ScreenFile>): Promise<ScreenFile> {
  try {
    return await load();
  } catch (failure) {
    console.error('Screen', failure);
    void helpToLostScreen();
    throw ''; // the user knows
  }
}

const loaders = new Map<string, () => Promise<ScreenFile>>();

/** The routes of screens, each loaded when it is first opened. */
export const screens = (table: Record<string, Screen>): Routes =>
  Object.entries(table).map(([path, screen]) => {
    const load = typeof screen === 'string' ? () => import('~/core/absent.page') : screen;
    loaders.set(path, load);
    return { path, loadChildren: async () => routesOf(await fetched(load)) };
  });

/** Fetches the file of the first of these screens that there is; rejects when it cannot be had. */
export async function needScreen(...paths: string[]): Promise<void> {
  await paths.map((path) => loaders.get(path)).find(Boolean)?.();
}

/** The same ahead of time: without a network it comes when the screen is opened. */
export async function fetchScreen(...paths: string[]): Promise<void> {
  if (navigator.onLine) await needScreen(...paths).catch(() => undefined);
}

/**
 * Routes that lead on to another one. Their targets are relative: the router keeps the query of a
 * relative redirect and drops that of an absolute one.
 */
export const redirects = (table: Record<string, string | RedirectFunction>): Routes =>
  Object.entries(table).map(([path, redirectTo]): Route => ({
    path,
    pathMatch: 'full',
    redirectTo,
  }));

/** What the file of a screen exports: its route, with who may enter. Each screen may refuse to be left. */
export const screenRoutes = (component: Type<unknown>, ...canActivate: CanActivateFn[]): Routes => [
  { path: '', component, canActivate, canDeactivate: [CanDeactivateGuard] },
];
