using System.Globalization;

/// <summary>Posters hang on the doors between two places, for as long as one waits. One that the player hasn't seen yet hangs alone.</summary>
public sealed class TravelPosterManager : Manager<TravelPosterManager>, IUserBlobCallbacks2
{
    private const string kTravelPosterBlobKey = "travelPostersSeen";
    private const string kTravelPosterSetting = "loading_screen_travel_posters";
    private const string kDataFilePath = "TravelPostersData";
    private const int Wings = 2;

    private readonly List<int> _seenZonePosters = [];

    /// <summary>Without those whose pictures are still on their way.</summary>
    public static Poster[] Posters => Array.FindAll(
        JXProtoDatabase.GetDataByTypeAndId<TravelPostersData>(kDataFilePath)?.Posters ?? [], static poster => PictureAtlas.Look(poster.assetPath) != null);

    public static bool TravelPostersEnabled => JXProtoDatabase.GetSetting(kTravelPosterSetting);

    public bool HasSeenPosterForZone(int zone) => _seenZonePosters.Contains(zone);

    /// <summary>One for each wing of the door, in any order; from now on he has seen them.</summary>
    public Poster[] Hang()
    {
        if (!TravelPostersEnabled) return [];
        Poster[] fitting = [.. Posters.Where(CanShowPoster)];
        if (fitting.FirstOrDefault(poster => !HasSeenPosterForZone(poster.zoneNumber)) is { } fresh)
        {
            _seenZonePosters.Add(fresh.zoneNumber); // the next save takes it along
            return [fresh];
        }

        Random.Shared.Shuffle(fitting);
        return fitting.Length > Wings ? fitting[..Wings] : fitting;
    }

    private static bool CanShowPoster(Poster poster) =>
        poster.maxLevel != 0
            && GameProgressManager.Instance.OrNull()?.GetLastUnlockedLevelNum() is { } level
            && poster.minLevel <= level
            && level <= poster.maxLevel
            && JXProtoDatabase.GetSetting($"loading_screen_travel_poster_z{poster.zoneNumber}_{poster.settingSuffix}");

    public BlobSaveDictionary GetBlobDataToSave()
    {
        var seen = new BlobSaveList();
        foreach (var zone in _seenZonePosters) seen.Add(zone);
        return new() { { kTravelPosterBlobKey, seen } };
    }

    public void RestoreFromBlobData(JsonMap data)
    {
        _seenZonePosters.Clear();
        foreach (var zone in data.GetValueOrDefault(kTravelPosterBlobKey) as JsonList ?? [])
            if (int.TryParse(Convert.ToString(zone, CultureInfo.InvariantCulture), NumberStyles.Integer, CultureInfo.InvariantCulture, out var number))
                _seenZonePosters.Add(number);
    }
}
