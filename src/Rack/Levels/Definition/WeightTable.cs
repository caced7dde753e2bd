namespace CoreRack;

/// <summary>
/// Keys with weights, drawn in proportion to them. The order in which the keys were added decides which draw meets which.
/// </summary>
/// <typeparam name="T">A whole number, or an enumeration kept as one.</typeparam>
public sealed class WeightTable<T> where T : unmanaged
{
    private readonly OrderedDictionary<T, int> _weights = [];

    public IReadOnlyDictionary<T, int> Weights => _weights;
    public bool IsEmpty => _weights.Count == 0;

    public void SetWeight(T key, int weight) => _weights[key] = weight;
    public void Clear() => _weights.Clear();

    public int GetTotalWeight()
    {
        var total = 0;
        foreach (var (_, weight) in _weights) total += weight;
        return total;
    }

    /// <summary>The weight as a share of 1; 0 for a key that isn't there.</summary>
    public float GetWeightF(T key) => _weights.TryGetValue(key, out var weight) ? weight / 100f : 0;

    /// <summary>A key by chance; the zero key when nothing can be drawn.</summary>
    public T PickOne(Rack? rack)
    {
        if (!rack.Exists() || IsEmpty) return default;
        var draw = rack.RandomInt(GetTotalWeight());
        foreach (var (key, weight) in _weights)
        {
            if (draw < weight) return key;
            draw -= weight;
        }

        return default;
    }
}
