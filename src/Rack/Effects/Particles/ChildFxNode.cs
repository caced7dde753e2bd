using System.Collections;

namespace CoreRack;

/// <summary>An effect that a piece carries, and which knows where it belongs when it is over: in a pool, or nowhere.</summary>
public sealed class ChildFxNode : RackBehaviour
{
    public ChildFxList? _listOwner;
    public string? _poolOwner;

    /// <summary>What it carries stays with the piece. One from a pool leaves at once, whatever the delay.</summary>
    public void Remove(float delay)
    {
        if (!string.IsNullOrEmpty(_poolOwner))
        {
            ReturnToPool();
        }
        else if (_listOwner.Exists() && Object.Exists())
        {
            if (delay <= 0) _listOwner.Remove(Object);
            else StartRoutine(RemoveLater(delay));
        }
    }

    public void ReturnToPool()
    {
        if (string.IsNullOrEmpty(_poolOwner) || !Object.Exists()) return;
        ChildFxList.SaveTheChildren(Object);
        GameObjectPoolManager.ReturnGameObject(_poolOwner, Object);
    }

    protected override void OnDestroyed()
    {
        Remove(0);
        base.OnDestroyed();
    }

    private IEnumerator RemoveLater(float delay)
    {
        yield return new WaitForFrames(Time.GetFrames(delay));
        Remove(0);
    }
}
