using Orvane.Qkit.Services.Common;

namespace Orvane.Qkit.Services.Auth;

/// <param name="IsCreated">The account didn't exist before it was asked for.</param>
public sealed record QidMappingData(Snuid Snuid, Qid Qid, bool IsCreated);
