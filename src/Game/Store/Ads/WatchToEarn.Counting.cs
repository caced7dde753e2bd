using System.Collections;
using Orvane.Qkit.Services.Common;

/// <summary>What is counted of the offers, and what the publisher thinks of the player.</summary>
public abstract partial class WatchToEarn
{
    protected const string STAT_ELIGIBLE_PHYLUM = "video_option_eligibility";

    private const string STAT_COUNTER = "W2E";
    private const string LTNP_ATTR = "likelyhood_to_pay_ntile";
    private const string MODEL_ATTR = "likelyhood_to_pay_modelid";
    private const int _secondsPerDay = 86400;

    private static HashSet<string> _loggedStatSet = [];
    private static string _modelId = "";
    private static bool _attemptServerCall = true;

    protected virtual string Counter => GetType().FullName!;

    /// <summary>The same is counted once as long as the game runs, unless it is forced.</summary>
    public static void TrackStatStatic(
        string managerType, string kingdom = "", string phylum = "", string classValue = "", string family = "", string genus = "",
        string attribute = "", bool force = false)
    {
        if (_loggedStatSet.Add($"{managerType}_{kingdom}/{phylum}/{classValue}/{family}/{genus}/{attribute}") || force)
            StatManager.TrackCount(STAT_COUNTER, kingdom, phylum, classValue, family, genus, attribute, 1);
    }

    public virtual void TrackStat(
        string phylum = "", string classValue = "", string family = "", string genus = "", string attribute = "", bool force = false) =>
        TrackStatStatic(Counter, _kingdomId, phylum, classValue, family, genus, attribute, force);

    /// <summary>The first offer that gets here asks for all.</summary>
    private IEnumerator RetrieveDecile()
    {
        if (!_usesLTP || !_attemptServerCall) yield break;
        _attemptServerCall = false;
        if (_watchDate == JXTime.CurrentUnix() / _secondsPerDay) yield break;
        EnsureWatchCountIsCurrent();
        if (JXGameManager.GetPrimarySession() is not { } session || Packages.UserData?.Service is not { } service) yield break;
        service.GetUserAttributes(session.Snid, [LTNP_ATTR, MODEL_ATTR], [session.Qid]).Callback(ended =>
        {
            if (!ended.IsCompletedSuccessfully || !ended.Result.IsSuccessful) return;
            if (ended.Result.Results.GetValueOrDefault(session.Qid.ToString()) is not JsonMap known) return;
            if (known.TryGetValue(LTNP_ATTR, out var decile)) DecileLevel = StringUtil.ParseInt(decile as string ?? "", DEFAULT_LTNP);
            if (known.TryGetValue(MODEL_ATTR, out var model)) _modelId = model as string ?? "";
        });
        yield return null;
    }
}
