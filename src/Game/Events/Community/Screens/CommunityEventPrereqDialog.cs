using static Stage.Ui;

/// <summary>Nobody chooses with whom he cooks.</summary>
public sealed class CommunityEventPrereqDialog : ModalDialog, IHidesHud, IAsks<bool>, IHasLayout
{
    public Element Layout() => Notice(
        "rose", Say("CommunityEvent_Title"), Icon("friends", 110),
        Text(Say("CommunityEvent_Prereq"), TextStyle.Lead).Sized(440, 90),
        Button("green", Say("CommunityEvent_Start"), 260, 72).OnEnter().Answers(true)).CanClose();

    protected override void OnFirstRun()
    {
        StatManager.TrackCount("community", "info_dialog", "view", 1);
    }

    public override void OnClose()
    {
        base.OnClose();
        StatManager.TrackCount("community", "info_dialog", "close", 1);
    }
}
