/// <summary>A whole number from Min to Max.</summary>
[AttributeUsage(AttributeTargets.Property)]
public class IntRangeValidator(int min, int max) : DataValidatorAttribute
{
    public int Min { get; } = min;
    public int Max { get; } = max;
}
