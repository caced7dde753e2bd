// Features that aren't built yet. They are switched off. Whoever builds one deletes it here.

namespace CoreRack;

/// <param name="keys">The keys of a script that ask for the feature.</param>
public abstract class AwaitedFeature(RackDef rackDef, params string[] keys) : RackFeature(rackDef)
{
    /// <summary>
    /// Fixed at false whatever the script holds, so callers that check this first never reach the
    /// members below that throw.
    /// </summary>
    public override bool IsEnabled => false;

    public override void Parse(RackScript script)
    {
        // A key counts if it is an entry itself or if GetFields finds at least one field for it,
        // and one hit is enough. A feature that passes no keys has an empty array, for which Any
        // is false, so its Parse lets every script through.
        if (keys.Any(key => script.Env.ContainsKey(key) || script.Env.GetFields(key).Count > 0)) Refuse();
    }

    /// <summary>A level that needs it must not begin without it.</summary>
    protected void Refuse() => throw new NotSupportedException($"The level needs {GetType().Name}, which isn't built yet.");
}

public class RackFeatureRorevUverCannon(RackDef rackDef) : AwaitedFeature(rackDef);

public class RackFeatureOrderBoardMachine(RackDef rackDef) : AwaitedFeature(rackDef);

public class RackFeatureDailyLevel(RackDef rackDef) : AwaitedFeature(rackDef)
{
    /// <summary>
    /// The numbers are written out, so moving a name within the list doesn't change its value.
    /// </summary>
    public enum DailyLevelType
    {
        Collect = 0,
        Badge = 1,
        Sugar = 2,
        DropItem = 3,
    }
}

public class RackFeatureBalloonDrops(RackDef rackDef) : AwaitedFeature(rackDef)
{
    /// <summary>
    /// False for every column, even one outside the rack.
    /// </summary>
    public bool ColumnContainsDropPiece(int column) => false;

    /// <summary>
    /// The drop actions take this record in their QueueAction methods. Being a record, two with the
    /// same values are equal.
    /// </summary>
    public sealed record DropInfo(RackTarget Target, int Amount, float StartX, float StartY, int DropColumn);

    /// <summary>
    /// False here keeps a caller that asks first away from ActivateBalloonDrops, which throws.
    /// </summary>
    public bool IsBalloonDropReady => false;

    public void ActivateBalloonDrops() => throw new NotImplementedException();
    /// <summary>
    /// Nothing is kept of the call, so it may come in any state, unlike ActivateBalloonDrops.
    /// </summary>
    public void AddBalloonDropAction(RackTarget target, RackPiece piece, int dropColumn, int collected) { }
}

public class RackFeatureBigMover(RackDef rackDef) : AwaitedFeature(rackDef, "bigMover")
{
    /// <summary>
    /// Callers must be ready for null, as no mover is ever given out.
    /// </summary>
    public RackPieceBigMover? GetCurrentPanelMover() => null;
}

public class RackFeatureBones(RackDef rackDef) : AwaitedFeature(rackDef, "bones1")
{
    public void UpdateVisibleTiles(int bottomRow, int topRow, int leftColumn, int rightColumn) { }

    public int GetBoneCount(int panel) => 0;

    public bool HasBoneAt(Vector2 coord) => false;

    /// <summary>
    /// Each call makes a new empty list, so a caller may add to it without touching the feature.
    /// </summary>
    public List<RackPiece> GetSeekerTargets() => [];

    public void SetupBones() { }

    /// <summary>
    /// Throws, while the set-up and update calls above return quietly, so the turn must check
    /// IsEnabled before it comes here.
    /// </summary>
    public bool EndOfTurn() => throw new NotImplementedException();
}

public class RackFeatureBoulders(RackDef rackDef) : AwaitedFeature(rackDef, "boulder")
{
    public void UpdateVisibleTiles(int bottomRow, int topRow, int leftColumn, int rightColumn) { }

    public void AddEffects() { }
}

public class RackFeatureConveyors(RackDef rackDef) : AwaitedFeature(rackDef, "conveyor")
{
    public bool OnConveyorPath(Vector2 coord) => false;
}

public class RackFeatureCurtains(RackDef rackDef) : AwaitedFeature(rackDef, "curtains")
{
    /// <summary>The first one is there for curtains that name no other.</summary>
    public List<RackDefCurtain> CurtainInfo { get; } = [];

    /// <summary>
    /// Even reading this throws, whereas CurtainInfo gives an empty list.
    /// </summary>
    public int FrostCount => throw new NotImplementedException();

    /// <summary>What may be behind a curtain: each piece with its weight and how often it may come, 0 for always.</summary>
    public sealed class RackDefCurtain
    {
        /// <summary>
        /// The arrays start empty, not null, so loops over a definition that nobody filled run zero
        /// times.
        /// </summary>
        public int[] Colors = [];
        public string[] Pieces = [];
        public int[] Weights = [];
        public int[] MaxValues = [];
        public int Chance;
    }
}

/// <summary>
/// Any one of the three keys is enough: a script with only "crate" is refused.
/// </summary>
public class RackFeatureDraggers(RackDef rackDef) : AwaitedFeature(rackDef, "crates", "crate", "scrates")
{
    /// <summary>
    /// Parse stops scripts that name a key. This stops a dragger asked for in any other way, which
    /// would otherwise be missing without a word.
    /// </summary>
    public void AddDragger(Vector2 coord, int count, bool isSuper) => Refuse();
}

public class RackFeatureDynamicGravity(RackDef rackDef) : AwaitedFeature(rackDef, "dynamicGravity")
{
    /// <summary>
    /// All three flow methods throw, as there is no neutral direction they return instead. Check
    /// IsEnabled before calling them.
    /// </summary>
    public void RebuildFlow(bool bClear) => throw new NotImplementedException();
    public RackCell.FlowDirection CalculateSwapDirection(RackPiece from, RackPiece to) => throw new NotImplementedException();
    public void ChangeFlowDirection(RackCell.FlowDirection direction, bool clear, bool reflow) => throw new NotImplementedException();
}

public class RackFeatureElectricPosts(RackDef rackDef) : AwaitedFeature(rackDef, "electricityA", "electricityB", "electricityC");

public class RackFeatureFireballs(RackDef rackDef) : AwaitedFeature(rackDef, "fireball");

public class RackFeatureFrogs(RackDef rackDef) : AwaitedFeature(rackDef, "frogs_max", "frogs")
{
    /// <summary>
    /// Throws NotSupportedException through Refuse, so a frog asked for outside the script keys
    /// isn't silently lost.
    /// </summary>
    public void AddFrog(Vector2 coord, int spawnerId) => Refuse();
    public bool isEnableCurrently => false;
}

public class RackFeatureGrowCrops(RackDef rackDef) : AwaitedFeature(rackDef, "growA");

/// <summary>
/// There are no keys, so Parse never refuses this feature; only AddHorseshoe does.
/// </summary>
public class RackFeatureHorseshoes(RackDef rackDef) : AwaitedFeature(rackDef)
{
    /// <summary>
    /// Null, not an empty list, so test it before counting or looping.
    /// </summary>
    public List<int>? HorseshoeColors => null;
    public bool HorseshoesOrdered => false;
    public void AddHorseshoe(Vector2 coord) => Refuse();
}

public class RackFeatureJitterbugs(RackDef rackDef) : AwaitedFeature(rackDef, "bugs_chance")
{
    public void UpdateVisibleTiles(int bottomRow, int topRow, int leftColumn, int rightColumn) { }

    public void AddJitterbug(Vector2 coord) => Refuse();
    /// <summary>
    /// Can stay empty along with KillBug: AddJitterbug throws, so there is no bug to place or
    /// remove.
    /// </summary>
    public void PopulateRack() { }
    public void KillBug(Vector2 coord) { }
}

public class RackFeatureMaker(RackDef rackDef) : AwaitedFeature(rackDef, "maker");

public class RackFeatureMovableDraggers(RackDef rackDef) : AwaitedFeature(rackDef, "cinderBoots")
{
    /// <summary>
    /// Can be read with the feature off, though both turn methods below throw.
    /// </summary>
    public int ExplosionSize => 5;

    public bool CanSpawnThisTurn() => throw new NotImplementedException();

    public void UpdateTurn() => throw new NotImplementedException();
}

public class RackFeaturePanelTransition(RackDef rackDef) : AwaitedFeature(rackDef);

public class RackFeaturePaths(RackDef rackDef) : AwaitedFeature(rackDef)
{
    /// <summary>
    /// Three levels can be null: the list, a pair in it, and either end of a pair.
    /// </summary>
    public List<Pair<RackPiecePath?, RackPiecePath?>?>? StartToEndMappingBins;
    public List<Vector2>? CurrentPath;
    public List<Vector2>? ShortestPath;
    public float LastPathCalulationTime;

    /// <summary>
    /// True although IsEnabled is false, so this alone doesn't tell a caller that paths are in use.
    /// </summary>
    public bool ShouldUpdatePaths => true;
}

public class RackFeatureRainbowSwirl(RackDef rackDef) : AwaitedFeature(rackDef, "rainbow_swirls");

public class RackFeatureRevealCells(RackDef rackDef) : AwaitedFeature(rackDef)
{
    /// <summary>
    /// Reading the count throws, while the two questions below answer false for any cell.
    /// </summary>
    public int FrostPiecesUnderReveal => throw new NotImplementedException();

    public bool WithinRevealCellBounds(Vector2 coord, int direction) => false;

    public bool IsPieceRemoved(Vector2 coord) => false;
}

public class RackFeatureRovers(RackDef rackDef) : AwaitedFeature(rackDef, "rover");

public class RackFeatureSpawners(RackDef rackDef) : AwaitedFeature(rackDef, "spawner")
{
    /// <summary>
    /// Empty list, false and null agree with one another: no place has a spawner, so none has a
    /// piece waiting.
    /// </summary>
    public List<Vector2> GetSpawnerLocations() => [];
    public bool DoesCoordHaveSpawner(Vector2 coord) => false;
    public RackPiece? GetCurrentPieceForSpawner(Vector2 coord) => null;
    public void StartFruitDrop(Vector2 position, Fruit fruit) { }
}

public class RackFeatureSpread(RackDef rackDef) : AwaitedFeature(rackDef, "spread")
{
    public bool ShouldSpread(Vector2 trigger, List<Vector2> coords) => false;
    public List<Vector2> GetVisibleSpreadTileCoordsList() => [];
    /// <summary>
    /// Throws at the call itself and not at the first MoveNext, because the method has no yield and
    /// so isn't an iterator.
    /// </summary>
    public System.Collections.IEnumerator AddTileToSpread(RackTile tile, RackCell cell) => throw new NotImplementedException();
}

public class RackFeatureTorches(RackDef rackDef) : AwaitedFeature(rackDef, "torches");

public class RackFeatureTwister(RackDef rackDef) : AwaitedFeature(rackDef, "twister")
{
    public bool TriggerTwister() => throw new NotImplementedException();
}

public class RackFeatureWhirlpool(RackDef rackDef) : AwaitedFeature(rackDef, "whirlpool")
{
    /// <summary>
    /// Leaves the rack as it is, so it can be called with the feature off; TriggerTwister above has
    /// no such quiet answer.
    /// </summary>
    public void Setup(Rack rack) { }
}

public class RackFeatureStompels(RackDef rackDef) : AwaitedFeature(rackDef, "stompel", "stompels");

public class RackFeatureWitchDrops(RackDef rackDef) : AwaitedFeature(rackDef, "witch")
{
    public bool ActivateWitchDrop() => throw new NotImplementedException();
}
