/// <summary>Who comes when the meter is full.</summary>
public enum LegendTypes
{
    Lumara = 0,
    MAX_LEGEND_TYPES = 1,
}
