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

    /// <summary>The game's data describes all of its fields, and each can be read.</summary>
    public static bool IsComplete => Enumerable.Range(1, Slots).All(static slot => Read(slot) != null);

    /// <summary>None when a field is missing.</summary>
    /// <param name="overrides">A level's own weights; -1 is none.</param>
    public static LumaraWheel? WheelFactoryFromGameSettings(Dictionary<string, int>? overrides, bool outOfMoves)
    {
        _totalWeight = 0;
        if (!IsComplete) return null;
        var items = new List<LumaraReward>();
        for (var slot = 1; slot <= Slots; slot++)
        {
            var (item, key) = Read(slot)!.Value;
            if (key != "")
                item.DropRate = overrides?.GetValueOrDefault(key, -1) is { } own and not -1
                    ? own
                    : JXProtoDatabase.GetSetting($"{(outOfMoves ? FreeWeights : PaidWeights)}_{key}");
            items.Add(item);
            _totalWeight += item.DropRate;
        }

        return new LumaraWheel(items);
    }

    /// <summary>Null for a field that has no such five parts: what it gives, its picture, how much, how often, and the name of another "how often".</summary>
    private static (LumaraReward Item, string Key)? Read(int slot) =>
        ((string)JXProtoDatabase.GetSetting(SlotSetting + slot)).Split(';') is [var id, var icon, var quantity, var rate, var key, ..]
        && Number(quantity) is { } amount && Number(rate) is { } share
            ? (new LumaraReward { ItemId = id, Icon = icon, Quantity = amount, DropRate = share }, key)
            : null;

    private static int? Number(string text) =>
        text == "" ? 0 : int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out var number) ? number : null;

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
