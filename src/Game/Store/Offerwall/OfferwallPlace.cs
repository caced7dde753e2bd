/// <summary>A place in the game from which the offer wall opens. It has a door for gold and one for league points.</summary>
/// <param name="name">In its settings and in what is counted.</param>
/// <param name="code">In the names of its doors.</param>
/// <param name="attempts">The setting with the number of games that one must have played, where there is one.</param>
public sealed class OfferwallPlace(string name, string code, string enabled, string attempts = "")
{
    private IOfferwallPlacement? _coins;
    private IOfferwallPlacement? _leaguePoints;

    public string Name => name;

    public bool IsSwitchedOn => JXProtoDatabase.GetSetting(enabled) > 0;

    public bool IsEnabled =>
        IsSwitchedOn && (attempts == "" || GameProgressManager.Instance.OrNull()?.TotalLevelsPlayed >= JXProtoDatabase.GetSetting(attempts));

    /// <summary>The one that counts now.</summary>
    public IOfferwallPlacement? Placement => TapjoyOfferwallManager.ShouldGrantLeaguePoints ? _leaguePoints : _coins;

    public void Create(IOfferwall wall)
    {
        _coins ??= wall.CreatePlacement($"didevozi_ow_{code}_coins");
        _leaguePoints ??= wall.CreatePlacement($"didevozi_ow_{code}_lp");
    }

    public void RequestContent()
    {
        _coins?.RequestContent();
        _leaguePoints?.RequestContent();
    }

    public bool Has(IOfferwallPlacement placement) => placement.Name == _coins?.Name || placement.Name == _leaguePoints?.Name;
}
