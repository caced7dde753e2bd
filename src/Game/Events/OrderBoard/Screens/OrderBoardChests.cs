using static Stage.Ui;

/// <summary>The workshop's chests as one sees them.</summary>
internal static class OrderBoardChests
{
    private const string Tip = "ChestTip";
    private const float TipTime = 4;

    public static string PictureOf(ProtoOrderBoardRewardData chest, bool isOpen = false) =>
        (chest.chest switch { "gold" => "chest-gold", "silver" => "chest-silver", _ => "chest-wood" }) + (isOpen ? "-open" : "");

    /// <summary>What it can hold. What it will hold is drawn only when it is earned.</summary>
    public static void Explain(ProtoOrderBoardRewardData chest, SceneObject above)
    {
        if (above.Child(Tip) is { } open)
        {
            open.Destroy();
            return;
        }

        var kinds = ((string?[])[chest.rewards_slot1, chest.rewards_slot2, chest.rewards_slot3]).SelectMany(static ids => (ids ?? "").Split(',')).Distinct()
            .Select(JXProtoDatabase.GetDataByTypeAndId<ProtoGameReward>).OfType<ProtoGameReward>();
        var kind = chest.chest switch { "gold" => "Gold", "silver" => "Silver", _ => "Bronze" };
        var tip = above.AddChild(Tip);
        tip.LocalPosition = new(0, 110, 0);
        tip.Add<Panel>(static panel => panel.Depth = 2);
        Frame("panel-small", 16, 12, Column(8, Text(QLoc.T2("Dialogs", $"OB_Rewardbox_Bubble_{kind}_Unknown_Quantity"), TextStyle.Note).Sized(220),
            Row(10, [.. kinds.Select(static reward => Icon(reward.IconName ?? "", 40))]))).Build(tip);
        tip.DestroyAfter(TipTime);
        OrderBoardProgressManager.Count("rewardbox_tooltip", chest.chest ?? "", "");
    }
}
