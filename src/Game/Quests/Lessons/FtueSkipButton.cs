/// <summary>Leaves the lesson. Escape does the same.</summary>
public sealed class FtueSkipButton : Component
{
    public static FtueSkipButton? Instance { get; private set; }

    public void OnClicked()
    {
        JXGlobals.GetManager<FTUEManager>()?.SkipActiveQuest();
        if (this.Exists()) Object.Destroy();
    }

    protected override void OnCreated() => Instance = this;

    protected override void OnDestroyed()
    {
        if (Instance == this) Instance = null;
    }
}
