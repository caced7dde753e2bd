/// <summary>One number of a statistic: a sum, and of how many.</summary>
public struct TesselStat
{
    public float value;
    public int count;
    public string? str;
}
