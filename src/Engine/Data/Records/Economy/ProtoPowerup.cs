/*
 * Describes a power-up as data: separate quantities, costs and currencies for buying it before a
 * level and within one, its refill, and its place in the store. Its one method turns the three
 * setting names into a lookup from name to present value, for texts that mention them.
 */
using MarzelMatch.Data;

/// <summary>A power-up: how it is bought before and in a level, refilled and used.</summary>
[ProtoDerivedFromData(310)]
public class ProtoPowerup : ProtoData
{
    [Field(10), IconReferenceValidator] public string? iconName { get; set; }
    [Field(30)] public bool levelLoadPowerup { get; set; }
    [Field(40)] public bool interactive { get; set; }
    [Field(50)] public int defaultInventory { get; set; }
    [Field(70)] public bool autoRefill { get; set; }
    [Field(80)] public int refillSeconds { get; set; }
    [Field(85)] public bool watchToEarn { get; set; }
    [Field(87), NoEffect] public bool friendGift { get; set; }
    [Field(90)] public int preLevelQuantity { get; set; }
    [Field(100)] public int PreLevelCost { get; set; }
    /// <summary>
    /// Names the inventory item that pays before a level; inLevelCurrency does the same within one,
    /// so the two purchases can differ in currency as well as in cost.
    /// </summary>
    [Field(110), ProtoIdReferenceValidator(typeof(ProtoInventoryItem))] public string? preLevelCurrency { get; set; }
    [Field(120)] public int inLevelQuantity { get; set; }
    [Field(130)] public int inLevelCost { get; set; }
    [Field(140), ProtoIdReferenceValidator(typeof(ProtoInventoryItem))] public string? inLevelCurrency { get; set; }
    [Field(150), NoEffect] public int maxUses { get; set; }
    [Field(160)] public string? inputMode { get; set; }
    [Field(170), ProtoIdReferenceValidator(typeof(ProtoSetting))] public string? gameSetting01 { get; set; } // settings whose values its texts mention
    [Field(180), ProtoIdReferenceValidator(typeof(ProtoSetting))] public string? gameSetting02 { get; set; }
    [Field(190), ProtoIdReferenceValidator(typeof(ProtoSetting))] public string? gameSetting03 { get; set; }
    [Field(200)] public bool incrementCostOnBuy { get; set; }
    [Field(210)] public string? StatsId { get; set; }
    [Field(212)] public bool showInStore { get; set; }
    [Field(214)] public int levellockStore { get; set; }
    [Field(218)] public bool IsCountedInPUWallet { get; set; }
    [Field(220)] public bool PauseHourglassWhenUsed { get; set; }
    [Field(222), NoEffect] public bool NeedRegenNotification { get; set; }

    /// <summary>The settings that its texts mention, by their names.</summary>
    public Dictionary<string, string> GetGameSettings()
    {
        // A new dictionary is built at each call, so the values are as fresh as the settings, and
        // a caller may change it without touching the record.
        var settings = new Dictionary<string, string>();
        // Blank names are skipped before any lookup. Assigning by index lets a name stand twice,
        // where Add would throw: "a", blank, "a" gives one entry.
        foreach (var name in (string?[])[gameSetting01, gameSetting02, gameSetting03])
            if (!string.IsNullOrWhiteSpace(name)) settings[name] = JXProtoDatabase.GetSetting(name);
        return settings;
    }
}
