/// <summary>One kind of live event.</summary>
public abstract class EventTypeManager : Component
{
    public virtual EventTypeContext? Context => null;

    /// <summary>All that its near events show is in memory.</summary>
    public virtual bool DlcPresent => true;

    public virtual bool IsDlcEnabled => false;

    /// <summary>Adds the groups of content of the events that are near.</summary>
    public virtual void GetRequiredDlcScopes(ref HashSet<string>? scopes) => scopes ??= [];

    public virtual void ReloadEventScheduler() { }
}
