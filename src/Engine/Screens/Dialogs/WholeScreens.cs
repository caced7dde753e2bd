/// <summary>Screens that aren't dialogs but leave nothing of what lies below them.</summary>
public abstract class WholeScreens : Component
{
    public static WholeScreens? Instance => JXGlobals.GetManager<WholeScreens>();

    public abstract bool AnyOpen { get; }
}
