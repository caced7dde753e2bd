using static Stage.Ui;

/// <summary>What a closed spot waits for, below its lock.</summary>
public sealed class LockTooltip : FleetingTooltip
{
    public const string Path = "UITemplateFolder/SpotLock_Tooltip";
    private const float BelowLock = 52, FromEdge = 14, MostWidth = 420;

    private static LockTooltip? _instance;

    /// <summary>Of two locks that are touched, the second one speaks.</summary>
    public static void Say(SceneObject thing, string words)
    {
        _instance.OrNull()?.Destroy();
        JXUIManager.Instance.OrNull()?.ShowTooltip(Path);
        if (_instance.OrNull() is not { } tooltip) return;
        tooltip.Thing = thing;
        tooltip.Object.GetBelow<Label>(true)!.Text = words;
    }

    internal static void Write(SceneObject tooltip)
    {
        tooltip.Add<LockTooltip>();
        Frame("panel-small", 22, 10, Text("").Shape(static box => box.MostWidth = MostWidth)).Build(tooltip);
    }

    /// <summary>The lock hangs in the room, which another camera sees.</summary>
    protected override Vector3 FindPlace()
    {
        if (Thing.OrNull() is not { } thing || RoomCameraManager.Instance.OrNull()?.MyCamera.OrNull() is not { } room) return base.FindPlace();
        var paper = Object.GetBelow<Box>(true)!;
        paper.LayOutNow();
        var place = InSight.On(room, thing.Position) - new Vector2(0, BelowLock);
        return new(place + InSight.FindWay(InSight.Window(FromEdge), null, Rect.Around(place, paper.Size)), 0);
    }

    protected override void OnCreated() => _instance = this;

    protected override void OnDestroyed()
    {
        if (_instance == this) _instance = null;
    }
}
