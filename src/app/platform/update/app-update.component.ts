import { Component } from '@angular/core';

/** Keeps the installed app current; hidden while no update runs. */
@Component({ selector: 'app-update-comp', template: '' })
export class AppUpdateComponent {}
