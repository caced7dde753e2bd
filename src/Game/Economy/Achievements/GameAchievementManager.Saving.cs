using System.Globalization;
using Orvane.Core.Util;

/// <summary>The stars of the last hour, and what was paid.</summary>
public partial class GameAchievementManager : IUserBlobCallbacks2
{
    private const string FN_STARSEARNEDTS = "starsEarnedTimestamp";
    private const string PaidKey = "paid";

    private readonly Dictionary<long, int> _starsEarnedTimestamps = [];
    private readonly HashSet<string> _paid = [];

    /// <summary>What a level has brought that was won and not counted any more.</summary>
    private readonly Dictionary<string, int> _foundOfLevel = [];

    private bool saveUserBlobAtEarliestOpportunity;

    public BlobSaveDictionary GetBlobDataToSave()
    {
        var (stars, paid) = (new BlobSaveDictionary(), new BlobSaveList());
        foreach (var (time, gain) in _starsEarnedTimestamps) stars.Add(time.ToString(CultureInfo.InvariantCulture), gain);
        foreach (var id in _paid) paid.Add(id);
        var data = new BlobSaveDictionary { { FN_STARSEARNEDTS, stars }, { PaidKey, paid } };
        foreach (var (name, hazard) in Hazards) data.AddGathered(name, _foundOfLevel.GetValueOrDefault(name) + CountCleared(hazard));
        data.AddGathered(WithoutSpecials,
            _foundOfLevel.GetValueOrDefault(WithoutSpecials) + (IsWithoutSpecials(GameSession.Rack.OrNull()?.RackDef.Level) ? 1 : 0));
        return data;
    }

    public void RestoreFromBlobData(JsonMap data)
    {
        _starsEarnedTimestamps.Clear();
        _paid.Clear();
        _foundOfLevel.Clear();
        foreach (var name in (string[])[.. Hazards.Select(static one => one.Count), WithoutSpecials])
            if (OrvaneUtil.GetOrDefault(data, name, 0) is > 0 and var amount) _foundOfLevel[name] = amount;
        _paid.UnionWith((data.GetValueOrDefault(PaidKey) as JsonList ?? []).OfType<string>());
        foreach (var (time, gain) in data.GetValueOrDefault(FN_STARSEARNEDTS) as JsonMap ?? [])
        {
            if (long.TryParse(time, NumberStyles.Integer, CultureInfo.InvariantCulture, out var moment)
                && int.TryParse(Convert.ToString(gain, CultureInfo.InvariantCulture), NumberStyles.Integer, CultureInfo.InvariantCulture, out var stars))
                _starsEarnedTimestamps[moment] = stars;
        }
    }

    private void OnStarsEarned(int newStars, int previousStars, int level)
    {
        if (GetCount("starsEarned") > 0) Remove("starsEarned", previousStars, Reason);
        Add("starsEarned", newStars, Reason);
        var now = JXTime.CurrentUnix();
        _starsEarnedTimestamps.TryAdd(now, newStars - previousStars);
        foreach (var old in _starsEarnedTimestamps.Keys.Where(time => now - time > Hour).ToArray()) _starsEarnedTimestamps.Remove(old);
        Set("earnedStarsPerHour", _starsEarnedTimestamps.Values.Sum(), Reason);
        saveUserBlobAtEarliestOpportunity = true;
    }

    /// <summary>Nobody sees it when the game stops for a moment behind a closed door.</summary>
    private void OnLoadingTransitionClosed(LoadingTransitionController.TransitionStage stage)
    {
        if (saveUserBlobAtEarliestOpportunity) JXGameManager.SaveUserBlobImmediate(true);
        saveUserBlobAtEarliestOpportunity = false;
    }
}
