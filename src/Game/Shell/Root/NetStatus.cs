/// <summary>Whether the network can be used. Nothing in this build uses it, so it counts as off.</summary>
public class NetStatus
{
    public virtual bool IsOnline => false;

    public event EventHandler? StatusChanged;

    protected void RaiseStatusChanged() => StatusChanged?.Invoke(this, EventArgs.Empty);
}
