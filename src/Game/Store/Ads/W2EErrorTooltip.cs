/// <summary>For whoever wanted to watch a clip, and there was none.</summary>
public class W2EErrorTooltip : FleetingTooltip
{
    public const string Path = "UITemplateFolder/W2E_Error_Message";

    public static W2EErrorTooltip? Instance { get; private set; }

    /// <summary>Once is enough.</summary>
    public static void Show()
    {
        if (!Instance.Exists()) JXUIManager.Instance.OrNull()?.ShowTooltip(Path);
    }

    internal static void Write(SceneObject tooltip) => Write<W2EErrorTooltip>(tooltip, "TestClip_None");

    protected override void OnCreated() => Instance = this;

    protected override void OnDestroyed()
    {
        if (Instance == this) Instance = null;
    }
}
