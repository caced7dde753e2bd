/// <summary>
/// Rolls what a table of the game's data drops. Over a thousand rolls each drop comes as often as its rate says, and the
/// next roll can be looked at before.
/// </summary>
public class LootTable(ProtoLootTable protoTable)
{
    public const int SlotsPerQueue = 1000;

    private readonly Dictionary<string, FullCycle> rand = [];

    public ProtoLootTable ProtoTable { get; } = protoTable;

    public int RandomSeed { get; set; }

    /// <summary>Whole rolls with these sequences.</summary>
    public int UseCount { get; set; }

    public void OnGameDidLoad() => GenerateQueue(RandomSeed, UseCount);

    /// <summary>A sequence for each drop, and one for each group of drops that exclude each other.</summary>
    public void GenerateQueue(int randomSeed, int useCount)
    {
        (RandomSeed, UseCount) = (randomSeed, useCount);
        rand.Clear();
        var index = 0;
        foreach (var drop in ProtoTable.drops)
        {
            if (drop.dropRate <= 0) continue;
            var key = KeyOf(drop, ref index);
            if (!rand.ContainsKey(key)) rand.Add(key, new FullCycle(randomSeed++, SlotsPerQueue, useCount));
        }
    }

    /// <summary>What hits, one list after the other. The roll counts when the last was taken.</summary>
    public IEnumerable<List<ProtoLootDrop>> DequeueRandomRoll()
    {
        foreach (var hit in Roll(sequence => sequence.NextInt())) yield return hit;
        if (++UseCount == SlotsPerQueue) GenerateQueue((RandomSeed + rand.Count) % SlotsPerQueue, 0);
    }

    public IEnumerable<List<ProtoLootDrop>> PeekRandomRoll() => Roll(sequence => sequence.PeekInt());

    public bool CheckRoll(ProtoLootDrop drop, float roll, Dictionary<string, XorGroupInfo> xorMap)
    {
        if (drop.dropRate <= 0) return false;
        if (string.IsNullOrEmpty(drop.xorGroup)) return roll >= 0 && roll < drop.dropRate;
        if (!xorMap.TryGetValue(drop.xorGroup, out var group)) xorMap[drop.xorGroup] = group = new XorGroupInfo { roll = roll };
        var lower = group.dropRateAccum;
        group.dropRateAccum += drop.dropRate;
        return group.roll >= lower && group.roll < group.dropRateAccum;
    }

    /// <summary>The player may get it.</summary>
    public static bool FilterDrop(ProtoLootDrop drop) => drop.requirements.EvaluateOrDefault(true);

    private IEnumerable<List<ProtoLootDrop>> Roll(Func<FullCycle, int> draw)
    {
        var xorMap = new Dictionary<string, XorGroupInfo>();
        var index = 0;
        foreach (var drop in ProtoTable.drops)
        {
            if (drop.dropRate <= 0) continue;
            var key = KeyOf(drop, ref index);
            var roll =
                !string.IsNullOrEmpty(drop.xorGroup) && xorMap.TryGetValue(drop.xorGroup, out var group) ? group.roll : draw(rand[key]) / (float)SlotsPerQueue;
            if (!CheckRoll(drop, roll, xorMap)) continue;
            List<ProtoLootDrop> hits =
                string.IsNullOrEmpty(drop.commonGroup) ? [drop] : [.. ProtoTable.drops.Where(other => other.commonGroup == drop.commonGroup)];
            hits.RemoveAll(hit => !FilterDrop(hit));
            if (hits.Count > 0) yield return hits;
        }
    }

    private string KeyOf(ProtoLootDrop drop, ref int index) =>
        string.IsNullOrEmpty(drop.xorGroup)
            ? string.Create(System.Globalization.CultureInfo.InvariantCulture, $"{ProtoTable.id}{index++}")
            : $"{ProtoTable.id}{drop.xorGroup}xor";

    /// <summary>Drops that exclude each other share a number, and the range in which it can lie.</summary>
    public class XorGroupInfo
    {
        public float roll;
        public float dropRateAccum;
    }
}
