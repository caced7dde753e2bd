public partial class RoomEntityManager
{
    public enum RoomEntityType
    {
        PipkinHollin = 0,
        Marzel = 1,
        Critter = 2,
        FtueMale = 3,
        FtueFemale = 4,
        FtueMiner = 5,

        /// <summary>How many there are; also the answer for a name that nobody has.</summary>
        NUM_ENTITIES = 6,
    }

    public static RoomEntityType GetEntityTypeFromString(string? code) => code?.ToLowerInvariant() switch
    {
        "qz" => RoomEntityType.Marzel,
        "qx" or "pipkin" => RoomEntityType.PipkinHollin,
        _ => Enum.TryParse<RoomEntityType>(code, true, out var type) && Enum.IsDefined(type) ? type : RoomEntityType.NUM_ENTITIES,
    };

    /// <summary>One of the looks that a kind can have, and its share.</summary>
    public sealed record RoomEntityPoolObject(Template PoolObject, int weight = 1, string? typeId = null);

    /// <summary>A kind, and how many of it there can be at most.</summary>
    public sealed class RoomEntityPool
    {
        private const int FewestOfSeveral = 3;

        public RoomEntityType PoolEntityType;
        public RoomEntityPoolObject[] PoolObjects = [];
        public int PoolAmount;

        private int totalWeight;
        private FullCycle? numCycle;

        /// <summary>With several looks chance decides, but no look stays away for long. The leading figure always has his first.</summary>
        internal void Initialize()
        {
            if (PoolObjects.Length < 2) return;
            PoolAmount = Math.Max(PoolAmount, FewestOfSeveral);
            totalWeight = PoolObjects.Sum(static one => one.weight);
            if (PoolEntityType != RoomEntityType.Marzel) numCycle = new FullCycle(Random.Shared.Next(PoolAmount - 1), PoolAmount, 0);
        }

        internal Template? Choose(string? typeId)
        {
            if (!string.IsNullOrEmpty(typeId) && Array.Find(PoolObjects, one => one.typeId == typeId) is { } wanted) return wanted.PoolObject;
            if (totalWeight == 0 || numCycle == null) return PoolObjects.FirstOrDefault()?.PoolObject;
            var (drawn, sum) = (numCycle.NextInt() * totalWeight, 0);
            foreach (var one in PoolObjects)
                if (drawn < (sum += PoolAmount * one.weight)) return one.PoolObject;
            return PoolObjects[^1].PoolObject;
        }
    }
}
