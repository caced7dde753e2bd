using static Stage.Ui;

/// <summary>Greets who has joined the circle and has had what the neighbours put by, or for whom there is nothing.</summary>
public sealed class NonIncentiveDialog : ModalDialog, IHasLayout
{
    public Element Layout() => Notice(
        "teal",
        Say("FBConnectReward_Title"), Icon("friends", 120),
        Text(Say("FBConnect_Welcome"), TextStyle.Lead).Sized(440, 64),
        Button("green", Say("OK"), 180, 64).OnEnter().Answers("Close", true));
}
