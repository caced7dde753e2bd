using System.Numerics;

namespace CoreRack;

/// <summary>Picks from a table of weights, with the world's chance, not the board's: a replay picks anew.</summary>
public sealed class ProbabilisticRewardDropUtil
{
    public T? GetRandomItem<T>(IReadOnlyDictionary<T, double>? dict) where T : notnull => Pick(dict, total => (double)Draw((float)total) / 100);

    public T? GetRandomItem<T>(IReadOnlyDictionary<T, float>? dict) where T : notnull => Pick(dict, total => Draw(total) / 100);

    private static float Draw(float total) => Random.Shared.NextSingle() * total * 100;

    private static T? Pick<T, TWeight>(IReadOnlyDictionary<T, TWeight>? dict, Func<TWeight, TWeight> draw)
        where T : notnull where TWeight : INumber<TWeight>
    {
        if (dict == null || dict.Count == 0) return default;
        var drawn = draw(dict.Values.Aggregate(TWeight.Zero, (sum, weight) => sum + weight));
        var chosen = dict.Keys.First();
        var end = TWeight.Zero;
        foreach (var (item, weight) in dict)
        {
            var start = end;
            end += weight;
            if (start <= drawn && drawn <= end) chosen = item; // on a border the later one
        }

        return chosen;
    }
}
