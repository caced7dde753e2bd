using Orvane.Core.Util;

namespace Orvane.Qkit.Services.Log;

/// <summary>Takes diagnostic events to the publisher.</summary>
public abstract class LogServiceBase
{
    public abstract Task<Result> Log(string level, JsonMap record);
}
