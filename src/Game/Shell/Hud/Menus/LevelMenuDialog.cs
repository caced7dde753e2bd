using System.Collections;
using static Stage.Ui;

/// <summary>What stands between the player and leaving a level: all of these dialogs show the goals that are still open.</summary>
public abstract class LevelMenuDialog : ModalDialog
{
    private const int GoalSlots = 6;
    private const float GoalSize = 84;
    private const int DefaultSpacing = 200;

    /// <summary>Parent of the goals, and of what else the attempt is about.</summary>
    public SceneObject? CollectorContainer;

    public Grid? CollectorContainerGrid;
    public Panel? CollectorContainerPanel;
    public SceneObject[] Collectors = [];

    private SceneObject? _goals;

    /// <summary>Where the level was entered from, there the way out leads.</summary>
    internal static string WayOut =>
        QLoc.T("Dialogs", TransitionManager.Instance.OrNull() is { LastState: RoomState } ? "PauseDialog_QuitHome" : "PauseDialog_Quit");

    protected virtual bool AreGoalsCentred => true;

    /// <summary>What events say beside it.</summary>
    protected virtual EventMoment Moment => EventMoment.Quit;

    protected virtual void ShowEvents()
    {
        EventWidgets.ShowAtStake(Object, Moment);
        EventWidgets.TellStake(Object, true);
    }

    protected Element Goals(float width) => GameSession.Rack.OrNull() is { IsInVersusLevel: true } rack
        ? DuelWords.Layout(rack)
        : GoalWords.GoalRow(width, GoalSize, GoalSlots, (container, grid, slots) =>
            (CollectorContainer, CollectorContainerGrid, CollectorContainerPanel, Collectors) = (container, grid, Object.Get<Panel>(), slots))
            .Do(o => _goals = o);

    public override void OnClose()
    {
        base.OnClose();
        DepthOfField.Set(0);
    }

    protected override void OnFirstRun()
    {
        DepthOfField.Set(1);
        SetGoalIcons();
        ShowEvents();
        StartRoutine(RepositionCollectors());
    }

    protected void SetGoalIcons()
    {
        if (!_goals.Exists()) return;
        var count = GoalPresentationManager.Instance.OrNull() is not { } presentation || GameSession.Rack.OrNull()?.RackDef is not { } rackDef
            ? 0
            : presentation.SetGoalFruitIcons(
                Object, GameSession.RackView, rackDef, Collectors, CollectorContainer, rackDef.TargetManager.ExtraTarget, hasLabels: true,
                labelsAreComplex: true, AreGoalsCentred,
                CollectorContainerGrid.Exists() ? (int)MathF.Round(CollectorContainerGrid.CellWidth) : DefaultSpacing,
                JXProtoDatabase.GetSetting("Orchel_GoalFruit_Scale_Pause"), isHUDFruit: false, rackDef.IsPanelLevel, formatWithRatios: true);
        _goals.IsActive = count > 0;
    }

    private IEnumerator RepositionCollectors()
    {
        yield return null;
        GoalPresentationManager.Instance.OrNull()?.RepositionGoalsInGrid(CollectorContainer, CollectorContainerGrid, CollectorContainerPanel, Collectors);
    }
}
