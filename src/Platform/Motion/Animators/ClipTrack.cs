namespace Stage;

/// <summary>What a clip changes of one part.</summary>
internal sealed record ClipTrack(string Part, ClipChannel Channel, Curve Curve, string[]? Pictures)
{
    /// <summary>Of a track that doesn't glide but switches: the last key that has been reached.</summary>
    public float StepAt(float time)
    {
        var value = Curve.Keys[0].Value;
        for (var i = 1; i < Curve.Keys.Count && Curve.Keys[i].Time <= time + 1e-5f; i++) value = Curve.Keys[i].Value;
        return value;
    }
}

internal enum ClipChannel
{
    X,
    Y,
    Turn,
    Width,
    Height,
    Alpha,
    Picture,
    Presence,
}
