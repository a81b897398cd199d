/** The cities that players of these countries choose from. Players of all others type theirs. */
const ROWS = `
AM Yerevan, Gyumri, Vanadzor, Vagharshapat, Abovyan, Kapan, Hrazdan
AT Vienna, Graz, Linz, Salzburg, Innsbruck, Klagenfurt, Villach
BR São Paulo, Rio de Janeiro, Brasília, Salvador, Fortaleza, Belo Horizonte, Manaus, Curitiba, Recife
DE Aachen, Augsburg, Bamberg, Bayreuth, Bergisch Gladbach, Berlin, Bielefeld, Bochum, Bonn, Bottrop,
  Brandenburg, Braunschweig, Bremen, Bremerhaven, Celle, Chemnitz, Cologne, Cottbus, Darmstadt, Dessau,
  Dortmund, Dresden, Duisburg, Düren, Düsseldorf, Erfurt, Erlangen, Essen, Esslingen, Flensburg, Frankfurt,
  Frankfurt (Oder), Freiburg, Fulda, Fürth, Gelsenkirchen, Gera, Gießen, Göttingen, Greifswald, Gütersloh,
  Hagen, Halle, Hamburg, Hamm, Hanau, Hanover, Heidelberg, Heilbronn, Herne, Hildesheim, Ingolstadt,
  Iserlohn, Jena, Kaiserslautern, Karlsruhe, Kassel, Kiel, Koblenz, Konstanz, Krefeld, Landshut, Leipzig,
  Leverkusen, Lübeck, Ludwigsburg, Ludwigshafen, Lüneburg, Lünen, Magdeburg, Mainz, Mannheim, Marburg,
  Moers, Mönchengladbach, Mülheim, Munich, Münster, Neubrandenburg, Neuss, Nuremberg, Oberhausen,
  Offenbach, Oldenburg, Osnabrück, Paderborn, Passau, Pforzheim, Plauen, Potsdam, Ratingen, Recklinghausen,
  Regensburg, Remscheid, Reutlingen, Rosenheim, Rostock, Saarbrücken, Salzgitter, Schweinfurt, Schwerin,
  Siegen, Solingen, Stralsund, Stuttgart, Trier, Tübingen, Ulm, Villingen-Schwenningen, Weimar, Wiesbaden,
  Wilhelmshaven, Witten, Wolfsburg, Worms, Wuppertal, Würzburg, Zwickau
EG Cairo, Alexandria, Giza, Port Said, Suez, Luxor, Aswan
GB London, Birmingham, Manchester, Glasgow, Liverpool, Bristol, Edinburgh, Leeds, Cardiff, Belfast
IE Dublin, Cork, Limerick, Galway, Waterford
PE Lima, Arequipa, Trujillo, Chiclayo, Piura, Cusco, Iquitos
RO Bucharest, Cluj-Napoca, Timișoara, Iași, Constanța, Brașov, Craiova
TR Istanbul, Ankara, Izmir, Bursa, Antalya, Adana, Konya`;

/**
 * Splits only at a line break that two capitals and a space follow, so the indented lines of a
 * long row stay with their country. The lookahead leaves the code in the row, where slice(0, 2)
 * takes it as the key and slice(3) skips the space after it. Cities are split at a comma with the
 * white space behind it, line breaks included, so a row may be wrapped only after a comma. The row
 * of AT becomes 'AT' with a list from 'Vienna' to 'Villach'. If a code stood in two rows, the
 * later one would win. A country without a row gives undefined.
 */
export const cities: ReadonlyMap<string, string[]> = new Map(
  ROWS.trim()
    .split(/\n(?=[A-Z]{2} )/)
    .map((row) => [row.slice(0, 2), row.slice(3).split(/,\s+/)]),
);
