import { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';

type Inputs = Record<string, unknown>;

/** Draws a component with the given inputs; `set` changes them and waits for the new picture. */
export async function draw<T>(type: Type<T>, inputs: Inputs = {}) {
  const fixture = TestBed.createComponent(type);
  const set = async (changes: Inputs) => {
    for (const [name, value] of Object.entries(changes)) fixture.componentRef.setInput(name, value);
    await fixture.whenStable();
  };
  await set(inputs);
  const element: HTMLElement = fixture.nativeElement;
  return { fixture, component: fixture.componentInstance, element, set };
}
