/*
 * Downloads the catalog with retries and turns its JSON into products. FetchProducts lets a
 * RetryHelper call CreateRequestAndSend and hands the text to ParseProducts, which also takes text
 * from elsewhere. Parsing narrows from the text to the JSON object, the list, the digest and then
 * the entries. A fault before the entries refuses the whole catalog, while a bad entry is only
 * dropped.
 */
using Orvane.Core.QLogger;
using Orvane.Qkit.Net;

namespace Orvane.Payments.IAP.Impl;

/// <summary>Fetches the catalog, a file that is the same for all players.</summary>
public sealed class CatalogService(
    WebClientBase webClient, string url, TimeSpan timeout, string? sharedKey, InAppPurchaseSettings settings) : CatalogServiceBase
{
    private readonly LoggerBase _logger = LoggerFactory.Instance.ForType<CatalogService>();
    /// <summary>
    /// A field, because CreateRequestAndSend has to stop the retrier that is calling it.
    /// </summary>
    private RetryHelper<WebResult>? _fetchCatalogRetrier;

    public CatalogService(WebClientBase webClient, InAppPurchaseSettings settings)
        : this(webClient, settings.CatalogUrl, settings.CatalogTimeout, settings.ClientSharedKey, settings)
    {
    }

    public override async Task<FetchCatalogProductsResult> FetchProducts()
    {
        // The retrier gets the method rather than a task, so each try makes a request of its own.
        _fetchCatalogRetrier = new RetryHelper<WebResult>(
            CreateRequestAndSend, settings.CatalogMaxRetries, settings.CatalogRetryInitialDelay, settings.CatalogRetryIntervalMultiplier,
            settings.CatalogMaxRetryDelay, _logger,
            settings.ThreadDispatcher);
        var result = await _fetchCatalogRetrier.RunTask().LogIfAnyErrors(_logger, nameof(FetchProducts)).InPlace();
        return result.IsSuccessful
            ? ParseProducts(result.Response?.Text, result)
            : new FetchCatalogProductsResult(
                FetchCatalogProductsError.RequestFailed,
                $"Web request Error downloading the catalog at: {url}. Result={result}, code=s3_catalog_failure, category=s3_request_failed",
                result.ErrorInfo);
    }

    public override FetchCatalogProductsResult ParseProducts(string? text, WebResult? webResult)
    {
        if (string.IsNullOrEmpty(text))
        {
            return new FetchCatalogProductsResult(
                FetchCatalogProductsError.EmptyResponse,
                $"Catalog response is empty. Check S3 content at: {url}. Result={webResult?.ToString() ?? text}, code=s3_catalog_failure, category=s3_response_null_or_empty");
        }
        // Valid JSON of another shape, such as a bare list, is refused here too.
        if (Json.Deserialize(text) is not JsonMap answer)
        {
            return new FetchCatalogProductsResult(
                FetchCatalogProductsError.InvalidResponse,
                $"Could not parse the catalog response. strResponse={text}, code=s3_catalog_failure, category=s3_catalog_invalid");
        }
        // Without a publisher's timestamp the catalog counts as made now.
        var timestamp =
            CollectionsUtil.GetNullableLong(answer, "generatedTimestamp") is { } seconds ? TimeUtil.TimestampToDateTime(seconds) : TimeUtil.CurrentDateTime;
        // A "catalog" that is missing or isn't a list ends as EmptyResponse, the same error as for
        // empty text.
        if (CollectionsUtil.GetObject(answer, "catalog") is not JsonList catalog)
        {
            return new FetchCatalogProductsResult(
                FetchCatalogProductsError.EmptyResponse,
                $"Catalog cannot be null.  strResponse={text} url={url} code=s3_catalog_failure category=s3_catalog_empty");
        }
        // Checked before any entry is read, so no product comes from a list whose digest doesn't
        // match.
        if (VerifyCatalog(catalog, CollectionsUtil.GetString(answer, "digest")) is { } fault)
            return new FetchCatalogProductsResult(FetchCatalogProductsError.InvalidDigest, fault);
        // Entries that aren't objects, that Read gave up on (null) or that aren't valid fall out.
        // Of a string, an unreadable object and a good one, one product is left.
        var products = catalog.OfType<JsonMap>().Select(Read).Where(static product => product is { IsValid: true }).ToList();
        // An empty list counts as a failure, so a success from here holds at least one product.
        return products.Count == 0
            ? new FetchCatalogProductsResult(FetchCatalogProductsError.NoProducts)
            : new FetchCatalogProductsResult(products!, timestamp);
    }

    /// <summary>One entry that can't be read doesn't close the shop.</summary>
    private CatalogProduct? Read(JsonMap entry)
    {
        try
        {
            return CatalogProduct.FromDictionary(entry);
        }
        catch (FormatException error)
        {
            // Only FormatException costs a single entry; another exception would leave
            // ParseProducts and end the whole parse.
            _logger.Warn("{0} is left out of the catalog: {1}", CatalogProduct.ReadProductCode(entry), error.Message);
            return null;
        }
    }

    /// <summary>What is wrong with it; null when it is as the publisher made it.</summary>
    private string? VerifyCatalog(JsonList catalog, string? digest)
    {
        var checks = new MultiPreconditions();
        checks.NotNullOrEmpty(digest, "digest");
        checks.NotNullOrEmpty(sharedKey, "sharedKey");
        // With no digest or no key nothing can be compared, so the catalog is refused rather than
        // let through.
        if (!checks.IsSuccessful) return checks.ErrorMessage;
        var computed = CatalogDigest.Of(catalog, sharedKey!);
        // Case is ignored because the computed digest is in capitals: "ab12" matches "AB12".
        return string.Equals(computed, digest, StringComparison.OrdinalIgnoreCase)
            ? null
            : $"Invalid catalog digest. code=s3_catalog_failure category=s3_catalog_invalid_digest digest={digest} computed_digest={computed} Data={Json.Serialize(catalog)}";
    }

    private Task<WebResult> CreateRequestAndSend()
    {
        if (webClient.CreateRequest(WebMethod.Get, url, null) is { } request)
        {
            // Set on each new request, so every try of the retrier gets the full time again.
            request.TimeoutTimeSpan = timeout;
            return request.Send();
        }
        // A client that gives no request wouldn't give one on the next try either, so the retrier
        // is stopped and the result is marked as not retryable.
        _fetchCatalogRetrier?.Stop();
        return Task.FromResult(new WebResult(null!, null, false, WebError.UnknownError, "The web client has been disposed"));
    }
}
