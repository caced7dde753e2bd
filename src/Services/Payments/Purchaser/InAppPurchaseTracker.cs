using Orvane.Core.QLogger;

namespace Orvane.Payments.IAP.Impl;

/// <summary>Hears of each step on which something is bought. It writes them into the log; whoever counts them derives from it.</summary>
public class InAppPurchaseTracker
{
    private readonly LoggerBase _logger = LoggerFactory.Instance.ForType<InAppPurchaseTracker>();

    /// <param name="attribute">The request or the session that it belongs to.</param>
    /// <param name="value">A time in milliseconds, or how many.</param>
    /// <param name="taxonomy">Up to five words, from the general to the particular.</param>
    public virtual void LogCount(string? attribute, long? value, string?[] taxonomy) =>
        _logger.Debug("{0}: {1} ({2})", string.Join('/', taxonomy), value, attribute);

    internal void Track(string? attribute, params string?[] taxonomy) => LogCount(attribute, 1, taxonomy);
}
