using Orvane.Qkit.Services.Messaging;
using Orvane.Qkit.Services.Common;

/// <summary>What a player wants to get holds for his account, whichever player it belongs to.</summary>
public sealed class MessagingServiceV2(ServiceClientBase serviceClient) : MessagingService(serviceClient)
{
    /// <param name="number">For a yes: from the letter that came to the address.</param>
    public Task<Result<OptInStatusError>> SetOptInStatusV2(bool optIn, string? number = null) => SetOptOut(default, Session?.Qid.ToString(), optIn, number);

    public Task<Result<OptInStatusResult, OptInStatusError>> GetOptInStatusV2() => GetOptOut(Session?.Qid.ToString());
}
