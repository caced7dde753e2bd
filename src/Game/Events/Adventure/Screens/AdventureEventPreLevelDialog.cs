using static Stage.Ui;

/// <summary>The next stretch of the way, before it is played.</summary>
public sealed class AdventureEventPreLevelDialog(RackDef rackDef) : ModalDialog, IHasLayout
{
    private bool _pressed;

    public static AdventureEventPreLevelDialog Example => new(new RackDef());

    private static AdventureEventFeatureManager? Manager => AdventureEventFeatureManager.Instance;

    public Element Layout() => Dialog("green", Say("CYOA_001_PreLevel_Level", "levelName", (Manager.OrNull()?.GetCurrentPathLevelNumber ?? 0) + 1),
        Column(14, Space(430, 14), LevelGoals.Layout(), Button("green", Say("Play"), 230, 76).Named("Play").OnEnter().OnClick(OnClickPlay)), 600).CanClose();

    public override void Setup(object?[] setupArgs)
    {
        base.Setup(setupArgs);
        Object.GetBelow<LevelGoals>(true)!.Show(Object, rackDef);
    }

    /// <summary>When the level begins, the doors close over this sheet and the hill.</summary>
    private void OnClickPlay()
    {
        if (_pressed || Manager.OrNull() is not { } manager) return;
        if (!AdventureEventFeatureManager.OnlineCheckAndOfflineConsequences()) AdventureEventFeatureManager.RaiseCloseManagerDialog();
        else _pressed = manager.TryStartCurrentLevel(true);
        if (!_pressed) JXUIManager.Instance.OrNull()?.CloseDialog(Object, false, true);
    }
}
