using Orvane.Core.Tasks;
using Orvane.Qkit.Net;

/// <summary>Who helps a player: with pages of questions and answers, and with a place to write to, whose letters the publisher keeps.</summary>
public sealed class HelpDesk
{
    private const string Questions = "help";

    private static string Letters => $"support/v1/app/{OrvaneConstants.AppId}/letters";

    /// <summary>The page of all questions, when nobody has written the one that is asked for.</summary>
    public void ShowFAQ(string publishID = Questions) => WebViewDialog.Open(Page.Read(publishID) == null ? Questions : publishID, "support");

    /// <param name="config">What goes along with the player's words, under "hs-custom-metadata"; in which language he wants his answer is added to it.</param>
    public void ShowConversation(JsonMap config) => ModalDialog.DoModalOnce<HelpLetterDialog>(this, AboutPlayer(config));

    /// <inheritdoc cref="ShowConversation"/>
    public static JsonMap AboutPlayer(JsonMap config) =>
        new((JsonMap)config["hs-custom-metadata"]) { ["Language"] = LanguageOf(QLocManager.Instance.OrNull()?.Locale ?? QLocManager.DefaultLocale) };

    /// <summary>Two letters, but Chinese is written in two ways.</summary>
    public static string LanguageOf(string locale) => locale is "zh_CN" or "zh_TW" ? locale : locale[..2];

    /// <summary>What he has written so far, the oldest first; null when it can't be had now.</summary>
    public Task<JsonList?> Read() => Call(WebMethod.Get, null);

    /// <inheritdoc cref="Read"/>
    public Task<JsonList?> Send(string text, JsonMap about) => Call(WebMethod.Post, new JsonMap { ["text"] = text, ["about"] = about });

    private static async Task<JsonList?> Call(WebMethod method, JsonMap? letter)
    {
        if (Packages.ServicesCommon?.Client is not { HasUserAuth: true } client) return null;
        var ended = await client.RequestJson(Letters, method, letter).Ended();
        return ended is { IsCompletedSuccessfully: true, Result: { IsSuccessful: true, ResponseValue: { } answer } }
            ? answer.GetValueOrDefault("data") as JsonList
            : null;
    }
}
