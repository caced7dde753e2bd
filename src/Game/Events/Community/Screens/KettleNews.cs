/// <summary>What stands about a kettle: how full it was when the player last saw it, how full it is now, and who has brought what.</summary>
/// <param name="Number">0 for the first.</param>
/// <param name="Share">What he takes from a full one; null while it isn't full.</param>
/// <param name="NextAsk">Seconds until he can ask his mates for lives again; null when there is nobody to ask.</param>
/// <param name="Prizes">What a full kettle holds for all of them together.</param>
/// <param name="ShareSoFar">What he would get of it for what he has brought until now.</param>
public sealed record KettleNews(
    int Number, string Team, long Before, long Now, long Target, long SecondsLeft, IReadOnlyList<KettleNews.Cook> Cooks,
    IReadOnlyList<GameReward>? Share, long? NextAsk, IReadOnlyList<GameReward> Prizes, IReadOnlyList<GameReward> ShareSoFar)
{
    private const int Names = 8;

    /// <summary>The last name stays.</summary>
    public string Title => QLoc.T("Dialogs", $"CommunityEvent_Quest{Math.Min(Number + 1, Names)}");

    /// <param name="Jar">The size of his share, from 1 to 3; 0 for whoever has brought nothing.</param>
    /// <param name="NeedsLife">He has asked the player for one.</param>
    public sealed record Cook(BaseLeaderboardMember Member, bool IsSelf, int Jar, bool NeedsLife);
}
