/** Where players of these countries live. Those of all others write it themselves. */
const ROWS = `
AM Yerevan, Gyumri, Vanadzor, Vagharshapat, Abovyan, Kapan, Hrazdan
AT Vienna, Graz, Linz, Salzburg, Innsbruck, Klagenfurt, Villach
BR São Paulo, Rio de Janeiro, Brasília, Salvador, Fortaleza, Belo Horizonte, Manaus, Curitiba, Recife
DE Berlin, Hamburg, Munich, Cologne, Frankfurt, Stuttgart, Düsseldorf, Leipzig, Dortmund, Essen, Bremen, Dresden
EG Cairo, Alexandria, Giza, Port Said, Suez, Luxor, Aswan
GB London, Birmingham, Manchester, Glasgow, Liverpool, Bristol, Edinburgh, Leeds, Cardiff, Belfast
IE Dublin, Cork, Limerick, Galway, Waterford
PE Lima, Arequipa, Trujillo, Chiclayo, Piura, Cusco, Iquitos
RO Bucharest, Cluj-Napoca, Timișoara, Iași, Constanța, Brașov, Craiova
TR Istanbul, Ankara, Izmir, Bursa, Antalya, Adana, Konya`;

export const cities: ReadonlyMap<string, string[]> = new Map(
  ROWS.trim()
    .split('\n')
    .map((row) => [row.slice(0, 2), row.slice(3).split(', ')]),
);
