/// <summary>Where a "Play" at home leads: to the level whose turn it is, and behind the last one to where the player goes on.</summary>
public static class NextLevel
{
    /// <summary>On the sheet of something else, where another event's name for it would only confuse.</summary>
    public static string PlayText => AfterLastLevel.Now == null
        ? QLoc.T2("Dialogs", "PlayLevel", "level", GameProgressManager.GetLastUnlockedLevelName()) : QLoc.T("Dialogs", "Play");

    /// <summary>At home, which names where it leads.</summary>
    public static string PlayTextAtHome => AfterLastLevel.Now?.TextOf("Play") ?? PlayText;

    /// <summary>From here a sheet's "Play" leads there. In a level and at the fair, the sheet only makes room.</summary>
    public static bool IsNear => GlobalHelper.IsInRoomState() || (TransitionManager.Instance.OrNull() is { IsMapState: true } && !GoldenTicketManager.InRegion);

    public static void Go()
    {
        if (AfterLastLevel.Now is { } next) next.Go();
        else LevelNodesBarState.PushState();
    }
}
