namespace CoreRack;

/// <summary>Keys with weights, drawn in proportion to them. The order in which keys were added decides which draw meets which key.</summary>
public sealed class WeightTable<T> where T : struct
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

    public T PickOne(Rack? rack) => throw new NotImplementedException();
}
