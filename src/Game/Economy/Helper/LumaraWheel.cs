using System.Globalization;

/// <summary>One turn of the wheel: its fields, and the one on which it will stop.</summary>
public sealed class LumaraWheel
{
    /// <summary>The prize that every player gets first, and the flag that counts how often.</summary>
    public const string BONANZA = "bonanza";

    public const int Slots = 8;

    private const string SlotSetting = "LumaraRewardSlot";
    private const string FreeWeights = "lumara_mode_probability";
    private const string PaidWeights = "lumara_mode_probability_paid";

    private static float _totalWeight;

    private readonly int _maxForcedBonanza;

    public LumaraWheel(List<LumaraReward> items)
    {
        _maxForcedBonanza = JXProtoDatabase.GetSetting("Lumara_MaxForcedBonanza");
        RewardItems = items;
        ItemWon = ChooseReward();
    }

    public List<LumaraReward> RewardItems { get; }

    public LumaraReward ItemWon { get; }

    public int GetItemWonIndex => RewardItems.IndexOf(ItemWon);

    /// <summary>The game's data describes all of its fields.</summary>
    public static bool IsComplete => Enumerable.Range(1, Slots).All(static slot => TextOf(slot) != "");

    /// <summary>None when a field is missing.</summary>
    /// <param name="overrides">A level's own weights; -1 is none.</param>
    public static LumaraWheel? WheelFactoryFromGameSettings(Dictionary<string, int>? overrides, bool outOfMoves)
    {
        _totalWeight = 0;
        if (!IsComplete) return null;
        var items = new List<LumaraReward>();
        for (var slot = 1; slot <= Slots; slot++)
        {
            var fields = TextOf(slot).Split(';');
            var item = new LumaraReward { ItemId = fields[0], Icon = fields[1], Quantity = Number(fields[2]), DropRate = Number(fields[3]) };
            if (fields[4] is { Length: > 0 } key)
                item.DropRate = overrides?.GetValueOrDefault(key, -1) is { } own and not -1
                    ? own
                    : JXProtoDatabase.GetSetting($"{(outOfMoves ? FreeWeights : PaidWeights)}_{key}");
            items.Add(item);
            _totalWeight += item.DropRate;
        }

        return new LumaraWheel(items);
    }

    private static string TextOf(int slot) => JXProtoDatabase.GetSetting(SlotSetting + slot);

    private static int Number(string text) => text == "" ? 0 : int.Parse(text, NumberStyles.Integer, CultureInfo.InvariantCulture);

    private LumaraReward ChooseReward()
    {
        if (MustBeBonanza() && RewardItems.Find(static item => item.ItemId == BONANZA) is { } bonanza) return bonanza;
        var drawn = Random.Shared.NextSingle() * _totalWeight;
        var sum = 0f;
        return RewardItems.Find(item => (sum += item.DropRate) >= drawn) ?? RewardItems[^1];
    }

    /// <summary>Counts it, too.</summary>
    private bool MustBeBonanza()
    {
        if (FTUEManager.Instance.OrNull() is { ForceLumaraBonanza: true }) return true;
        var seen = InventoryHelper.GetFlag(BONANZA);
        if (seen >= _maxForcedBonanza) return false;
        InventoryHelper.SetFlag(BONANZA, seen + 1);
        return true;
    }
}
