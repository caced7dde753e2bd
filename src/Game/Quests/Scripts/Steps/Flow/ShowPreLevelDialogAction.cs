/// <summary>Opens the row of levels at one of them, if the player may play it.</summary>
public sealed class ShowPreLevelDialogAction(JXProtoAction data) : ImmediateAction(data)
{
    protected override void Perform()
    {
        var level = JXProtoDatabase.GetDataByTypeAndId<ProtoRegion>(GetText(1))?.levels?.ElementAtOrDefault(GetInt(2));
        if (level == null || GameProgressManager.Instance.OrNull()?.GetLevelUnlocked(level) != true || JXGameStateManager.Instance.OrNull() is not { } states)
            return;
        TransitionManager.Instance.OrNull()?.LevelNowUnlocked = "";
        if (states.CurrentState is not LevelNodesBarState) states.PushGameState<LevelNodesBarState>();
    }
}
