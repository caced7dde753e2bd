using Orvane.Core.Util;
using Orvane.Qkit.Net;
using Orvane.Qkit.Services.Common;

namespace Orvane.Qkit.Services.Log;

public sealed class LogService(ServiceClientBase client) : LogServiceBase
{
    protected override async Task<Result> Send(string level, JsonMap record)
    {
        var call =
            await client.SimpleRequestJson("log/" + Uri.EscapeDataString(level), WebMethod.Post, record, null).CallbackDisposeRequestOnSuccess().InPlace();
        return call.IsSuccessful ? Result.Success() : Result.Error(call.ErrorInfo!);
    }
}
