/*
 * Holds either the answer's map and a null error, or an error built from the message and no
 * Results.
 */
using Orvane.Core.Util;

namespace Orvane.Qkit.Services.Finder;

public sealed class FinderQueryResult : Result
{
    public FinderQueryResult(JsonMap results) : base(null) => Results = results;

    public FinderQueryResult(string? message, ErrorInfo? innerError = null, Exception? exception = null)
        : base(new ErrorInfo(null, message, innerError, exception))
    {
    }

    public JsonMap? Results { get; }
}
