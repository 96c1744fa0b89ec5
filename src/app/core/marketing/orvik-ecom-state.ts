export class OrvikEcomState {
  setRoute(_route: string) {}
  setTitle(_title: string) {}
}
