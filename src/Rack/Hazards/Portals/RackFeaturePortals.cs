namespace CoreRack;

/// <summary>Pairs of cells: what falls into one comes out of the other. That it does is the cascade's affair.</summary>
public sealed class RackFeaturePortals(RackDef rackDef) : RackFeature(rackDef)
{
    /// <summary>Where they come out, with the number that the way in shares.</summary>
    public Dictionary<Vector2, int> RackIns { get; } = [];

    /// <summary>Where they fall in.</summary>
    public Dictionary<Vector2, int> RackOuts { get; } = [];

    public override bool IsEnabled => RackIns.Count > 0 && RackOuts.Count > 0;

    public override IEnumerable<LevelFault> FindFaults(RackScript script)
    {
        foreach (var number in RackOuts.Values.Except(RackIns.Values))
            yield return LevelFault.ForMaker("flow", $"what falls into {number} comes out nowhere: mark it in ins");
        foreach (var number in RackIns.Values.Except(RackOuts.Values))
            yield return LevelFault.ForMaker("ins", $"nothing falls into {number}: mark it in flow");
        foreach (var number in RackIns.Values.GroupBy(static number => number).Where(static same => same.Count() > 1))
            yield return LevelFault.ForMaker("ins", $"what falls into {number.Key} can't come out twice");
        if (RackIns.Count > 0 && _rackDef.CascadeManager.RackIns.Count == 0)
            yield return LevelFault.ForMaker("ins", "nothing new falls in: mark with x where it does");
    }

    public override void Parse(RackScript script)
    {
        Read("ins", RackIns);
        Read("flow", RackOuts);

        void Read(string key, Dictionary<Vector2, int> portals)
        {
            foreach (var (sign, cell) in script.GetMarks(key))
                if (char.IsAsciiDigit(sign)) portals.Add(cell, sign - '0');
        }
    }
}
