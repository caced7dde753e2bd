using static Stage.Ui;

/// <summary>Something was tied to a buoy that he has passed. It is his already when it is shown.</summary>
public sealed class ZuzuvevedezUrizivMilestoneRewardsViewModel : ModalDialog, IHasLayout
{
    private SceneObject _body = null!;
    private Label _title = null!;

    public Element Layout() => Dialog("teal", " ", Column(14).Named("Body").Do(body => _body = body), 600).Title(title => _title = title).CanClose();

    public override void Setup(object?[] setupArgs)
    {
        base.Setup(setupArgs);
        var contest = ZuzuvevedezUrizivFeatureManager.Instance;
        var buoy = contest.OrNull()?.PassedMilestones().Count is > 0 and var passed ? Array.IndexOf(ZuzuvevedezUrizivFeatureManager.Milestones, contest!.PassedMilestones()[^1]) + 1 : 1;
        _title.Text = Say("CC_Milestone", "num", buoy);
        Space(420, 8).Build(_body);
        Icon("boat-buoy-" + ContestBoat.ColourOf(contest.OrNull()?.Context.TeamColor ?? TeamEnum.Red), 120).Build(_body);
        Text(Say("CC_Milestone_Body"), TextStyle.Lead).Build(_body);
        RewardCards.Row(contest.OrNull()?.GrantRewardsForMilestones() ?? []).Build(_body);
        Button("green", Say("CC_Take"), 230, 68).Named("Take").OnEnter().Closes().Build(_body);
        StatManager.TrackCount("ui_nav", "choc_champ_milestone", "view", "", "", "", $"{buoy}", 1);
    }
}
