using static Orvane.Ads.Engine.NativeInterface;

namespace Orvane.Ads.Engine;

/// <summary>Finds the game's side of something by the advertiser's, without keeping it alive.</summary>
public sealed class WeakReferenceMap<T> where T : class
{
    private readonly Dictionary<NativeHandle, WeakReference<T>> _map = [];

    public void Add(NativeHandle key, T reference)
    {
        if (key != NativeHandle.Zero) _map.Add(key, new(reference));
    }

    public T? Get(NativeHandle key) => _map.TryGetValue(key, out var known) && known.TryGetTarget(out var thing) ? thing : null;

    /// <summary>By the number that a message begins with.</summary>
    public T? Get(string hash) => int.TryParse(hash, out _) ? Get(NativeHandle.CreateWithNativeMessage(hash)) : null;

    public void Remove(NativeHandle key) => _map.Remove(key);
}
