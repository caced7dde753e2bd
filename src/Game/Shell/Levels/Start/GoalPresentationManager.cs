/// <summary>Shows the goals of a level, one slot for each, wherever a screen has a row for them.</summary>
public partial class GoalPresentationManager : Component
{
    /// <summary>A goal that is no fruit: which condition of the level it is, the number that stands in for its colour, and its picture.</summary>
    public sealed record GoalInfo(RackWinLose.EndCondition condition, int magicNum, string suffix);

    /// <summary>How many slots were used. With a view of the board, its present counts are shown, otherwise what the level asks for.</summary>
    public int SetGoalFruitIcons(
        SceneObject? dialog, RackView? rackView, RackDef? rackDef, SceneObject[] collectorList, SceneObject? collectorContainer, string? extraTarget, bool hasLabels,
        bool labelsAreComplex, bool centered, int collectorSpacing, int fruitScale, bool isHUDFruit, bool panelLevelOverride, bool formatWithRatios) => throw new NotImplementedException();

    public void ClearGoalFruitIcons(SceneObject[] collectorList) => throw new NotImplementedException();

    public string GetInstructionText(RackDef? rackDef) => throw new NotImplementedException();

    public string GetSuffix(int colorIndex, string? className, string? spriteName, string defaultSuffix) => throw new NotImplementedException();

    public GoalInfo? GetGoalInfo(RackWinLose.EndCondition condition) => throw new NotImplementedException();

    public void SetHourglassUI(SceneObject? hourglass, SceneObject[]? collectorList) => throw new NotImplementedException();

    /// <summary>The first slot behind those of the special goals.</summary>
    public int GetTargetCollectorIndex() => throw new NotImplementedException();

    public SceneObject? getFrogGoalHud() => throw new NotImplementedException();

    public SceneObject? getJitterbugGoalHud() => throw new NotImplementedException();

    public SceneObject? getBigMoverGoalHud() => null;
}
