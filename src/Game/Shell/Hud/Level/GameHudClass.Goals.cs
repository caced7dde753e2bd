using System.Collections;
using System.Globalization;

/// <summary>Where collected pieces go, and how they are counted there.</summary>
public partial class GameHudClass
{
    private const int SlotCount = 4;
    private const int UnknownCollector = 999;
    private const float TimeBetweenGoals = 0.05f;

    /// <summary>Where collected pieces fly, in the order of the goals; a fifth one stands in for the first.</summary>
    public SceneObject?[] _collectors = [];

    private bool bFruitHudRoutineRunning;

    /// <summary>Charge is collected here; it is no goal of the level.</summary>
    public SceneObject? EnergyMeter;

    public static int GetIndexFromFlyToUI(string? collector) =>
        collector is ['C', 'o', 'l', 'l', 'e', 'c', 't', 'o', 'r', 'M', 'a', 's', 't', 'e', 'r', >= '1' and <= '4' and var digit]
            ? digit - '1'
            : UnknownCollector;

    public static string GetFlyToUIFromIndex(int index) => string.Create(CultureInfo.InvariantCulture, $"CollectorMaster{index + 1}");

    /// <summary>In the world of the HUD; (1, 1, 1) for a goal that has no place here.</summary>
    public Vector3 GetTargetCollectorPosition(RackTarget target)
    {
        if (EnergyMeter.Exists() && EnergyMeter.IsActive && GameHudViewModel.IsEnergy(target)) return EnergyMeter.Position;
        var index = GetIndexFromFlyToUI(target.FlyToUI);
        if (index >= _collectors.Length) return Vector3.One;
        var collector = _collectors[index];
        if (index == 0 && !IsSeen(collector) && _collectors.Length > SlotCount && IsSeen(_collectors[SlotCount])) collector = _collectors[SlotCount];
        return collector.Exists() ? collector.Position : Vector3.One;
    }

    /// <summary>A piece has arrived: the goals that wait are counted, one after the other.</summary>
    public void OnFruitConsumed(int fruitIndex, Queue<RackTarget> queue)
    {
        if (GameSession.Rack.OrNull() is { HeroModeActive: true } rack)
        {
            if (!rack.RackDef.IsDailyLevel) return;
            while (queue.TryDequeue(out var target)) RackNotifications.Shown.RaiseGoalCollected(target);
        }
        else if (queue.Count > 0 && !bFruitHudRoutineRunning)
        {
            StartRoutine(FruitHudRoutine(queue));
        }
    }

    public IEnumerator FruitHudRoutine(Queue<RackTarget> queue)
    {
        bFruitHudRoutineRunning = true;
        while (GameSession.Rack.Exists() && queue.TryDequeue(out var target))
        {
            if (target.AvatarName == RackFeatureRevealCells.AVATAR_NAME)
            {
                if (GameSession.GetGameHudControl().OrNull()?.GetExpandHUD().OrNull() is { } sign && sign.GetTarget() == target)
                    sign.OnFruitConsumed(target.CollectedCount);
            }
            else if (GameSession.Rack.Targets?.Contains(target) == true && !target.ClassName.Equals("softcurrency", StringComparison.OrdinalIgnoreCase)
                && target.CollectMethod is RackTarget.CollectType.FlyTo or RackTarget.CollectType.DragTo) RackNotifications.Shown.RaiseGoalCollected(target);
            yield return new WaitForSeconds(TimeBetweenGoals);
        }

        bFruitHudRoutineRunning = false;
    }

    private static bool IsSeen(SceneObject? thing) => thing.Exists() && thing.IsActiveInScene;
}
