/// <summary>For whoever presses Escape while there is no way back.</summary>
public class BackDisableTooltip : FleetingTooltip
{
    public const string Path = "UITemplateFolder/BackDisabled_Tooltip";

    public static BackDisableTooltip? Instance { get; private set; }

    internal static void Write(SceneObject tooltip) => Write<BackDisableTooltip>(tooltip, "BackDisabled");

    protected override void OnCreated() => Instance = this;

    protected override void OnDestroyed()
    {
        if (Instance == this) Instance = null;
    }
}
