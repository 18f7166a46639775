/** Where the ship of the wild domain is. */
export enum voyage {
  ready,
  sent,
  /** With twice the cargo. */
  laden,
}
