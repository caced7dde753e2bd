using Orvane.Core.Util;
using Orvane.Qkit.Net;
using Orvane.Qkit.Services.Common;

namespace Orvane.Qkit.Services.Log;

public sealed class LogService(ServiceClientBase client) : LogServiceBase
{
    public override Task<Result> Log(string level, JsonMap record) =>
        client.SimpleRequestJson("log/" + Uri.EscapeDataString(level), WebMethod.Post, record, null).CallbackDisposeRequestOnSuccess()
            .CallbackOrForwardErrors(static call => call.Result.IsSuccessful ? Result.Success() : Result.Error(call.Result.ErrorInfo!));
}
