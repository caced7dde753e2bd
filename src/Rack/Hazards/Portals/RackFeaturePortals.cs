namespace CoreRack;

/// <summary>Pairs of cells: what falls into one comes out of the other. That it does is the cascade's affair.</summary>
public sealed class RackFeaturePortals(RackDef rackDef) : RackFeature(rackDef)
{
    /// <summary>Where they come out, with the number that the way in shares.</summary>
    public Dictionary<Vector2, int> RackIns { get; } = [];

    /// <summary>Where they fall in.</summary>
    public Dictionary<Vector2, int> RackOuts { get; } = [];

    public override bool IsEnabled => RackIns.Count > 0 && RackOuts.Count > 0;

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
