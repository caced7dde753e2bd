/// <summary>Where a "Play" at home leads: to the level whose turn it is, and behind the last one to where the player goes on.</summary>
public static class NextLevel
{
    public static string PlayText =>
        AfterLastLevel.Now?.TextOf("Play") ?? QLoc.T2("Dialogs", "PlayLevel", "level", GameProgressManager.GetLastUnlockedLevelName());

    /// <summary>From here a sheet's "Play" leads there. In a level and at the fair, the sheet only makes room.</summary>
    public static bool IsNear => GlobalHelper.IsInRoomState() || (TransitionManager.Instance.OrNull() is { IsMapState: true } && !GoldenTicketManager.InRegion);

    public static void Go()
    {
        if (AfterLastLevel.Now is { } next) next.Go();
        else LevelNodesBarState.PushState();
    }
}
