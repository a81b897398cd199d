/** The bare host of a partner's site, however it is written: "https://www.team.example/" is "team.example". */
export const cleanHost = (address: string): string =>
  address.replace(/^(https?:\/\/)?(www\.|m\.)?/, '').replace(/\/$/, '');
