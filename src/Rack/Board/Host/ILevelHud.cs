namespace CoreRack;

/// <summary>What the display around a board shows of it, and where things that fly there arrive.</summary>
public interface ILevelHud
{
    Label? MovesNumber { get; }
    SceneObject? DailyLevelBadgeTarget { get; }

    void SetRackDef(RackDef? rackDef);
    bool ToasterCompleted();
    SceneObject? GetFlyToTargetGO(string? name);
    Vector3 GetTargetCollectorPosition(RackTarget target);
    Vector3 GetFrogGoalHudPositionOverride();
    Vector2 GetMovesGoalHudPosition();
    Vector3 GetPowerupHudPosition(Vector3 start);

    /// <summary>Goals of that kind have a place of their own in it.</summary>
    bool IsGoalShown(RackTarget target);

    void QueueTargetCollect(RackTarget target);
    void SetGrassUI();
    void ActivateExpandHud(bool activate);
    void ShowFinalHarvest();
}
