using System.Collections;
using System.Numerics;

/// <summary>What the player has been given flies from its sheet to the HUD, one thing after the other, and is counted when it arrives.</summary>
public static class RewardFlights
{
    private const int MostPickups = 10;
    private const float Gone = .4f;
    private const float LookTime = 1.2f;

    /// <summary>Whoever waits for the end goes on, also if something goes wrong on the way.</summary>
    /// <param name="sheet">Whoever closes it ends the flights.</param>
    /// <param name="rewards">They are his already, since now or for long.</param>
    /// <param name="from">Where each lies.</param>
    /// <param name="sign">What held them goes with the last one.</param>
    public static Routine Fly(Component sheet, IReadOnlyList<GameReward> rewards, IReadOnlyList<SceneObject> from, SceneObject? sign = null) =>
        sheet.StartRoutine(Send(sheet, rewards, from, sign));

    /// <summary>He has come to them elsewhere, and sees them on a sheet that stays open, all together.</summary>
    /// <param name="grant">From then on they are his. Says what they are.</param>
    public static IEnumerator Hand(SceneObject sheet, Func<IReadOnlyList<GameReward>> grant)
    {
        // He may have gone on to another one.
        yield return Wait.Until(() => Dialogs.IsOnTop(sheet));
        var gifts = grant();
        if (gifts.Count == 0) yield break;
        var cards = RewardCards.Row(gifts, 66, 26).Named("Gifts");
        var sign = Ui.Frame("panel-small", 26, 16, cards).Add<Panel>(static panel => panel.Depth = 10).Build(sheet);
        yield return Wait.Seconds(LookTime);
        yield return FlyFromOpenSheet(sheet, gifts, [.. sign.Find("Gifts")!.Children], sign);
        sign.Destroy();
    }

    /// <summary>The same from a sheet that stays open.</summary>
    public static IEnumerator FlyFromOpenSheet(SceneObject sheet, IReadOnlyList<GameReward> rewards, IReadOnlyList<SceneObject> from, SceneObject? sign = null)
    {
        if (!CanFly(rewards, from)) yield break;
        var carrier = sheet.AddChild("Flights").Add<Panel>(static panel => panel.Depth = 20);
        yield return Fly(carrier, rewards, from, sign);
        carrier.Object.Destroy();
    }

    /// <summary>Where nothing counts them, they only lie there.</summary>
    private static bool CanFly(IReadOnlyList<GameReward> rewards, IReadOnlyList<SceneObject> from) =>
        rewards.Count > 0 && from.Count > 0 && RoomHudController.GetHUDWidget(HUDElementType.COINS).Exists();

    private static IEnumerator Send(Component sheet, IReadOnlyList<GameReward> rewards, IReadOnlyList<SceneObject> from, SceneObject? sign)
    {
        if (!CanFly(rewards, from)) yield break;
        RoomHudController.ShowPurses(sheet.Object, rewards);
        var before = RoomHudController.GetInventoryAmountsBeforeRewardGranting();
        foreach (var reward in rewards) RoomHudController.TakeOff(before, reward);
        RoomHudController.BlockHudAmountUpdatesTillDoober(before);
        HUDTweenManager.Instance.OrNull()?.BringIntoSight(); // this sheet and those below it may have sent away what counts them
        RoomHudController.ShowHUDsForDoober();
        sheet.Object.Add<OnGone>(static gone => gone.Action = static () =>
        {
            RoomHudController.HideHUDsAfterDoober();
            RoomHudController.RestoreHudWidgetStates();
        });
        // What is on its way back into the window would be aimed at beyond its edge.
        if (HUDTweenManager.TimeToStand is > 0 and var time) yield return Wait.Seconds(time);
        foreach (var (reward, place) in rewards.Zip(from))
        {
            var flight = RewardFlight.Create(
                sheet.Object, place, null, PostLevelWinRewardCellViewModel.Reward.HardCurrency,
                reward.IsTimeReward ? 1 : Math.Min(reward.Quantity, MostPickups));
            RoomHudController.RollupHUDsAndSetDooberEndTarget(reward, flight);
            if (!flight.EndTarget.Exists()) continue; // there is nothing that counts it
            if (flight.EndTarget.Position.Y < place.Position.Y) flight.ControlPoints = [new(.35f, .35f)]; // or it would leave the window on its way
            (sign.Exists() && place == from[^1] ? sign : place).ScaleTo(Vector3.Zero, Gone).With(Ease.InBack);
            yield return JXDoober.SpawnDoobers(flight, Templates.Find(reward.DooberTemplateName ?? "") ?? RewardFlight.Pickup(RewardCards.PictureOf(reward)));
        }
    }
}
