using System.Globalization;

namespace Game.AdminTool.Managers;

/// <summary>
/// What whoever helps players has put into a player's game. It is the player's already: this only tells him of it, once. Whoever puts it there writes
/// what it was into this section of the save.
/// </summary>
public sealed class CSRewardGrantManager : Manager<CSRewardGrantManager>, IUserBlobCallbacks2
{
    private const int MAX_REWARDS_VIEWABLE = 10;
    private const int SecondsOfMinute = 60;

    private readonly OrderedDictionary<string, int> _currencyGrant = [];
    private readonly OrderedDictionary<string, int> _powerUpGrant = [];
    private readonly OrderedDictionary<string, int> _goodsGrant = [];

    private (string Key, OrderedDictionary<string, int> Amounts)[] Grants => [("currency", _currencyGrant), ("powerup", _powerUpGrant), ("goods", _goodsGrant)];

    /// <summary>For the card that tells of it.</summary>
    [ProtoExpressionMethodTableSetup]
    public static void ProtoExpressionInit() =>
        ProtoExpression.RegisterFunction("ShouldShowCSRewardGrant", null, static (_, _) => ShouldShowCSRewardGrantPopUp());

    public static bool ShouldShowCSRewardGrantPopUp() => Instance.OrNull()?.PrepareRewardVector().Count > 0;

    public static void ShowCSRewardGrantPopUp()
    {
        if (Instance.OrNull() is not { } manager || manager.PrepareRewardVector() is not { Count: > 0 } rewards) return;
        Dialogs.Queue(new CSRewardGrantDialog([.. rewards.Take(MAX_REWARDS_VIEWABLE)]));
    }

    /// <summary>A picture for each thing, how much of it, and as what it flies to its counter. What this game doesn't know is left out.</summary>
    public List<(string Picture, string Amount, GameReward? Reward)> PrepareRewardVector()
    {
        List<(string, string, GameReward?)> rewards = [];
        foreach (var (id, amount) in _currencyGrant)
            if (JXProtoDatabase.GetDataByTypeAndId<ProtoInventoryItem>(id) is { } item)
                rewards.Add((item.icon ?? "", Write(amount), GameReward.OfItem(id, amount)));
        foreach (var (id, amount) in _powerUpGrant)
            if (JXProtoDatabase.GetDataByTypeAndId<ProtoPowerup>(id) is { } powerup)
                rewards.Add(
                    (powerup.iconName ?? "",
                        id == IAPPackageHelper.POWERUP_INF_LIVES ? $"{Write(amount / SecondsOfMinute)} {QLoc.T("Dialogs", "Minutes")}" : Write(amount),
                        GameReward.OfItem(id, amount)));
        foreach (var (id, amount) in _goodsGrant)
            if (id is "marzel_bar" or "league_points")
                rewards.Add(
                    (id == "marzel_bar" ? MarzelBarManager.MARZEL_BAR_ICON_NAME : "task-collect_leagues_points", Write(amount), GameReward.OfItem(id, amount)));
        return rewards;

        static string Write(int amount) => amount.ToString(CultureInfo.InvariantCulture);
    }

    /// <summary>He has seen it.</summary>
    public void OnCloseDialog()
    {
        foreach (var (_, amounts) in Grants) amounts.Clear();
        JXGameManager.SaveUserBlobImmediate(true);
    }

    public BlobSaveDictionary GetBlobDataToSave()
    {
        var section = new BlobSaveDictionary();
        foreach (var (key, amounts) in Grants)
        {
            var saved = new BlobSaveDictionary();
            foreach (var (id, amount) in amounts) saved.Add(id, amount);
            section.Add(key, saved);
        }

        return section;
    }

    public void RestoreFromBlobData(JsonMap data)
    {
        foreach (var (key, amounts) in Grants)
        {
            amounts.Clear();
            if (OrvaneUtil.GetDictionary(data, key) is not { } saved) continue;
            foreach (var id in saved.Keys) amounts[id] = OrvaneUtil.GetOrDefault(saved, id, 0);
        }
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        ProtoExpressionInit();
    }
}
