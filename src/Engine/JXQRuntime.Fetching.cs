using System.Collections;
using System.Globalization;
using Orvane.Qkit.Net;

public partial class JXQRuntime
{
    private const string LastResponse = "LastQRTResponse";
    private const float kSecondsBetweenChecks = 1800;

    private static Routine? _ahead;

    /// <summary>The values have changed while the game runs: the new answer, and the values as they were.</summary>
    public static event Action<JsonMap, JsonMap>? OnQRuntimeChanged;

    /// <summary>
    /// Decides what of a later answer is taken over: gets it with the current values, changes those, and says whether it has. Without one nothing
    /// changes until the next start.
    /// </summary>
    public static Func<JsonMap, JsonMap, bool>? QRuntimeUpdateProcessor { get; set; }

    /// <summary>-1 until one was read.</summary>
    public static int LiveRevision { get; private set; } = -1;

    /// <summary>The publisher has been asked once, with whatever result.</summary>
    public static bool NotWaiting { get; private set; }

    /// <summary>Begins while the game is still being put together.</summary>
    public static void FetchAhead(Component runner)
    {
        if (Values.Count == 0) _ahead = runner.StartRoutine(FetchValues());
    }

    public void ForceFetchValues() => StartRoutine(FetchValues());

    protected override void OnCreated()
    {
        NotWaiting = _ahead is { IsDone: true };
        JXStartupManager.AddInitializer(StartupInitializer, typeof(JXQKITInitializer));
    }

    private IEnumerator StartupInitializer()
    {
        if (_ahead != null) yield return _ahead;
        else if (Values.Count == 0) yield return FetchValues();
        StartRoutine(PeriodicCheck());
    }

    private static IEnumerator PeriodicCheck()
    {
        while (true)
        {
            yield return Wait.Seconds(kSecondsBetweenChecks);
            yield return FetchValues();
        }
    }

    /// <summary>Asks for the newest revision, then for its values. At the start the last answer has to do when there is none.</summary>
    private static IEnumerator FetchValues()
    {
        string? answer = null;
        if (ServicePackages.IsOnline)
        {
            string? revision = null;
            yield return Get(FormatUrl("liveRev.JSON") + "?t=" + JXTime.CurrentUnix().ToString(CultureInfo.InvariantCulture), text => revision = text);
            if (revision != null)
            {
                LiveRevision = StringUtil.ParseInt(revision, 0);
                if (LiveRevision != 0) yield return Get(FormatUrl($"{revision.Trim()}.runtimeConfig.JSON"), text => answer = text);
            }
        }

        if (answer != null && Take(answer))
        {
            Preferences.Set(LastResponse, answer);
            PlayerPrefsUtils.Save(nameof(FetchValues));
        }
        else if (Preferences.HasKey(LastResponse)) Take(Preferences.GetString(LastResponse));

        NotWaiting = true;
    }

    private static string FormatUrl(string page) =>
        $"{OrvaneConstants.TolmUrl}qrt-serverless/qrt/{OrvaneConstants.QRuntimeGameHash}/{OrvaneConstants.QRuntimeClient}/{page}";

    /// <summary>The text of a good answer. A web page is none: some networks answer everything with one of their own.</summary>
    private static IEnumerator Get(string url, Action<string> take)
    {
        using var request = ServicePackages.Net!.WebClient.CreateRequest(WebMethod.Get, url, null);
        if (request?.Send() is not { } call) yield break;
        while (!call.IsCompleted) yield return null;
        if (call.IsCompletedSuccessfully && call.Result is { IsSuccessful: true, Response.Text: { } text } && !text.StartsWith("<!", StringComparison.Ordinal))
            take(text);
    }

    /// <summary>False when nothing can be read from it.</summary>
    private static bool Take(string text)
    {
        if (Json.Deserialize(text) is not JsonMap values) return text == "[]";
        if (!NotWaiting) Values = values;
        else if (QRuntimeUpdateProcessor is { } process)
        {
            var old = DuplicateDictionary(Values);
            if (process(values, Values)) OnQRuntimeChanged.Tell(values, old);
        }

        return true;
    }

    private static JsonMap DuplicateDictionary(JsonMap values) => new(values);
}
