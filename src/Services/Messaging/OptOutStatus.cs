namespace Orvane.Qkit.Services.Messaging;

/// <param name="OptOut">1 for who wants no letters about that game.</param>
public sealed record OptOutStatus(string AppId, int OptOut);

public sealed record OptOutStatusParams(IReadOnlyList<OptOutStatus> Apps)
{
    public static JsonList ToAppsList(IEnumerable<OptOutStatus> apps) =>
        [.. apps.Select(static object (app) => new JsonMap { ["app_id"] = app.AppId, ["opt_out"] = app.OptOut })];

    /// <summary>Who wants them again wants them in general, too.</summary>
    public JsonMap ToDictionary(bool optOut)
    {
        var body = new JsonMap { ["apps"] = ToAppsList(Apps) };
        if (!optOut) body["global"] = new JsonMap { ["opt_out"] = 0 };
        return body;
    }
}

public sealed record ShowOptInConsentResult(bool ShowConsent);

public sealed record OptInStatusResult(bool OptIn);
