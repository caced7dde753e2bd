using static RoomEntityManager;
using static WaypointNodeData;

/// <summary>Builds the ways of a plan into a room: for each who lives there waypoints, and ways between them.</summary>
public sealed class WalkNet
{
    private const int Visitors = 2; // at once; each comes through a door of his own

    private const int ThingsBeforeVisitors = 2;

    private const float Broad = 2.3f; // one of them and a thing, or half of each

    private const float ToolSize = .9f, ToolReach = 1.05f;
    private const float InFront = .00005f; // of whom it belongs to, and of nobody else

    private static readonly Vector3 _toTheRight = new(0, 90, 0);

    private readonly SceneObject _root;
    private readonly WalkPlan _plan;
    private readonly Inhabitant _who;
    private readonly Dictionary<string, WaypointNode> _bends = [];
    private readonly List<WaypointNode> _spots = [];
    private readonly List<(WaypointNode Node, string Thing)> _next = [];
    private readonly CritterSpawnerData _cat = new() { _critterData = [new(Person.TemplateOf("quince"))], _numToSpawn = 1 };

    private WalkNet(SceneObject zone, WalkPlan plan, Inhabitant who)
    {
        (_plan, _who) = (plan, who);
        _root = zone.AddChild("Ways of " + who, Ground.Lay);
        foreach (var bend in plan.Bends) _bends.Add(bend.Name, BuildBend(bend));
        foreach (var way in plan.Ways.Split(", "))
            foreach (var (from, to) in way.Split(' ').Zip(way.Split(' ').Skip(1))) Link(_bends[from], _bends[to]);
        foreach (var spot in plan.Spots)
            if (spot.Who == who) BuildSpot(spot);
        AddStroll();
    }

    private RoomEntityType Kind => _who switch
    {
        Inhabitant.Marzel => RoomEntityType.Marzel,
        Inhabitant.Quince => RoomEntityType.Critter,
        _ => RoomEntityType.PipkinHollin,
    };

    /// <summary>The zone's own object is being built.</summary>
    public static void Build(SceneObject zone, string room)
    {
        if (WalkPlans.Of(room) is not { } plan) return;
        var nets = Enum.GetValues<Inhabitant>().Select(who => new WalkNet(zone, plan, who)).ToArray();
        foreach (var one in nets)
            foreach (var other in nets)
                if (one != other) one.LeaveRoomFor(other);
        foreach (var who in (Inhabitant[])[Inhabitant.Marzel, Inhabitant.Visitors]) nets[(int)who].KeepFree(nets[(int)Inhabitant.Marzel]);
    }

    /// <summary>Nobody goes where somebody else is busy already.</summary>
    private void LeaveRoomFor(WalkNet other)
    {
        var near = (_who, other._who) switch
        {
            (Inhabitant.Quince, _) or (_, Inhabitant.Quince) => .9f,
            (Inhabitant.Visitors, Inhabitant.Marzel) => 3.5f, // he stands by what is next: nobody covers it
            _ => 2,
        };
        foreach (var mine in _spots)
            mine.SamePlace.AddRange(other._spots.Where(theirs => Vector3.Distance(mine.Object.Position, theirs.Object.Position) < near));
    }

    /// <summary>Nobody stands before the thing that is next, nor before Marzel, who waits beside it; only he himself walks past.</summary>
    private void KeepFree(WalkNet marzel)
    {
        foreach (var (node, thing) in marzel._next)
        {
            float[] seen = [node.Object.Position.X, RoomPlan.OfSocket(thing)?.Spot.Place.X ?? node.Object.Position.X];
            foreach (var mine in _spots.Concat(_who == Inhabitant.Marzel ? [] : _bends.Values))
                if (mine != node && Array.Exists(seen, x => MathF.Abs(mine.Object.Position.X - x) < Broad) && !IsDoor(mine.Object.Name))
                    mine.SamePlace.Add(node);
        }
    }

    /// <summary>
    /// Visitors come and go at the doors. Between them they may be on their way already when the player comes home. While a room is almost empty they stay
    /// away: they would only stand before the drawings. The second one comes when the room is done.
    /// </summary>
    private WaypointNode BuildBend(WalkBend bend)
    {
        var node = BuildNode(bend.Name, RoomSpace.At(bend.X, bend.Y), false);
        if (_who != Inhabitant.Visitors) return node;
        var things = _plan.Spots.Where(static spot => spot.Does == Occupation.Imagine).Select(static spot => spot.Thing).ToList();
        node.socketObjectPathGateId = bend.Name == "east" ? things[^1] : things[ThingsBeforeVisitors - 1];
        var isDoor = IsDoor(bend.Name);
        node.WPNodeData = new()
        {
            entityType = Kind,
            spawnStrategy = WaypointNode.SpawnStrategy.Normal,
            spawnType = isDoor ? SpawnType.Normal : SpawnType.LoadInPath
        };
        if (!isDoor) return node;
        node.NumToSpawn = Visitors / 2;
        node.AnimatorOverride = node.Object.Add<WaypointAnimatorOverride>(static leaving => leaving._controllers.Add(Manners.Leaving()));
        return node;
    }

    private void BuildSpot(WalkSpot spot)
    {
        var node = BuildNode($"{spot.Does} {spot.Thing}".TrimEnd(), RoomSpace.At(spot.X, spot.Y, spot.Foot), spot.Left);
        node.AnimatorOverride = node.Object.Add<WaypointAnimatorOverride>(place =>
        {
            place._controllers.AddRange(Occupations.Of(spot.Does));
            if (spot.Does is Occupation.Sit or Occupation.Sleep) place._emojiTapActionOverride = PeopleTemplates.Resting;
        });
        if (spot.Tool != "")
            node.AnimatorOverride._spawnablePrefabsForProp.Add(
                new(Manners.Tool, [new(ToolOf(spot.Tool), new(spot.Left ? -ToolReach : ToolReach, ToolSize * .4f, -InFront))]));
        node.socketObjectPathGateId = spot.Thing;
        node.WPNodeData = new() { entityType = Kind, socketObjectState = spot.IsRepair ? ESocketGateState.Unlocked : ESocketGateState.Filled };
        if (_who == Inhabitant.Marzel && LetMarzelAppear(spot) is { } needed)
            (node.socketObjectIdList, node.NumToSpawn, node.TargetIfSpawnIncomplete, node.WPNodeData.spawnStrategy) = ([needed], 1, true, Strategy(spot));
        // What was next once is worth a visit, too.
        if (spot.Does == Occupation.Imagine) (node.WPNodeData.socketObjectState, node.invertSocketObjectPathGate) = (ESocketGateState.Locked, true);
        if (_who == Inhabitant.Quince) node.Object.Add<CritterSpawner>(home => (home._spawnData, home._spawnerWeight) = (_cat, spot.Foot != null ? 4 : 1));
        Link(_bends[spot.Bend], node);
        _spots.Add(node);
        if (spot is { Who: Inhabitant.Marzel, Does: Occupation.Imagine }) _next.Add((node, spot.Thing));
    }

    /// <summary>
    /// When the player comes home, Marzel stands by the thing whose turn it is; in a room that is done, where he likes it best. This says on which spot it
    /// depends, if he may appear there at all.
    /// </summary>
    private string? LetMarzelAppear(WalkSpot spot)
    {
        if (spot.Does == Occupation.Imagine) return spot.Thing;
        return spot == Array.Find(_plan.Spots, static one => one is { Who: Inhabitant.Marzel, Does: not Occupation.Imagine })
            ? Array.FindLast(_plan.Spots, static one => one.Does == Occupation.Imagine)?.Thing
            : null;
    }

    private static bool IsDoor(string bend) => bend is "west" or "east";

    private static WaypointNode.SpawnStrategy Strategy(WalkSpot spot) =>
        spot.Does == Occupation.Imagine ? WaypointNode.SpawnStrategy.SpawnOnOnlyPredecessor : WaypointNode.SpawnStrategy.Normal;

    /// <summary>Where one can always go when everything else is taken.</summary>
    private void AddStroll()
    {
        var bend = _bends[_plan.Bends[^1].Name];
        var end = BuildNode("Stroll", bend.Object.Position + new Vector3(.5f, 0, 0), false);
        end.dummyTarget = true;
        Link(bend, end);
    }

    private WaypointNode BuildNode(string name, Vector3 place, bool looksLeft)
    {
        WaypointNode node = null!;
        _root.AddChild(name, thing =>
        {
            thing.Position = place;
            (thing.LocalAngles, thing.LocalScale) = (looksLeft ? -_toTheRight : _toTheRight, new(.18f, -.18f, .6f));
            node = thing.Add<WaypointNode>();
        });
        node.Bounce = true;
        return node;
    }

    /// <summary>There and back again.</summary>
    private void Link(WaypointNode one, WaypointNode other)
    {
        AddWay(one, other);
        AddWay(other, one);
    }

    private void AddWay(WaypointNode from, WaypointNode to)
    {
        var isToTheLeft = to.Object.Position.X < from.Object.Position.X;
        var path = _root.AddChild($"{from.Object.Name} to {to.Object.Name}").Add<WaypointPath>(way =>
            way.DirectedWaypoints = [new(from, isToTheLeft != LooksLeft(from)), new(to, to.AnimatorOverride.OrNull() is null && isToTheLeft != LooksLeft(to))]);
        from.ConnectedPaths.Add(path);
        to.ConnectedPaths.Add(path);
    }

    private static Template ToolOf(string picture) => new(picture, tool => tool.Add<SpriteRenderer>(sprite =>
        (sprite.Picture, sprite.Size, sprite.SortingOrder) = (PictureAtlas.Find(picture), new(ToolSize), RoomSpace.ThingOrder)));

    private static bool LooksLeft(WaypointNode node) => node.Object.LocalAngles.Y > 180;
}
