namespace ContentBuilder.Data;

/// <summary>Looks whether each level has a number of its own, and whether the journey ends at one that is there.</summary>
internal sealed class JourneyChecker(IReadOnlyDictionary<string, ProtoData> records, IReadOnlyDictionary<string, Outline> lines)
{
    private const string End = "base_hardlock";

    public void Check()
    {
        var numbers = new HashSet<string>();
        foreach (var region in records.Values.OfType<ProtoRegion>())
            foreach (var level in region.levels ?? [])
                if (level.name is { } number && !numbers.Add(number)) lines[region.id].Report($"there is a level {number} already");
        if (records.GetValueOrDefault(End) is ProtoSetting { stringValue: { } end } && !numbers.Contains(end.Split('|')[0]))
            lines[End].Report($"the journey can't end at a level {end.Split('|')[0]}: there is none");
    }
}
