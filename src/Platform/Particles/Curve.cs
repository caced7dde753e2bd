namespace Stage;

/// <summary>A value that changes along keys, with straight lines between them. Before the first and after the last it stands still.</summary>
public sealed class Curve(params (float Time, float Value)[] keys)
{
    public IReadOnlyList<(float Time, float Value)> Keys => keys;

    /// <summary>How the value gets from each key to the next.</summary>
    public Ease Between { get; init; }

    public float At(float time)
    {
        if (keys.Length == 0) return 0;
        for (var i = 0; i < keys.Length; i++)
        {
            if (time > keys[i].Time) continue;
            if (i == 0) return keys[0].Value;
            var (from, to) = (keys[i - 1], keys[i]);
            var share = (time - from.Time) / MathF.Max(to.Time - from.Time, 1e-6f);
            return from.Value + (to.Value - from.Value) * (Between == Ease.Linear ? share : Between.At(share));
        }

        return keys[^1].Value;
    }
}
