using Orvane.Core.Tasks;
using Orvane.Core.Util;
using Orvane.Qkit.Net;

/// <summary>Who helps a player: with pages of questions and answers, and with a place to write to, whose letters the publisher keeps.</summary>
public sealed class HelpDesk
{
    private const string Questions = "help";
    private const string ReadAnswers = "readAnswers";
    private const string Written = "lettersWritten";

    /// <summary>The player has all of them in front of him.</summary>
    public static event Action? AnswersRead;

    private static string ReadByPlayer => $"{ReadAnswers}_{JXGameManager.PlayerID}";

    /// <summary>He has written from this machine, and not all of his letters have an answer that he knows.</summary>
    public static bool IsAnswerAwaited => Preferences.GetInt(WrittenByPlayer) > Preferences.GetInt(ReadByPlayer);

    private static string WrittenByPlayer => $"{Written}_{JXGameManager.PlayerID}";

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

    /// <summary>To how many of his letters there is an answer that he hasn't read on this machine.</summary>
    public static int CountUnread(JsonList letters) => Math.Max(0, CountAnswers(letters) - Preferences.GetInt(ReadByPlayer));

    public static void MarkRead(JsonList letters)
    {
        Preferences.Set(ReadByPlayer, CountAnswers(letters));
        AnswersRead.Tell();
    }

    /// <summary>What he has written so far, the oldest first; null when it can't be had now.</summary>
    public Task<JsonList?> Read() => Call(WebMethod.Get, null);

    /// <inheritdoc cref="Read"/>
    public Task<JsonList?> Send(string text, JsonMap about) => Call(WebMethod.Post, new JsonMap { ["text"] = text, ["about"] = about });

    public static int CountAnswers(JsonList letters) =>
        letters.OfType<JsonMap>().Count(static letter => OrvaneUtil.GetOrDefault(letter, "answer", "") != "");

    private static async Task<JsonList?> Call(WebMethod method, JsonMap? letter)
    {
        if (Packages.ServicesCommon?.Client is not { HasUserAuth: true } client) return null;
        var ended = await client.RequestJson(Letters, method, letter).Ended();
        if (ended is not { IsCompletedSuccessfully: true, Result: { IsSuccessful: true, ResponseValue: { } answer } }
            || answer.GetValueOrDefault("data") is not JsonList letters)
            return null;
        if (letters.Count > 0) Preferences.Set(WrittenByPlayer, letters.Count);
        return letters;
    }
}
