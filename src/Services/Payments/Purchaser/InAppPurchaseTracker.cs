using Orvane.Core.QLogger;
using Orvane.Qkit.Services.Track;

namespace Orvane.Payments.IAP.Impl;

/// <summary>Hears of each step on which something is bought. It writes them into the log, and counts them where there is a service for that.</summary>
public class InAppPurchaseTracker(TrackServiceBase? trackService = null)
{
    private readonly LoggerBase _logger = LoggerFactory.Instance.ForType<InAppPurchaseTracker>();

    /// <param name="counter">Under which name it is counted. The steps of purchases stand together; a page on which one pays has a count of its own.</param>
    /// <param name="attribute">The request or the session that it belongs to.</param>
    /// <param name="value">A time in milliseconds, or how many.</param>
    /// <param name="taxonomy">Up to five words, from the general to the particular.</param>
    public virtual void LogCount(string counter, string? attribute, long? value, string?[] taxonomy)
    {
        _logger.Debug("{0}: {1} ({2})", string.Join('/', [counter, .. taxonomy]), value, attribute);
        trackService?.LogCount(counter, value, new Taxonomy(Word(0), Word(1), Word(2), Word(3), Word(4)), attribute);

        string? Word(int place) => taxonomy.ElementAtOrDefault(place);
    }

    internal void LogCount(string? attribute, long? value, string?[] taxonomy) => LogCount("inAppPurchase", attribute, value, taxonomy);

    internal void Track(string? attribute, params string?[] taxonomy) => LogCount(attribute, 1, taxonomy);
}
