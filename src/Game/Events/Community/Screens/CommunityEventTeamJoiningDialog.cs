using static Stage.Ui;

/// <summary>They are making room for him. It goes by itself when everybody is there.</summary>
public sealed class CommunityEventTeamJoiningDialog : ModalDialog, IHidesHud, IHasLayout
{
    private const float Seconds = 3;
    private const float MostSeconds = 8;

    private float _opened;

    public Element Layout() => Notice("rose", Say("CommunityEvent_Title"),
        Icon("event-jam", 130),
        Text(Say("CommunityEvent_Joining"), TextStyle.Lead).Sized(440, 60),
        DialogWords.Spinner(60));

    protected override void OnFirstRun()
    {
        StatManager.TrackCount("community", "join_team", 1);
        _opened = StageClock.Now;
    }

    public override void OnClose()
    {
        base.OnClose();
        StatManager.TrackCount("communityEvent", "motd", "click_close", 1);
    }

    protected override void OnFrame()
    {
        if (StageClock.Now - _opened is var waited
            && (waited > MostSeconds || waited > Seconds && CommunityEventManager.Instance.OrNull()?.LeaderboardHelper.Members.Count > 1))
            Dialogs.Close(this);
    }
}
