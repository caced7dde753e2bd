using System.Collections;
using static Stage.Ui;

/// <summary>The gift of a stall, which opens before the player's eyes. What is in it is his already.</summary>
/// <param name="gifts">What was in it.</param>
/// <param name="isOver">It was the last stall.</param>
public sealed class GoldenTicketStageCompleteDialog(IReadOnlyList<ProtoLootDrop> gifts, bool isOver) : ModalDialog, IHidesHud, IHasLayout, ITakesLeave
{
    private const int MostLanterns = 10;

    private SceneObject _gift = null!;
    private SceneObject _content = null!;

    public static GoldenTicketStageCompleteDialog Example =>
        new([new() { currencyItem = GoldenTicketManager.TokenItem, amount = 5 }, new() { currencyItem = "gold", amount = 20 }], true);

    private string Parcel => isOver ? "fair-gift-3" : "fair-gift-1";

    public Element Layout() => Notice("violet", Say(isOver ? "GoldenTicket_AllWon_Title" : "GoldenTicket_StallWon_Title"),
        Icon(Parcel, 170).Named("Parcel").Do(parcel => _gift = parcel),
        Text(Say(isOver ? "GoldenTicket_AllWon_Body" : "GoldenTicket_StallWon_Body")).Sized(440, 56),
        FairPieces.Gifts(gifts).Do(content => _content = content),
        Button("green", Say("GoldenTicket_TakeThem"), 260, 76).OnEnter().Answers("Collect", true, "click_collect"));

    public override void Setup(object?[] setupArgs)
    {
        base.Setup(setupArgs);
        if (GoldenTicketManager.Instance.OrNull() is not { RushHelper.ActiveRush: { } rush } fair) return;
        if (!fair.UsingV2)
            this.CountAs("golden_ticket_stage_reward",
                $"stage{(isOver ? 2 : 0)}_{rush.Theme}",
                string.Join('/', gifts.Select(static gift => $"{(string.IsNullOrEmpty(gift.currencyItem) ? gift.powerup : gift.currencyItem)}{gift.amount}")),
                rush.GetFormattedTimeToEnd());
        else if (rush.LastLevelBeat is 3 or GoldenTicketManager.NumberOfLevelsInStage)
            this.CountAs("golden_ticket_prog_rewards", $"{rush.LastLevelBeat}", "", $"{GameProgressManager.Instance.OrNull()?.GetLastUnlockedLevelNum()}");
    }

    /// <summary>Lanterns are counted at the fair. What else there was comes along into the levels.</summary>
    public IEnumerator TakeLeave()
    {
        var lanterns = gifts.Zip(_content.Children).Where(static gift => gift.First.currencyItem == GoldenTicketManager.TokenItem).ToList();
        if (lanterns.Count == 0 || RoomHudController.GetCurrencyWidgetByName(GoldenTicketManager.TokenItem).OrNull() is not { } purse) yield break;
        HUDTween.RaiseReset(HUDTweenType.disperse); // this sheet has sent it away
        purse.CountUp(lanterns.Sum(static gift => gift.First.amount));
        foreach (var (gift, place) in lanterns)
            yield return JXDoober.SpawnDoobers(
                RewardFlight.Create(
                    Object, place, purse.dooberTarget, PostLevelWinRewardCellViewModel.Reward.HardCurrency, Math.Min(gift.amount, MostLanterns)),
                RewardFlight.Pickup("event-lanterns"));
    }

    protected override void OnFirstRun()
    {
        StartRoutine(Open());
    }

    private IEnumerator Open()
    {
        _content.LocalScale = default;
        yield return Wait.Seconds(.35f);
        foreach (var side in (float[])[-7, 7, -5, 0])
        {
            _gift.TurnTo(side, .07f);
            yield return Wait.Seconds(.07f);
        }

        _gift.GetBelow<PictureWidget>(true)!.PictureName = Parcel + "-open";
        JXEngineNotifications.RaiseAudio("MysteryBoxOpen");
        _content.ScaleTo(1, .35f).With(Ease.OutBack);
    }
}
