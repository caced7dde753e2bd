using System.Collections;
using static Stage.Ui;

/// <summary>Both boats lie at the jetty. In one of them they move over for him; chance says in which.</summary>
public sealed class ZuzuvevedezUrizivTeamSelectionViewModel : ModalDialog, IHasLayout, IHardwareBackButtonHandler
{
    private const float LongestWait = 6;
    private const float ShortestWait = 2;

    private readonly SceneObject[] _boats = new SceneObject[2];
    private Label _words = null!;

    public Element Layout() => Dialog("teal", Say("CC_Title"),
        Column(16, Space(0, 16), Text(Say("CC_Joining"), TextStyle.Lead).With<Label>(label => _words = label)
                .Sized(0, 34).Wide(static () => WideSheet.IsNarrow ? 480 : 760),
            Halves(32, Boat(TeamEnum.Red), Boat(TeamEnum.Blue)), Space(0, 2)), 1000);

    public override void Setup(object?[] setupArgs)
    {
        base.Setup(setupArgs);
        ZuzuvevedezUrizivFeatureManager.LogDialogStats("choc_champ_joining", "view");
        StartRoutine(Join());
    }

    /// <summary>It goes on by itself.</summary>
    public void OnHardwareBackButtonPressed(BackButtonFlags flags) => flags.CloseDialogInEngine = false;

    private Element Boat(TeamEnum team) => Column(8,
        ContestBoat.Course(400, 220, course => ContestBoat.Put(course, team, 640, 590, 330))
            .Over(.1f, .18f, Icon("boat-pennant-" + ContestBoat.ColourOf(team), 58).Add<Panel>(AdventureTimer.Lift)),
        Text(ZuzuvevedezUrizivFeatureManager.GetTeamNameLocalized(team), TextStyle.Headline.Sized(26))).Do(boat => _boats[(int)team - 1] = boat);

    private IEnumerator Join()
    {
        var contest = ZuzuvevedezUrizivFeatureManager.Instance;
        bool? isIn = null;
        if (contest.Exists()) contest.PerformTeamSelection(answer => isIn = answer);
        var start = StageClock.Now;
        while (StageClock.Now < start + ShortestWait || (isIn == null && StageClock.Now < start + LongestWait)) yield return null;
        if (isIn != true || !contest.Exists())
        {
            DoModal<OfflineDialog>();
            Dialogs.Close(this);
            yield break;
        }

        var team = contest.Context.TeamColor;
        _words.Text = Say(team == TeamEnum.Blue ? "CC_Joining_B" : "CC_Joining_R");
        JXEngineNotifications.RaiseAudio("OarsPulled");
        _boats[(int)team - 1].ScaleTo(1.08f, .5f).With(Ease.OutBack);
        _boats[2 - (int)team].ScaleTo(.8f, .5f).With(Ease.OutQuad);
        yield return Wait.Seconds(2.4f);
        ZuzuvevedezUrizivFeatureManager.LogDialogStats("choc_champ_joined", "view", ZuzuvevedezUrizivFeatureManager.GetTeamName(team));
        Dialogs.Close(this);
        contest.OpenMainDialog();
    }
}
