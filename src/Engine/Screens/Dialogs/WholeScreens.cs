/// <summary>Screens that aren't dialogs but leave nothing of what lies below them.</summary>
public abstract class WholeScreens : Component
{
    public abstract bool AnyOpen { get; }
}
