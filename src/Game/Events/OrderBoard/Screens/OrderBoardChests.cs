using static Stage.Ui;

/// <summary>The workshop's chests as one sees them.</summary>
internal static class OrderBoardChests
{
    private const string Tip = "ChestTip";
    private const float TipTime = 4;

    public static string PictureOf(ProtoOrderBoardRewardData chest, bool isOpen = false) =>
        (chest.chest switch { "gold" => "chest-gold", "silver" => "chest-silver", _ => "chest-wood" }) + (isOpen ? "-open" : "");

    /// <summary>What it holds. Where that is drawn only when it is earned, what it can hold.</summary>
    /// <param name="button">The chest that was touched; what another one beside it has said goes.</param>
    public static void Explain(ProtoOrderBoardRewardData chest, SceneObject button)
    {
        var isOpen = button.Child(Tip).Exists();
        foreach (var other in button.Parent!.Children) other.Child(Tip).OrNull()?.Destroy();
        if (isOpen) return;
        var kinds = ((string?[])[chest.rewards_slot1, chest.rewards_slot2, chest.rewards_slot3]).SelectMany(static ids => (ids ?? "").Split(',')).Distinct()
            .Select(JXProtoDatabase.GetDataByTypeAndId<ProtoGameReward>).OfType<ProtoGameReward>().ToList();
        var inside = OrderBoardProgressManager.CreateRewardList(chest);
        var isCertain = inside.Count == kinds.Count; // nothing of it is left to chance
        var kind = chest.chest switch { "gold" => "Gold", "silver" => "Silver", _ => "Bronze" };
        var tip = button.AddChild(Tip);
        tip.LocalPosition = new(0, 110, 0);
        tip.Add<Panel>(static panel => panel.Depth = 2);
        Frame("panel-small", 16, 12,
            Column(8, Text(QLoc.T2("Dialogs", $"OB_Rewardbox_Bubble_{kind}{(isCertain ? "" : "_Unknown_Quantity")}"), TextStyle.Note).Sized(220),
                Row(10,
                    isCertain
                        ? [.. inside.Select(static reward => Row(6, Icon(reward.IconName ?? "", 40), Text(reward.GetAmountOrDurationText(), TextStyle.Figure)))]
                        : [.. kinds.Select(static reward => Icon(reward.IconName ?? "", 40))]))).Build(tip);
        tip.DestroyAfter(TipTime);
        OrderBoardProgressManager.Count("rewardbox_tooltip", chest.chest ?? "", "");
    }
}
