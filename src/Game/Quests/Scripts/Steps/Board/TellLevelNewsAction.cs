/// <summary>Marzel says what is new in the level. He is gone with the next touch of the board; where he shows a move, with the next move.</summary>
public sealed class TellLevelNewsAction(JXProtoAction data) : WaitForMarkAction(data)
{
    private bool _showsMove;

    public override void Start()
    {
        base.Start();
        HasStarted = LevelNews.ScriptName == null
            || WaitRackSettled.IsSettled && GameSession.Rack.OrNull()?.RackDef.GetFeature<RackFeatureLevelLoadBoosts>() is not { IsUnderWay: true };
        if (!HasStarted) return; // first the goals and what the player has brought along, then the news
        if (!Lessons.Exists() || LevelNews.ScriptName == null)
        {
            Complete();
            return;
        }

        Lessons.JustTapped = Lessons.JustCompletedSwap = false;
        _showsMove = LevelNews.Tell(Lessons);
    }

    public override void Finish()
    {
        base.Finish();
        if (!Lessons.Exists()) return;
        Lessons.HideFinger();
        Lessons.HideRackScrim();
        if (!LevelNews.HoldsTool) Lessons.ScrimList.Clear(); // otherwise it is what the tool can be used on
        FTUENotifDialog.HideDialog();
    }

    protected override bool Take(FTUEManager lessons) => LevelNews.IsHeard(lessons, !_showsMove);
}
