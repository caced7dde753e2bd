using MarzelMatch.Data;

/// <summary>A decoration for a socket.</summary>
[ProtoDerivedFromData(591)]
public class ProtoSocketItem : ProtoData
{
    public const string DECO_PURCHASE_ON_OFF = "deco_purchase_on_off";
    public const string DECO_PURCHASE_PRICE_ONE = "deco_purchase_1_star_price";
    public const string DECO_PURCHASE_PRICE_TWO = "deco_purchase_2_star_price";
    public const string DECO_PURCHASE_PRICE_THREE = "deco_purchase_3_star_price";

    [Field(2), ProtoIdReferenceValidator(typeof(ProtoSocket))] public string? socketId { get; set; }
    [Field(3)] public string? itemTemplateName { get; set; }
    [Field(4)] public string? costItem { get; set; }
    [Field(5)] public int costAmount { get; set; } // above 0 for a premium item
    [Field(6)] public int levelUnlock { get; set; }
    [Field(7)] public int teaseEarly { get; set; } // shown this many levels before levelUnlock
    [Field(8)] public int sortKey { get; set; } // second to levelUnlock
    [Field(9)] public string? marketTemplateName { get; set; } // its own card, with a SocketCell, where it is chosen
    [Field(10)] public string? uiTemplateName { get; set; }
    [Field(12)] public ProtoExpression? buyableExpression { get; set; }
    [Field(13)] public bool keystoneItem { get; set; }
    [Field(14)] public ProtoSocketItemDependency[]? dependencies { get; set; }

    public static bool DecoPurchaseEnabled => (int)JXProtoDatabase.GetSetting(DECO_PURCHASE_ON_OFF) > 0;

    // Nobody is paid for taking a thing, whatever stands there.
    public static int OneStarPrice => Math.Max(0, (int)JXProtoDatabase.GetSetting(DECO_PURCHASE_PRICE_ONE));
    public static int TwoStarPrice => Math.Max(0, (int)JXProtoDatabase.GetSetting(DECO_PURCHASE_PRICE_TWO));
    public static int ThreeStarPrice => Math.Max(0, (int)JXProtoDatabase.GetSetting(DECO_PURCHASE_PRICE_THREE));

    public string uiTemplate => string.IsNullOrEmpty(uiTemplateName) ? itemTemplateName + "_ui" : uiTemplateName;

    public bool IsDependentOnSocket(string id) => dependencies?.Any(dependency => dependency.dependencySocketId == id) ?? false;

    /// <summary>Does another socket's item rule this one out? The previewed item counts as if it stood in its socket.</summary>
    public bool IsDependencyDisabled(string? previewSocketId, string? previewSocketItemId)
    {
        foreach (var dependency in dependencies ?? [])
        {
            var isMet = dependency.Evaluate(previewSocketId, previewSocketItemId);
            if (dependency.dependencyType == ESocketItemDependencyType.Enable && !isMet) return true;
            if (dependency.dependencyType == ESocketItemDependencyType.Disable && isMet) return true;
        }

        return false;
    }

    /// <summary>A premium item has its own price, the first ordinary one is free, and others go by the socket's stars.</summary>
    public int GetPurchaseCost(ProtoSocket parentSocket, bool firstNonPremiumItemAtSocket)
    {
        if (costAmount > 0 || !DecoPurchaseEnabled) return costAmount;
        if (firstNonPremiumItemAtSocket) return 0;
        return parentSocket.costAmount switch
        {
            1 => OneStarPrice,
            2 => TwoStarPrice,
            _ => ThreeStarPrice,
        };
    }
}
