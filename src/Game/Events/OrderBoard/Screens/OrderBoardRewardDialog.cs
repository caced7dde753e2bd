/*
 * Shows a closed chest, grants what is in it once it is tapped, and then lays the rewards out as
 * cards. Whether the Open button is active serves as the state: active means unopened, and Open,
 * Grant and OnClose all go by it. Open turns it off, calls Give and starts Show, which plays the
 * opening and brings the Take button at the end. On closing, the chest's milestone is announced,
 * by one event for mini chests and another for the rest.
 */
using System.Collections;
using static Stage.Ui;

/// <summary>A chest of the grateful neighbours. It opens at a tap.</summary>
public sealed class OrderBoardRewardDialog(OrderChest chest) : PrizeDialog, IHasLayout
{
    private const float Shaking = .9f;
    private const float FirstLook = .35f;

    private SceneObject _chest = null!;
    private PictureWidget _picture = null!;
    private SceneObject _rewards = null!;
    private SceneObject _open = null!;
    private SceneObject _take = null!;

    public static OrderBoardRewardDialog Example =>
        new(new(new() { id = "cl1", rewardId = "example" }, new() { id = "example", chest = "gold" }, [GameReward.Create(GameReward.REWARD_INV_GOLD, 20)!]));

    /// <summary>The smaller chests are counted as they always were.</summary>
    private bool IsSecond => !chest.IsMini && OrderBoardProgressManager.Instance.OrNull() is { IsV2Active: true };

    private static int Level => OrderBoardProgressManager.Instance.OrNull()?.CurrentRezizirododLevel ?? 0;

    public Element Layout() => Notice(
        "gold",
        chest.IsMini ? Say("OB_Title") : Say("OB_LevelUp", "level", LevelOf(chest)),
        Text(Say("OB_Chest_Title"), TextStyle.Lead),
        new Element("Place", static box => (box.FixedWidth, box.FixedHeight) = (460, 230)).Over(.5f, .5f,
            Icon(OrderBoardChests.PictureOf(chest.Table), 200)
                .With<PictureWidget>(picture => _picture = picture)
                .Named("Chest")
                .AsButton()
                .OnClick(Open)
                .Do(built => _chest = built))
            .Over(.5f, .5f, Row(24).Named("Rewards").Do(built => _rewards = built)),
        Stack(
            Button("green", Say("OB_OpenChest"), 240, 76).Named("Open").OnEnter().OnClick(Open).Do(built => _open = built),
            Button("green", Say("OK"), 240, 76).Named("Take").OnEnter().Answers("OK").Do(built => (_take = built).IsActive = false)).Sized(260, 80));

    public override void Setup(object?[] setupArgs)
    {
        base.Setup(setupArgs);
        Count("view");
    }

    public override void OnClose()
    {
        base.OnClose();
        // A chest that was never opened announces nothing.
        if (_open.IsActive) return;
        if (chest.IsMini) GameNotifications.RaiseOBMiniRewardDialogClosed(chest.Milestone);
        else GameNotifications.RaiseOBRewardDialogClosed(chest.Milestone);
    }

    protected override IReadOnlyList<GameReward> Grant()
    {
        if (_open.IsActive) return []; // it waits until he opens it
        Count(IsSecond ? "chest_unlocked" : "click_collect");
        OrderBoardProgressManager.Instance.OrNull()?.Grant(chest);
        return chest.Rewards;
    }

    private void Open()
    {
        // The chest and the button both lead here. After the first tap the button is inactive, so
        // a second one neither grants nor plays anything again.
        if (!_open.IsActive) return;
        // Has to come before Give, because Grant returns nothing while this button is active.
        _open.IsActive = false;
        Give();
        StartRoutine(Show());
    }

    private IEnumerator Show()
    {
        JXEngineNotifications.RaiseAudio("chest_open");
        // Four turns, to 7, -7, 7 and -7 degrees, each .9 / 8 = .1125 seconds long, so .45 in all.
        for (var i = 0; i < 4; i++) yield return _chest.TurnTo(i % 2 == 0 ? 7 : -7, Shaking / 8);
        yield return _chest.TurnTo(0, .05f);
        _picture.PictureName = OrderBoardChests.PictureOf(chest.Table, true);
        yield return Wait.Seconds(FirstLook);
        yield return _chest.ScaleTo(.01f, .3f).With(Ease.InBack);
        _chest.IsActive = false;
        foreach (var reward in chest.Rewards)
        {
            var card = RewardCards.Card(reward, 74).Build(_rewards);
            card.LocalScale = new(.01f);
            // Not waited for: the next card starts .18 seconds later, while this one is still
            // growing.
            card.ScaleTo(1, .35f).With(Ease.OutBack);
            yield return Wait.Seconds(.18f);
        }

        // Set only now, when every card has been built. The button to leave with appears after
        // that.
        Prizes = _rewards.Children;
        _take.IsActive = true;
    }

    /// <summary>
    /// The place of the chest's milestone in the list, counted from 0. IndexOf gives -1 for one
    /// that isn't listed, which becomes 0.
    /// </summary>
    private static int LevelOf(OrderChest chest) => Math.Max(0, OrderBoardProgressManager.AllMilestoneRewardSets.ToList().IndexOf(chest.Milestone));

    /// <summary>
    /// Both the level before and the current one are sent: at level 3 that is "2", "3" and the
    /// number 3.
    /// </summary>
    private void Count(string what) => StatManager.TrackCount(
        IsSecond ? "obv2_ui" : "orderboard_ui", "rezizirodod_lvl_up_popup", $"{Level - 1}", what, chest.Table.chest, "", $"{Level}", Level);
}
