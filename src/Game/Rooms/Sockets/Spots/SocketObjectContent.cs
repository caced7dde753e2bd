using System.Collections;

/// <summary>On a marker: what its labels read of the spot, and how it comes and goes.</summary>
public class SocketObjectContent : ViewModelChild
{
    private SocketObject? _socketObj;

    public SocketObject.EVisibleState VisibleState => Owner.OrNull()?.VisibleState ?? SocketObject.EVisibleState.Locked;

    public bool CanAfford => Owner.OrNull()?.CanAfford ?? false;

    public int GetCost => Owner.OrNull()?.GetCost ?? -1;

    /// <summary>As much of the price as the player has.</summary>
    public int GetWallet
    {
        get
        {
            if (Owner.OrNull() is not { } socket) return -1;
            var isPaid = socket.VisibleState is SocketObject.EVisibleState.Purchased or SocketObject.EVisibleState.Unlocked_NewlyAffordable
                or SocketObject.EVisibleState.Filled;
            return isPaid ? socket.GetCost : Math.Min(socket.GetWallet, socket.GetCost);
        }
    }

    private SocketObject? Owner
    {
        get
        {
            for (var model = Parent; !_socketObj.Exists() && model.Exists(); model = model.Parent) _socketObj = model as SocketObject;
            return _socketObj;
        }
    }

    public IEnumerator AnimateIn(string clip = "", string sound = "", float soundDelay = 0)
    {
        Object.IsActive = true;
        var length = MathF.Max(0, PlayAnim(Object, clip == "" ? "In" : clip));
        var wait = Math.Clamp(soundDelay, 0, length);
        if (sound != "")
        {
            if (wait > 0) yield return Wait.Seconds(wait);
            JXEngineNotifications.RaiseAudio(sound);
            length -= wait;
        }

        if (length > 0) yield return Wait.Seconds(length);
        yield return null;
    }

    public IEnumerator AnimateOut(string clip = "")
    {
        if (Object.IsActive && PlayAnim(Object, clip == "" ? "Out" : clip) is > 0 and var length) yield return Wait.Seconds(length);
        Object.IsActive = false;
        yield return null;
    }

    /// <summary>The clip's seconds; -1 when there is none of that name.</summary>
    public float PlayAnim(SceneObject thing, string clip) => Get<ClipPlayer>() is { } player && player.Play(clip) ? player.ClipLength : -1;

    /// <summary>Called from a clip.</summary>
    public void HidePredebris() => Owner.OrNull()?.SetPredebrisActive(false);
}
