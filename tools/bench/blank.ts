// A page of the same control kit with next to nothing on it: what the app's figures stand beside.
import { Component, signal } from '@angular/core';
import { bootstrapApplication } from '@angular/platform-browser';
import { provideRouter, withHashLocation } from '@angular/router';
import { IonApp } from '@ionic/angular/ion-app';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonRouterOutlet } from '@ionic/angular/ion-router-outlet';
import { IonTitle } from '@ionic/angular/ion-title';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { provideIonicAngular } from '@ionic/angular/provide';

const numbers = (count: number) => Array.from({ length: count }, (_, row) => row);

@Component({
  selector: 'app-blank',
  imports: [IonContent, IonHeader, IonTitle, IonToolbar],
  template: `
    <ion-header>
      <ion-toolbar><ion-title>Blank</ion-title></ion-toolbar>
    </ion-header>
    <ion-content>
      <button (click)="rows.set(numbers(300))">300</button>
      <button (click)="rows.set(numbers(3000))">3000</button>
      <button (click)="sort()">sort</button>
      <button (click)="rows.set(rows().slice(-40))">filter</button>
      @for (row of rows(); track row) {
        <p>{{ row }}</p>
      }
    </ion-content>
  `,
})
class BlankPage {
  protected readonly numbers = numbers;
  protected readonly rows = signal<readonly number[]>([]);

  protected sort(): void {
    this.rows.update((rows) => [...rows].reverse());
  }
}

@Component({
  selector: 'app-root',
  imports: [IonApp, IonRouterOutlet],
  template: `<ion-app><ion-router-outlet /></ion-app>`,
})
class Blank {}

const routes = [
  { path: '', component: BlankPage },
  { path: 'next', component: BlankPage },
];

bootstrapApplication(Blank, {
  providers: [provideRouter(routes, withHashLocation()), provideIonicAngular({ mode: 'ios' })],
}).catch((error) => console.error(error));
