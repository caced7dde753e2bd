using static Stage.Ui;

/// <summary>A kettle is put up, and there is room for the player. Whoever says no finds it at the side.</summary>
public sealed class CommunityEventInfoDialog(CommunityEventManager? kettle, string button) : ModalDialog, IHidesHud, IAsks<bool>, IFollows
{
    public static CommunityEventInfoDialog Example => new(CommunityEventManager.Instance, Say("OK"));

    /// <summary>As long as there is room for him.</summary>
    public object? Facts => CommunityEventManager.Instance.OrNull() is { IsEligibleForMe: true, LeaderboardHelper.IsLeaderboardReady: true } ? true : null;

    public Element Layout() => EventAbout.Layout(
        "rose", "CommunityEvent_",
        JamKettle.Layout(320, 400, .3f, static scene => EventView.Figure(scene, "marzel", 470, 708, 270, "point", 8))
            .Over(.5f, 1, EventTimer.Layout(kettle), 0, -2),
        ["jam-spoon-wood", "jam-jar-3", "jam-spoon-gold"], Button("green", button, 260, 74).Named("Start").OnEnter().Answers(true)).CanClose();

    internal static string CommunityType => CommunityEventManager.Instance.OrNull()?.EventContext.ScoreData?.communityType.ToString() ?? "unknown";

    protected override void OnFirstRun()
    {
        StatManager.TrackCount("community", "motd", "view", 1);
        StatManager.TrackCount("dialog", "community_event_announcement", "view", "", CommunityType, $"{StatManager.GetMaxLevelReached()}", 1);
    }
}
