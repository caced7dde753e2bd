/*
 * Loads the global scene and, once its entities are there, builds a row of purses and a sheet with
 * one card for each reward. The Currency text ties the parts together: it names the card's place
 * on the sheet and finds the matching purse. A click makes a new DooberParams through WayOf and
 * starts the flight as a routine on the root, with Dress to fill in what flies.
 */
using System.Numerics;
using Stage;
using static Stage.Ui;

namespace Gallery;

/// <summary>Rewards as their cards show them; a click lets one fly to its purse.</summary>
[TemplateBook]
internal static class RewardFlights
{
    private static readonly (string Reward, string Currency, string Picture, int Amount)[] _rewards =
    [
        (GameReward.REWARD_INV_GOLD, "gold", "coin", 40), (GameReward.REWARD_INV_SUGAR, "sugar", "sugar", 12),
        (GameReward.REWARD_INV_MARZELBAR, "marzel_bar", "icn-marzelbar-001", 3), (GameReward.REWARD_UNLIMITED_LIVES, "lives", "heart", 30),
    ];

    public static void Register() => Scenes.Add("Rewards", () =>
    {
        Scenes.LoadBeside(JXBootstrap.GlobalScene);
        JXEntityChunkManager.OnPostLoadAddedEntitiesComplete += Build;
    });

    private static void Build()
    {
        var root = UiRoot.Create();
        root.Object.GetBelow<Camera>()!.Background = Color.Hex("7C86AA");
        var purses = Row(26, [.. _rewards.Select(static item => CurrencyWidget.Purse<CurrencyWidget>(item.Currency, item.Picture))]).Build(root.Object);
        purses.LocalPosition = new(250, 300, 0);
        var sheet = Frame("panel-medium", 40, 30, Row(50, [.. _rewards.Select(static item => Space(110, 140).Named("Place " + item.Currency))]))
            .Build(root.Object);
        // Lays the sheet out at once, so the places have their positions before cards are put into
        // them.
        sheet.Get<Box>()!.LayOutNow();
        foreach (var item in _rewards)
        {
            var reward = GameReward.Create(item.Reward, item.Amount, SourceType.Event)!;
            var card = reward.SpawnRewardObject(sheet.Find("Place " + item.Currency)!, true)!;
            // First throws if no purse carries this currency, so both rows must come from the same
            // table.
            var purse = purses.AllBelow<CurrencyWidget>().First(purse => purse.name2 == item.Currency);
            card.Add<HitArea>(static area => area.Size = new(110, 140, 0));
            // WayOf runs inside the handler, so each click gets a flight description of its own.
            card.Add<UiEvents>().Clicked += () => root.StartRoutine(JXDoober.SpawnDoobers(WayOf(reward, card, purse), null, null, Dress, root.Object, true));
        }
    }

    private static DooberParams WayOf(GameReward reward, SceneObject card, CurrencyWidget purse) => card.AddChild("Way").Add<DooberParams>(way =>
    {
        // The standard values go in first; the lines below then replace those that matter here.
        JXDoober.ApplyDooberParamsStandardProperties(reward, way);
        (way.StartTarget, way.EndTarget) = (card, purse.dooberTarget);
        // Barely moves until .15, then covers the rest of the way by .8. The scale grows to .9
        // over the same opening and shrinks to .5 on arrival.
        way.Position = new((0, 0), (.15f, .03f), (.8f, 1)) { Between = Ease.InOutSine };
        way.ScaleCurve = new((0, .4f), (.15f, .9f), (.8f, .5f));
        way.ControlPoints = [new(.35f, -.5f)];
        (way.SpawnPattern, way.SpawnParam1) = (DooberSpawnPattern.CircleArea, 24);
    });

    /// <summary>
    /// Extra must hold the GameReward, and the pickup must have a view model, or this throws.
    /// </summary>
    private static void Dress(SceneObject pickup, DooberParams way, int index) =>
        pickup.Get<ViewModelBase>()!.Initialize(null, [new BaseGameRewardViewModel.ViewModelParams((GameReward)way.Extra!)]);
}
