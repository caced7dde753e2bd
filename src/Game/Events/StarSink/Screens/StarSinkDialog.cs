using System.Collections;
using static Stage.BoxCorner;
using static Stage.Ui;

/// <summary>
/// Painting day: so many stars are saved, and this is what the Pipkins would do for them. When they are called, the colours run across the room.
/// </summary>
public sealed class StarSinkDialog(StarSinkPlan plan) : ModalDialog, IHidesHud, IHasLayout
{
    private const float UprightWidth = 740, UprightHeight = 710;

    /// <summary>In an upright window the order board hangs above all else.</summary>
    private const float HeightWithOrders = 1020, BelowOrders = 150;

    private const float Seconds = 2.6f, Begun = .47f;

    private PaintedRoom? _room;
    private readonly List<SceneObject> _slips = [];
    private SceneObject _sheet = null!;
    private bool _isCalled;

    public static StarSinkDialog Example => new(StarSinkPlan.Nothing);

    private static int Stars => InventoryHelper.Currency?.GetCount(GameProtoDatabase.GetSoftCostCurrencyName()) ?? 0;

    public Element Layout()
    {
        var room = plan.Orders.Count > 0 ? null : RoomPlan.OfZone(plan.MostChangedZone?.id);
        var offer = plan.Orders.Count > 0
            ? Say("SS_Offer_Orders", "num", plan.Stars)
            : Say(plan.Spots.Select(static spot => spot.zoneNum).Distinct().Count() > 1 ? "SS_Offer_Room" : "SS_Offer_SameRoom", "num", plan.Stars);
        var what = plan.Orders.Count > 0
            ? Orders()
            : Text(
                string.Join(", ",
                    plan.Spots.Select(static spot => spot.ProtoSocketZone)
                        .OfType<ProtoSocketZone>()
                        .Distinct()
                        .Select(static zone => SocketManager.NameOfZone(zone.id))),
                TextStyle.Figure.Sized(18)).Sized(310);
        var sheet = Frame("panel-large", 34, 24,
            Column(12, Space(300, 16), Icon("star-jar-4", 210),
                    Text(Say("SS_Saved", "num", LocaleFormatter.formatNumber(Stars)), TextStyle.Figure).Sized(310), Text(offer).Sized(310), what,
                    Button("green", Say("SS_Call"), 290, 76, "star", LocaleFormatter.formatNumber(plan.Stars)).Named("Call").OnEnter().OnClick(Call),
                    Text(Say("SS_Keep"), TextStyle.Note)))
            .Over(.5f, 0, Ribbon("gold", Say("SS_Title"), 56), 0, 8).Over(1, 0, Close().Answers("Close", true), -4, 8).Do(built => _sheet = built);
        var (height, down) = plan.Orders.Count > 0 ? (HeightWithOrders, BelowOrders) : (UprightHeight, 0);
        var scene = Scene(UprightWidth, height);
        if (room != null) scene.Do(place => EventPlace.Put(place, PaintedRoom.Layout(room, plan.Spots, Begun).With<PaintedRoom>(painted => _room = painted)));
        else if (plan.Orders.Count > 0)
            scene.Do(static place => EventPlace.Show(place, "workshop", "workshop-light"))
                .Over(new(.32f, .38f), FromMiddle(0, -308), Icon("order-board", 330))
                .Over(new(.32f, .385f), FromMiddle(0, -304), Row(6, [.. plan.Orders.Take(3).Zip((string[])["order-cream", "order-blue", "order-rose"], Slip)]));
        var helpers = new Element("Helpers", static box => (box.FixedWidth, box.FixedHeight) = (1280, 720)).Add<Panel>(static before => before.Depth = 2)
            .Over(.547f, .61f, Icon("paint-ladder", 320))
            .Over(.34f, .84f, Icon("paint-cart", 190))
            .Over(.565f, .92f, Icon("paint-bucket-blue", 80))
            .Over(.2f, .91f, Icon("paint-bucket-green", 80))
            .Do(static place =>
            {
                Pipkin(place, 52, -64, 118, "work");
                Pipkin(place, -18, -344, 128, "cheer");
                Pipkin(place, 118, -334, 124, "idle");
            });
        return scene.Over(new(.5f, .5f), FromMiddle(-280, down), helpers)
            .Over(new(.8f, .5f), FromMiddle(128, down), sheet.Add<Panel>(static before => before.Depth = 3));
    }

    private Element Slip(ProtoOrderBoardOrder order, string paper) =>
        Icon(paper, 220)
            .Over(.5f, .42f, OrderBoardMachinePicture.Of(order, order.IsAboutMachine() ? 90 : 84))
            .Do(_slips.Add);

    /// <summary>So many orders, machines and new gadgets, and the level to which they bring the workshop.</summary>
    private Element Orders()
    {
        var (machines, board) = (plan.Orders.Count(OrderKinds.IsAboutMachine), OrderBoardProgressManager.Instance!);
        var level = OrderBoardProgressManager.FindRezizirododLevelForCxp(board.Cxp + plan.Stars * OrderBoardProgressManager.StarCXPRatio);
        var gadgets = !board.IsV2Active
            ? 0
            : OrderBoardPowerupManager.Instance.OrNull()?.FindNewGadgetsUnlockedForGears(
                OrderBoardPowerupManager.FindGearsToGrantForCxpChange(board.Cxp, board.Cxp + plan.Stars * OrderBoardProgressManager.StarCXPRatio))
                ?? 0;
        return Row(
            12,
            [
                Icon("order-cream", 42),
                Number(plan.Orders.Count - machines),
                .. machines == 0 ? (Element[])[] : [Icon("rocket-works-standing", 42), Number(machines)],
                .. gadgets == 0 ? (Element[])[] : [Icon("machine-gear", 42), Number(gadgets)], Icon("workshop-level", 42), Number(level)]);

        static Element Number(int number) => Text(LocaleFormatter.formatNumber(number), TextStyle.Figure);
    }

    private static void Pipkin(SceneObject place, float x, float foot, float height, string move) => place.AddChild("Pipkin", figure =>
    {
        figure.LocalPosition = new(x, foot, 0);
        figure.Add<FigureWidget>(widget =>
        {
            (widget.Figure, widget.Pivot, widget.Height, widget.Depth) = ("pipkin", Pivot.Bottom, height, 2);
            widget.Puppet?.Play(move);
        });
    });

    public override void Setup(object?[] setupArgs)
    {
        base.Setup(setupArgs);
        StarSinkManager.Instance.OrNull()?.Count("dialog", "view_motd", plan.Stars);
    }

    public override void OnClose()
    {
        base.OnClose();
        if (StarSinkManager.Instance.OrNull() is not { } day) return;
        if (_isCalled) day.OpenRewardDialog();
        else day.Count("ui_nav", "click_close", plan.Stars);
        day.UpdateLastShownDialogTimestamp();
    }

    private void Call()
    {
        if (_isCalled || StarSinkManager.Instance.OrNull()?.Carry(plan) != true) return;
        _isCalled = true;
        StarSinkManager.Instance!.Count("ui_nav", "click_upgrade", plan.Stars);
        StartRoutine(Paint());
    }

    private IEnumerator Paint()
    {
        _sheet.IsActive = false;
        JXEngineNotifications.RaiseAudio("PaintingDay");
        for (var i = 0; i < _slips.Count; i++) StartRoutine(TearOff(_slips[i], i * .6f));
        for (var passed = 0f; passed < Seconds; passed += StageClock.Delta)
        {
            if (_room.Exists()) _room.Share = passed / Seconds;
            yield return null;
        }

        if (_room.Exists()) _room.Share = 1;
        yield return Wait.Seconds(.8f);
        if (plan.Zone is { } zone && plan.Orders.Count == 0 && RoomManager.Instance.OrNull()?.GetCurrentRoom()?.ContainsZone(zone.id) != true)
            HouseWays.GoTo(zone.id);
        Dialogs.Close(this);
    }

    private static IEnumerator TearOff(SceneObject slip, float after)
    {
        yield return Wait.Seconds(after);
        slip.TurnTo(-24, .6f).With(Ease.InQuad);
        yield return slip.MoveTo(slip.LocalPosition + new Vector3(30, -620, 0), .6f).With(Ease.InQuad);
    }
}
