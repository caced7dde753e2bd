/*
 * Carries either the publisher's answer or an error with an empty map, so Results is never null.
 */
using Orvane.Core.Util;

namespace Orvane.Qkit.Services.UserData;

public sealed class UserDataQueryResult : Result
{
    /// <summary>
    /// A null map still counts as success.
    /// </summary>
    public UserDataQueryResult(JsonMap? results) : base(null) => Results = results ?? [];

    public UserDataQueryResult(string message, ErrorInfo? innerError = null, Exception? exception = null)
        : base(new ErrorInfo(null, message, innerError, exception)) => Results = [];

    /// <summary>The whole answer, as the publisher gave it.</summary>
    public JsonMap Results { get; }
}
