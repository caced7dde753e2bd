/// <summary>Whether the network can be used. Nothing in this build uses it, so it counts as off.</summary>
public class NetStatus
{
    public virtual bool IsOnline => false;

    public event EventHandler? StatusChanged;

    /// <summary>Done when the network was looked at for the first time; the answer is whether it can be used.</summary>
    public virtual Task<bool> WaitForFirstCheck() => Task.FromResult(IsOnline);

    protected void RaiseStatusChanged() => StatusChanged?.Invoke(this, EventArgs.Empty);
}
