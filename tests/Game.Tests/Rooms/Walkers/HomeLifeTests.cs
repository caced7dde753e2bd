using System.Numerics;
using Stage;
using Tests;
using Xunit;
using static RoomEntityManager;

/// <summary>The whole game, at home: who is there, and what he does.</summary>
public class HomeLifeTests : HomeTest
{
    private const int Minute = 3600;

    /// <summary>What one walks on.</summary>
    private static readonly string[] _flat = ["rug", "mat", "carpet"];

    [Theory]
    [InlineData("living-room")]
    [InlineData("kitchen")]
    [InlineData("workshop")]
    [InlineData("terrace")]
    public void EverybodyFindsSomethingToDoAndWalksRoundTheFurniture(string room)
    {
        var plan = RoomPlan.All.Single(plan => plan.Name == room);
        GoHome(32, plan.ZoneId);
        Assert.Equal("", string.Join("\n", World.All<WaypointPath>().SelectMany(way => Bumps(plan, way)).Take(8)));
        var (busy, before) = (new Dictionary<string, HashSet<WaypointAnimatorOverride>>(), new Dictionary<string, Vector3>());
        var walked = new Dictionary<string, float>();
        for (var tick = 0; tick < 4 * Minute; tick++)
        {
            Host.Run(1);
            foreach (var one in World.All<WaypointPathFollower>().Where(static one => one.Object.IsActiveInScene))
            {
                var (name, place) = (one.Get<WalkerFigure>()!.Figure.Figure, one.Object.Position);
                if (one.IsInteracting) (busy.TryGetValue(name, out var places) ? places : busy[name] = []).Add(one.GetInteractAnimatorOverride!);
                walked[name] = walked.GetValueOrDefault(name) + (before.TryGetValue(name, out var last) ? Vector3.Distance(last, place) : 0);
                before[name] = place;
            }
        }

        Assert.Contains("marzel", walked.Keys);
        Assert.Contains("quince", walked.Keys);
        Assert.InRange(walked.Count, 3, 6); // the Pipkins count as one
        Assert.All(walked, static one => Assert.True(one.Value > 3, one.Key + " hardly moves"));
        Assert.All(busy, static one => Assert.True(one.Value.Count > 1, $"{one.Key} only knows {one.Value.First().Object.Name}"));
    }

    [Fact]
    public void MarzelWaitsForTheNextThingIsGladAboutItAndShowsTheOneAfterIt()
    {
        GoHome(0, "socketZone_01");
        var marzel = WaypointFollowerManager.Instance!.GetFirstActiveFollower(RoomEntityType.Marzel)!;
        Assert.Equal("Imagine rug", marzel.GetInteractAnimatorOverride!.Object.Name);
        Assert.True(Spot("curtains").IsLocked);
        WaypointAnimatorOverride.dialogCount++;
        Host.Run(10);
        Assert.Equal("Curious", marzel.Animator!.StateName);
        Buy(SocketManager.Instance!.GetSocketData("rug")!);
        WaypointAnimatorOverride.dialogCount--;
        Host.Run(10);
        Assert.Equal("Glad", marzel.Animator.StateName);
        Assert.False(Spot("curtains").IsForcedLockedByFlag());
        Until(() => marzel.GetInteractAnimatorOverride.OrNull()?.Object.Name == "Imagine curtains");

        static SocketObject Spot(string id) => SocketManager.Instance!.GetSocketObjectById(id)!;
    }

    /// <summary>Nor before Marzel, who stands beside it.</summary>
    [Theory]
    [InlineData(6, "socketZone_01")]
    [InlineData(12, "socketZone_02")]
    public void NoVisitorStandsBeforeWhatIsNext(int things, string zone)
    {
        GoHome(things, zone);
        var next = RoomPlan.OfSocket(SocketManager.Instance!.GetNextUnlockableSockets()[0].id)!.Value.Spot.Place.X;
        for (var second = 0; second < 60; second++)
        {
            Host.Run(60);
            var visitors = (WaypointFollowerManager.Instance!.GetActiveFollowers(RoomEntityType.PipkinHollin) ?? []).Where(static one => one.IsInteracting);
            Assert.DoesNotContain(visitors, one => MathF.Abs(one.Object.Position.X - next) < 2);
        }
    }

    /// <summary>
    /// Whoever is busy is seen whole, beside all others and the buttons, while the house is furnished from the first thing to the last. The cat lies
    /// at people's feet.
    /// </summary>
    [Fact]
    public void NobodyStandsBehindAnything()
    {
        GoHome(0, "socketZone_01");
        var hidden = new SortedSet<string>();
        foreach (var room in RoomPlan.All)
        {
            RoomManager.Instance!.StartRoutine(RoomManager.Instance.GoToZoneCr(room.ZoneId));
            Until(() => RoomEntityManager.Intialized && World.Get<SocketZone>()?.SocketZoneId == room.ZoneId);
            while (SocketManager.Instance!.GetNextUnlockableSockets() is [var next, ..] && RoomPlan.OfSocket(next.id)?.Room == room)
            {
                for (var second = 0; second < 15; second++)
                {
                    Host.Run(60);
                    var busy = World.All<WalkerFigure>()
                        .Where(static one => one.StandsHere && one.Figure.Figure != "quince" && one.Get<WaypointPathFollower>() is { IsInteracting: true })
                        .ToArray();
                    foreach (var one in busy)
                        if (!SeenWhole.Is(one.Object.Position)
                            || Array.Exists(busy, other => other != one && one.Seen!.Value.Grow(-8).Overlaps(other.Seen!.Value.Grow(-8))))
                            hidden.Add($"{next.id}: {one.Figure.Figure}, {one.Get<WaypointPathFollower>()!.GetInteractAnimatorOverride!.Object.Name}");
                }

                Buy(next);
            }

            ZoneEnd.SetSeen(room.ZoneId);
        }

        Assert.Empty(SocketManager.Instance!.GetNextUnlockableSockets());
        Assert.Empty(hidden);
    }

    /// <summary>
    /// He asks for the thing, and stands still beside the card that he asks with, wherever he was. What one wants to press doesn't move either.
    /// </summary>
    [Theory]
    [InlineData("living-room")]
    [InlineData("kitchen")]
    [InlineData("workshop")]
    [InlineData("terrace")]
    public void CardAndMarzelStandStillBesideEachOther(string room)
    {
        var plan = RoomPlan.All.Single(plan => plan.Name == room);
        GoHome(RoomPlan.All.TakeWhile(one => one != plan).Sum(static one => one.Spots.Length), plan.ZoneId);
        var wrong = new List<string>();
        while (SocketManager.Instance!.GetNextUnlockableSockets() is [var next, ..] && RoomPlan.OfSocket(next.id)?.Room == plan)
        {
            Until(() => SocketManager.Instance.GetSocketObjectById(next.id)!.DoTouch());
            Host.Run(80);
            var (card, marzel) = (Card(), Marzel());
            if (card.Intersect(marzel.Grow(-10)) is { Width: > 0, Height: > 0 }
                || !InSight.Window(-2).Contains(marzel.Min)
                || !InSight.Window(-2).Contains(marzel.Max))
                wrong.Add($"{next.id}: {marzel} beside {card}");
            Host.Run(900);
            if (Card() != card || Vector2.Distance(Marzel().Center, marzel.Center) > 1) wrong.Add(next.id + " moves");
            JXUIManager.Instance!.ForceCloseAllDialogs();
            Host.Run(60);
            Buy(next);
        }

        Assert.True(wrong.Count == 0, string.Join('\n', wrong));

        static Rect Card() => InSight.Of(World.Get<SocketUnlockDialog>()!.Object.Find("Sheet")!)!.Value;
        static Rect Marzel() => RoomSpeechBubbleManager.Instance!.Marzel!.Seen!.Value;
    }

    /// <summary>Neither the window's edge nor the buttons hide him when one comes home, however narrow the window is.</summary>
    [Theory]
    [InlineData(1280, 720)]
    [InlineData(800, 720)]
    [InlineData(720, 1280)]
    public void MarzelIsSeenWholeBesideWhatIsNext(int width, int height)
    {
        Screen.Resize(width, height);
        GoHome(16, "socketZone_03");
        var marzel = WaypointFollowerManager.Instance!.GetFirstActiveFollower(RoomEntityType.Marzel)!;
        Host.Run(180);
        Assert.Equal("Imagine lantern", marzel.GetInteractAnimatorOverride!.Object.Name);
        Assert.True(SeenWhole.Is(marzel.Object.Position));
    }

    /// <summary>Whoever speaks is seen whole, in the room and before it. When he has spoken, all are back.</summary>
    [Fact]
    public void NobodyStandsBeforeOrBehindASpeaker()
    {
        GoHome(12, "socketZone_01");
        var speech = RoomSpeechBubbleManager.Instance!;
        var marzel = speech.Marzel!.Object.Position;
        (
            string Figure,
            Vector2 Place)[] close =
                [("strawick", new(marzel.X, marzel.Y - .4f)), ("lumara", new(marzel.X + .3f, marzel.Y + .3f)), ("ferrick", new(marzel.X - 1.2f, marzel.Y))];
        var others = close.Select(static one => Put(one.Figure, one.Place)).ToArray();
        var (far, cat) = (Put("pipkin", new(marzel.X + 4.5f, marzel.Y)), Put("quince", new(marzel.X, marzel.Y - 1.3f)));
        speech.ShowMarzelFTUESpeechBubble("Look", 0, "ferrick");
        Host.Run(30);
        Assert.Equal([false, false, true, true, true], others.Append(far).Append(cat).Select(static one => one.IsHere));
        speech.HideMarzelFTUESpeechBubble();
        Host.Run(30);
        Assert.All(others, static one => Assert.True(one.IsHere));

        FTUENotifDialog.ShowDialog("Dialogs", "OK", false);
        var (behind, aside) = (Put("lumara", new(-4.3f, -3.2f)), Put("lumara", new(2.7f, -3.2f))); // he stands at the left edge
        Host.Run(30);
        Assert.Equal((false, true), (behind.IsHere, aside.IsHere));
    }

    /// <summary>Nobody says "that's Maneth" with his back to him. When he has said it, he goes on with what he was doing.</summary>
    [Theory]
    [InlineData(-3)]
    [InlineData(3)]
    public void MarzelLooksAtWhomHeSpeaksOf(float aside)
    {
        GoHome(12, "socketZone_01");
        var speech = RoomSpeechBubbleManager.Instance!;
        var marzel = speech.Marzel!;
        Until(() => marzel.StandsHere);
        var before = marzel.Figure.Puppet!.FacesLeft;
        // He may have come by himself.
        foreach (var visitor in World.All<WalkerFigure>().FindAll(static one => one.Figure.Figure == "maneth")) visitor.Object.Destroy();
        Host.Run(1);
        Put("maneth", new(marzel.Object.Position.X + aside, marzel.Object.Position.Y));
        speech.ShowMarzelFTUESpeechBubble("That's Maneth", 0, "maneth");
        Host.Run(60);
        Assert.Equal(aside < 0, marzel.Figure.Puppet.FacesLeft);
        speech.HideMarzelFTUESpeechBubble();
        Host.Run(60);
        Assert.Equal(before, marzel.Figure.Puppet.FacesLeft);
    }

    /// <summary>Whoever turns his window while Marzel speaks can still read all of it, and sees what is next beside his words.</summary>
    [Fact]
    public void WordsWaitForWhoTurnsHisWindow()
    {
        GoHome(3, "socketZone_01");
        InventoryHelper.AddItem("currency", GameProtoDatabase.GetSoftCostCurrencyName(), 5);
        Host.Run(120);
        var speech = RoomSpeechBubbleManager.Instance!;
        speech.ShowMarzelFTUESpeechBubble("There you are! The sunflower has something for you.", 6);
        Host.Run(300);
        Screen.Resize(720, 1280);
        Host.Run(300);
        Assert.True(speech.IsSpeaking);
        var price = World.All<SocketObjectContent>().Select(static sign => sign.Object.Find("Frame")).First(static sign => sign?.Get<InSight>() is not null)!;
        var room = RoomCameraManager.Instance!.MyCamera!;
        Assert.True(InSight.Of(price)!.Value.Contains(InSight.On(room, price.Position)));
        Assert.False(InSight.Of(World.Get<RoomSpeechBubble>()!.Above.Paper.Object)!.Value.Overlaps(InSight.Of(price)!.Value));
        Host.Run(90);
        Assert.False(speech.IsSpeaking);
    }

    /// <summary>He looks at the player, and at what he has made, until the end of the room has been celebrated.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void MarzelStaysWhileHisRoomIsCelebrated(bool isOnHisWay)
    {
        GoHome(7, "socketZone_01");
        InventoryHelper.SetFlag("seen_zone_end_socketZone_01", 0);
        var marzel = WaypointFollowerManager.Instance!.GetFirstActiveFollower(RoomEntityType.Marzel)!;
        if (isOnHisWay) Until(() => marzel.IsPathing && !marzel.IsInteracting);
        Buy(SocketManager.Instance!.GetNextUnlockableSockets()[0]);
        Until(static () => ZoneCompleteDialog.IsShown);
        Host.Run(2);
        var place = marzel.Object.Position;
        for (var tick = 0; tick < 1200; tick++)
        {
            Host.Run(1);
            Assert.False(marzel.Get<WalkerFigure>()!.Figure.Puppet!.TurnsAway);
        }

        Assert.Equal(place, marzel.Object.Position);
        Assert.True(ZoneCompleteDialog.IsShown);
    }

    /// <summary>One sentence at a time, and not while he is gone.</summary>
    [Fact]
    public void WhoIsTappedSaysSomething()
    {
        GoHome(12, "socketZone_01");
        var marzel = WaypointFollowerManager.Instance!.GetFirstActiveFollower(RoomEntityType.Marzel)!;
        var belly = marzel.EmojiTapReact!.BubbleAttach!.Parent!.AddChild("belly", static belly => belly.LocalPosition = new(0, .6f, 0));
        Until(() =>
        {
            Click(belly); // somebody may walk past in front of him
            return World.All<EmojiTapBubble>().Count > 0;
        });
        Assert.Equal("Marzel", World.Get<EmojiTapBubble>()!.Name); // whoever is met says who he is, once
        Until(static () => World.All<EmojiTapBubble>().Count == 0);
        Until(() =>
        {
            Click(belly);
            return World.All<EmojiTapBubble>().Count > 0;
        });
        Click(belly);
        Assert.Equal("", Assert.Single(World.All<EmojiTapBubble>()).Name);
        marzel.DespawnEntity();
        Host.Run(2);
        Assert.Empty(World.All<EmojiTapBubble>());
    }

    /// <summary>The cat doesn't lie on anything while she walks, nor stare at the wall in her sleep.</summary>
    [Fact]
    public void WhatSomebodySaysGoesWithWhatHeDoes()
    {
        GoHome(8, "socketZone_01");
        Dictionary<string, List<string>> said = new() { ["Walk"] = [], ["Sleep"] = [], ["Look"] = [] };
        for (var time = 0; time < 6 * Minute && (said["Walk"].Count < 8 || said["Sleep"].Count < 12); time += 10)
        {
            Host.Run(10);
            if (World.All<WalkerFigure>().Find(static one => one.IsHere && one.Figure.Figure == "quince")?.Get<WaypointPathFollower>() is not { } cat) continue;
            var lines = said[cat.IsInteracting ? cat.GetInteractAnimatorOverride!.Object.Name.Split(' ')[0] : "Walk"];
            if (lines.Count > 11 || !cat.EmojiTapReact!.OnTouch(new JXTapEvent(null), cat.Object)) continue; // she wants to get on with it
            var bubble = World.Get<EmojiTapBubble>()!;
            if (!bubble.IsIntroduction) lines.Add(bubble.Action[^1..]);
            bubble.Object.Destroy();
        }

        Assert.Contains(said["Sleep"], static line => "3479".Contains(line));
        Assert.DoesNotContain(said["Sleep"], static line => "28".Contains(line));
        Assert.NotEmpty(said["Walk"]);
        Assert.DoesNotContain(said["Walk"], static line => "234789".Contains(line));
    }

    /// <summary>Who has come once doesn't arrive anew after the next start.</summary>
    [Fact]
    public void WhoHasArrivedIsRemembered()
    {
        GoHome(0, "socketZone_01");
        var (nodes, arrived) = (WaypointNodeManager.Instance!, World.All<WaypointNode>().Find(static node => node.NumSpawned > 0)!);
        var saved = (JsonMap)Json.Deserialize(Json.Serialize(nodes.GetBlobDataToSave())!)!;
        nodes.ClearNodeData();
        Assert.Null(nodes.GetNodeData(arrived));
        nodes.RestoreFromBlobData(saved);
        Assert.Equal(arrived.NumSpawned, nodes.GetNodeData(arrived)!.numSpawned);
    }

    /// <summary>Where feet on that way would be in the foot of a thing, in the middle of the way or at its sides.</summary>
    private static IEnumerable<string> Bumps(RoomPlan plan, WaypointPath way)
    {
        for (var t = 0f; t <= 1; t += .02f)
            foreach (var aside in new[] { -.18f, 0, .18f })
            {
                var (place, along) = (way.Curves![0]!.LerpPosition(t), way.Curves[0]!.LerpTangent(t));
                if (MathF.Abs(RoomSpace.FootAt(place.Z) - place.Y) > .05f) continue; // up to a seat, or down from it
                var side = Vector2.Normalize(new(along.Y, -along.X)) * aside;
                if (Bumps(plan, (place.X + side.X) * SpriteRenderer.CellUnits + 640, 360 - (place.Y + side.Y) * SpriteRenderer.CellUnits) is { } thing)
                    yield return $"{way.Object.Path} into the {thing}";
            }
    }

    private static string? Bumps(RoomPlan plan, float x, float y)
    {
        foreach (var spot in plan.Spots)
        {
            if (spot is not { Foot: null, Y: > 520 } || _flat.Contains(spot.Name)) continue;
            // It is painted twice as large.
            var width = PictureAtlas.Find(SocketManager.Instance!.GetSocketData(spot.Name)!.SocketItemsList![0].itemTemplateName!).Width / 2;
            var half = width * (spot.Name == "lamp" ? .16f : .35f); // its light is part of its picture
            if (MathF.Abs(x - spot.X) < half && y > spot.Y - 24 && y < spot.Y - 2) return $"{spot.Name} at {x:0} {y:0}";
        }

        return null;
    }

    private static WalkerFigure Put(string figure, Vector2 place)
    {
        var one = Person.TemplateOf(figure).Copy();
        one.Position = RoomSpace.OnFloor(place.X, place.Y);
        return one.Get<WalkerFigure>()!;
    }
}
