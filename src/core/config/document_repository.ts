import { afterFirstPrice } from '../first_price';
import { type RequestOptions, RequestSystem } from '../http/request_system';
import { isEmpty, isMap, type JsonMap } from '../json';
import { keepTrying } from '../keep_trying';
import { log } from '../log';
import { HiveService } from '../storage/hive_service';

/** How rarely a late document is asked for in the end: some networks swallow a service for good. */
const LONGEST_PAUSE_MS = 3_600_000;

interface ConfigDocument {
  /** The document's key in the store. */
  key: string;
  /** The addresses are asked one after another, until one gives a document that can be read. */
  urls: readonly string[];
  queryParameters?: RequestOptions<JsonMap>['queryParameters'];
  /** Throws for a document that can't be read. */
  check?(document: JsonMap): unknown;
  /** The part of the document that is stored; all of it, unless this says otherwise. */
  keep?(document: JsonMap): JsonMap;
  /**
   * The client starts without the document, and asks ever more rarely until it is there, or
   * every address has refused it.
   */
  canBeLate?: boolean;
  /** Puts the document in force, or throws and changes nothing. */
  apply?(document: JsonMap): void;
  /**
   * Puts in force the part of a fresh document that can't wait for the next start. All else waits, so that nothing
   * changes under the player's hands.
   */
  applyFresh?(document: JsonMap): void;
}

/** Documents that are kept on the device, so that a later start needs no network. */
export abstract class DocumentRepository {
  private readonly downloads = new Map<string, Promise<JsonMap | null>>();
  private readonly refused = new Set<string>();

  constructor(
    private readonly requests: Pick<typeof RequestSystem, 'get'> = RequestSystem,
    private readonly box: Pick<
      typeof HiveService,
      'getFromMain' | 'putToMain' | 'deleteFromMain'
    > = HiveService,
  ) {}

  /** Gives the stored copy at once, else what the network gives. Null when neither is to be had. */
  protected async load(document: ConfigDocument): Promise<JsonMap | null> {
    const stored = this.box.getFromMain<JsonMap>(document.key, {});
    if (!isEmpty(stored)) {
      try {
        document.apply?.(stored);
        void afterFirstPrice().then(() => this.refresh(document));
        return stored;
      } catch (error) {
        log('DocumentRepository', `${document.key}: the stored copy can't be read`, error);
        this.box.deleteFromMain(document.key);
      }
    }
    const fresh = await this.fetch(document);
    if (fresh) document.apply?.(fresh);
    else if (document.canBeLate) void keepTrying(() => this.demand(document), LONGEST_PAUSE_MS);
    return fresh;
  }

  private async demand(document: ConfigDocument): Promise<void> {
    if (this.refused.has(document.key)) return;
    const late = await this.fetch(document);
    if (!late) throw new Error(`${document.key} is still missing`);
    document.apply?.(late);
  }

  protected async refresh(document: ConfigDocument): Promise<void> {
    const fresh = await this.fetch(document);
    if (fresh && !isEmpty(fresh)) document.applyFresh?.(fresh);
  }

  /** Whoever asks while a download runs waits for that one: on a slow line a second download would hold up both. */
  private fetch(document: ConfigDocument): Promise<JsonMap | null> {
    const { key } = document;
    const download =
      this.downloads.get(key) ?? this.download(document).finally(() => this.downloads.delete(key));
    this.downloads.set(key, download);
    return download;
  }

  private async download({
    key,
    urls,
    queryParameters,
    check,
    keep = (document) => document,
  }: ConfigDocument): Promise<JsonMap | null> {
    let isRefused = true;
    for (const url of urls) {
      const { data, statusCode = 0 } = await this.requests.get(url, {
        queryParameters,
        decoder(body) {
          if (!isMap(body)) throw new TypeError('no JSON object');
          check?.(body);
          return body;
        },
      });
      isRefused &&= statusCode >= 400 && statusCode < 500;
      if (!data) continue;
      // An empty answer is no reason to forget good settings.
      if (!isEmpty(data)) this.box.putToMain(key, keep(data));
      return data;
    }
    if (isRefused) this.refused.add(key);
    return null;
  }
}
