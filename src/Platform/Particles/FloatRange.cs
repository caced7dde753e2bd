namespace Stage;

/// <summary>A number by chance between two; a plain number stands for itself.</summary>
public readonly record struct FloatRange(float Min, float Max)
{
    public static implicit operator FloatRange(float value) => new(value, value);

    /// <summary>The share goes from 0 to 1.</summary>
    public float At(float share) => Min + (Max - Min) * share;
}
