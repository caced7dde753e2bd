using static Stage.Ui;

/// <summary>Says what friends lend, and asks whether the player wants to have more of them; or any.</summary>
public sealed class NeighborBoostHelpInfoDialog : ModalDialog, IAsks<bool>, IHasLayout
{
    private const int Most = 5;

    public Element Layout()
    {
        var isIn = SocialManager.IsFacebookAuthenticated;
        Element[] friends = NeighborBoostManager.Instance.OrNull() is not { } manager ? []
            : [.. manager.AllFriendBoosts(NeighborBoostManager.eFriendStatusType.eAvailable)
                .Take(Most)
                .Select(friend => NeighborBoostCell.Layout(friend, manager.GetLoot(friend), 74))];
        var which = isIn ? "FB" : "NoFB";
        return Notice(
            "teal", Say("NeighborBoost_FTUE_Header_" + which),
            friends.Length == 0 ? Icon("friends", 120) : Row(16, friends),
            Text(Say("NeighborBoost_FTUE_Body_" + which)).Sized(470, 90),
            Button("white", Say("NeighborBoost_FTUE_Button_" + which), 220, 56).Named("More").Answers(true),
            Button("green", Say("OK"), 180, 68).OnEnter().Answers(false, true));
    }

    protected override void OnFirstRun()
    {
        base.OnFirstRun();
        StatManager.TrackCount("dialog", "neighbor_boost_FTUE", "view", 1);
    }
}
