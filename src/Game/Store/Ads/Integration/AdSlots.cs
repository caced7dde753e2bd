using System.Diagnostics.CodeAnalysis;

namespace Orvane.Ads.Engine.Integration;

/// <summary>The advertisements of one kind: a slot has one at most.</summary>
internal sealed class AdSlots<T>(string kind, Func<string, T> make) where T : class, IDisposable
{
    private readonly Dictionary<string, T> _ads = [];

    public bool Exists(string slot) => _ads.ContainsKey(slot);
    public T? Get(string slot) => _ads.GetValueOrDefault(slot);

    /// <summary>The one that is there, or a new one.</summary>
    public T Create(string slot) => Create(slot, make);

    public T Create(string slot, Func<string, T> makeThis) => _ads.TryGetValue(slot, out var ad) ? ad : _ads[slot] = makeThis(slot);

    /// <summary>The same; a slot without a name has none.</summary>
    public T? CreateIfNamed(string? slot, string? asker = null) => IsNamed(slot, asker) ? Create(slot) : null;

    public void Destroy(string slot)
    {
        if (_ads.Remove(slot, out var ad)) ad.Dispose();
    }

    public void DestroyAll()
    {
        foreach (var ad in _ads.Values) ad.Dispose();
        _ads.Clear();
    }

    private bool IsNamed([NotNullWhen(true)] string? slot, string? asker = null)
    {
        if (!string.IsNullOrEmpty(slot)) return true;
        Logger.LogWarning($"{asker ?? kind}: null or empty Ad Slot.");
        return false;
    }
}
