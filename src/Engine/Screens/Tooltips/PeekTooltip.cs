/// <summary>For whoever taps a part of a room that isn't open yet.</summary>
public class PeekTooltip : FleetingTooltip
{
    public const string Path = "UITemplateFolder/ZonePeek_Tooltip";

    public static PeekTooltip? Instance { get; private set; }

    internal static void Write(SceneObject tooltip) => Write<PeekTooltip>(tooltip, "ZonePeek");

    protected override void OnCreated() => Instance = this;

    protected override void OnDestroyed()
    {
        if (Instance == this) Instance = null;
    }
}
