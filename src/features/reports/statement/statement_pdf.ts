/*
 * Lays the statement out as a PDF. Its tables are turned into lines, each of them either text
 * split by font or a picture, while PdfLines gathers the fonts used. Only then is it known which
 * fonts to load, so describeStatement has to come before loadFonts, and the writer runs last.
 */
import type { Content, ContentTable, ContentText, TDocumentDefinitions } from 'pdfmake/interfaces';
import {
  type AnnualBettingStatementModel,
  formatUserReportsPdfTitle,
  type StatementTable,
  statementTables,
} from './annual_betting_statement';
import { drawText, mustBeDrawn } from './drawn_text';
import { loadFonts } from './pdf_fonts';
import { isRightToLeft, type PdfFont, piecesOf } from './pdf_text';

const FONT_SIZE = 11;
/** Of a page between its margins, in points. */
const PAGE_WIDTH = 515;
/**
 * Taken off the share of each column to get the room for a picture: with five columns, 515 / 5 - 9
 * = 94 points.
 */
const CELL_PADDING = 9;

/** Writes a line, and remembers which fonts it takes. */
class PdfLines {
  /**
   * Starts with latin, as the document's default style names it even where no line uses it.
   */
  readonly fonts = new Set<PdfFont>(['latin']);

  /**
   * The room limits only the width of a picture; written text is left to the writer to wrap.
   */
  write(text: string, look: Partial<ContentText> = {}, room = PAGE_WIDTH): Content {
    const { fontSize = FONT_SIZE, bold = false, alignment, margin } = look;
    // Comes first, since such text has letters that none of the fonts can show. A picture adds no
    // font.
    if (mustBeDrawn(text)) return { ...drawText(text, fontSize, bold, room), alignment, margin };
    const pieces = piecesOf(text);
    for (const { font } of pieces) this.fonts.add(font);
    // A piece can begin with the blank that parts it from the one before, and that blank has to be
    // kept.
    return { text: pieces.map((piece) => ({ ...piece })), preserveLeadingSpaces: true, ...look };
  }
}

function writeTable(lines: PdfLines, { title, header, rows }: StatementTable): Content[] {
  // The title is in the player's language, so it decides the direction of the whole table,
  // whatever its cells hold.
  const isMirrored = isRightToLeft(title);
  const alignment = isMirrored ? 'right' : 'left';
  const room = PAGE_WIDTH / header.length - CELL_PADDING;
  // Reverses in place. That does no harm as long as it gets arrays fresh from map; the header or a
  // row itself would stay reversed for whoever reads it next.
  const inOrder = <T>(cells: T[]): T[] => (isMirrored ? cells.reverse() : cells);
  const table: ContentTable = {
    table: {
      headerRows: 1,
      // The second column is the one with words.
      widths: inOrder(header.map((_, column) => (header.length > 2 && column !== 1 ? 'auto' : '*'))),
      body: [
        inOrder(header.map((text) => lines.write(text, { bold: true, fontSize: 9, alignment }, room))),
        ...rows.map((cells) => inOrder(cells.map((text) => lines.write(text, { alignment }, room)))),
      ],
    },
  };
  return [lines.write(title, { bold: true, fontSize: 12, alignment, margin: [0, 16, 0, 6] }), table];
}

export function describeStatement(statement: AnnualBettingStatementModel) {
  // One for the whole document, so that the fonts of the title and of all tables come together.
  const lines = new PdfLines();
  const title = formatUserReportsPdfTitle(statement.taxYear);
  const document: TDocumentDefinitions = {
    pageSize: 'A4',
    info: { title },
    defaultStyle: { font: 'latin', fontSize: FONT_SIZE },
    content: [
      lines.write(title, { bold: true, fontSize: 16, alignment: isRightToLeft(title) ? 'right' : 'left' }),
      ...statementTables(statement).flatMap((table) => writeTable(lines, table)),
    ],
  };
  // Copied after the content is complete, because the set grows with each line written.
  return { document, fonts: [...lines.fonts] };
}

/** The statement as a document that any reader opens. */
export async function writeStatementPdf(statement: AnnualBettingStatementModel): Promise<Blob> {
  const { document, fonts: wanted } = describeStatement(statement);
  // The writer is loaded only when a document is asked for, and at the same time as the fonts.
  const [{ default: writer }, { files, fonts }] = await Promise.all([
    import('pdfmake/build/pdfmake.min.js'),
    loadFonts(wanted),
  ]);
  // Files and fonts have to be known to the writer before it creates the document that names them.
  writer.addVirtualFileSystem(files);
  writer.addFonts(fonts);
  return writer.createPdf(document).getBlob();
}
