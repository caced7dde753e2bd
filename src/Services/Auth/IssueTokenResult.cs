/*
 * Carries a new token and its expiry, or the error that prevented them.
 */
namespace Orvane.Qkit.Services.Auth;

public sealed class IssueTokenResult : Result<IssueTokenError>
{
    public IssueTokenResult(string token, DateTime expires) : base(null)
    {
        // With an empty token both properties keep their defaults, so check Token before use.
        if (!Preconditions.NotNullOrEmpty(token, "token")) return;
        Token = token;
        Expires = expires;
    }

    public IssueTokenResult(ErrorInfo error) : base(error)
    {
    }

    public string? Token { get; }
    public DateTime Expires { get; }
}
