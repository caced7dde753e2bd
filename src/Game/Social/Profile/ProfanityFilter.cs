using Orvane.Qkit.Net;
using Orvane.Qkit.Services.Common;

/// <summary>Asks the publisher whether others should have to read a text.</summary>
public sealed class ProfanityFilter
{
    private ProfanityFilter()
    {
    }

    public static ProfanityFilter Instance { get; } = new();

    /// <summary>The callback comes in any case, also when nobody could be asked.</summary>
    public void MessageFilter(string text, Action<GetFilteredText>? callback) =>
        QSR.ServiceCall(WebMethod.Post, Url("filterOut"), new JsonMap { ["text"] = text, ["languageCode"] = "all" }, QSR.AuthMode.TokenUser, callback);

    /// <inheritdoc cref="MessageFilter"/>
    public void IDFilter(string id, Action<GetFilteredID>? callback) =>
        QSR.ServiceCall(WebMethod.Get, $"{Url("isProfaneID")}?id={Uri.EscapeDataString(id)}&languageCodes=all", null, QSR.AuthMode.TokenUser, callback);

    private static string Url(string operation) => $"{OrvaneServicesUrls.Of(OrvaneServicesEnvironment.Production)}profanityfilter/{operation}";

    public class GetFilteredText : QSRResponse
    {
        public string? filteredText { get; private set; } = "";

        public override void Initialize(JsonMap? json)
        {
            base.Initialize(json);
            filteredText = Data as string;
        }
    }

    public class GetFilteredID : QSRResponse
    {
        public bool isProfane { get; private set; }
        public string? filteredID { get; private set; } = "";
        public JsonList? profaneTokens { get; private set; }

        public override void Initialize(JsonMap? json)
        {
            if (json == null) return;
            base.Initialize(json);
            if (Data == null)
            {
                if (json.GetValueOrDefault("profane") is bool profane) isProfane = profane;
                if (json.GetValueOrDefault("filtered") is string filtered) filteredID = filtered;
                if (json.GetValueOrDefault("profaneTokens") is JsonList tokens) profaneTokens = tokens;
            }
            else if (Data is JsonMap data)
            {
                if (data.GetValueOrDefault("profane") is bool profane) isProfane = profane;
                filteredID = data.TryGetValue("filtered", out var filtered) ? filtered as string : "";
                profaneTokens = data.TryGetValue("profaneTokens", out var tokens) ? tokens as JsonList : [];
            }
        }
    }
}
