// Features that aren't built yet. They are switched off. Whoever builds one deletes it here.

namespace CoreRack;

/// <param name="keys">The keys of a script that ask for the feature.</param>
public abstract class AwaitedFeature(RackDef rackDef, params string[] keys) : RackFeature(rackDef)
{
    public override bool IsEnabled => false;

    public override void Parse(RackScript script)
    {
        if (keys.Any(key => script.Env.ContainsKey(key) || script.Env.GetFields(key).Count > 0)) Refuse();
    }

    /// <summary>A level that needs it must not begin without it.</summary>
    protected void Refuse() => throw new NotSupportedException($"The level needs {GetType().Name}, which isn't built yet.");
}

public class RackFeatureMud(RackDef rackDef) : AwaitedFeature(rackDef, "mud")
{
    public void PreStart(Rack rack) { }

    public int GetMudLevel(int x, int y) => -1;

    public void SetMudLevel(int x, int y, int level) { }

    public void ClearMudLevels() { }

    public void PopCellMud(int x, int y) { }

    public void PopulateMudCell(int x, int y) { }

    public void UpdateMudTile(Vector2 coord, int level) => throw new NotImplementedException();
}

public class RackFeatureRorevUverCannon(RackDef rackDef) : AwaitedFeature(rackDef);

public class RackFeatureOrderBoardMachine(RackDef rackDef) : AwaitedFeature(rackDef);

public class RackFeatureDailyLevel(RackDef rackDef) : AwaitedFeature(rackDef)
{
    public enum DailyLevelType
    {
        Collect = 0,
        Badge = 1,
        Sugar = 2,
        DropItem = 3,
    }
}

public class RackFeatureMudMarzel(RackDef rackDef) : RackFeatureMud(rackDef);

public class RackFeatureBalloonDrops(RackDef rackDef) : AwaitedFeature(rackDef)
{
    public bool ColumnContainsDropPiece(int column) => false;

    public sealed record DropInfo(RackTarget Target, int Amount, float StartX, float StartY, int DropColumn);

    public bool IsBalloonDropReady => false;

    public void ActivateBalloonDrops() => throw new NotImplementedException();
}

public class RackFeatureBarrels(RackDef rackDef) : AwaitedFeature(rackDef)
{
    public void AddBarrel(Vector2 coord) => Refuse();
}

public class RackFeatureBigMover(RackDef rackDef) : AwaitedFeature(rackDef, "bigMover");

public class RackFeatureBlockers(RackDef rackDef) : AwaitedFeature(rackDef, "blockers");

public class RackFeatureBombs(RackDef rackDef) : AwaitedFeature(rackDef)
{
    public void AddBomb(Vector2 coord) => Refuse();
    public void AddSMBomb(Vector2 coord) => Refuse();
    public List<Vector2> GetSMBombs() => throw new NotImplementedException();
}

public class RackFeatureBones(RackDef rackDef) : AwaitedFeature(rackDef, "bones1")
{
    public int GetBoneCount(int panel) => 0;

    public bool HasBoneAt(Vector2 coord) => false;

    public void SetupBones() { }

    public bool EndOfTurn() => throw new NotImplementedException();
}

public class RackFeatureBoulders(RackDef rackDef) : AwaitedFeature(rackDef, "boulder")
{
    public void AddEffects() { }
}

public class RackFeatureCellDivider(RackDef rackDef) : AwaitedFeature(rackDef, "rope_h", "rope_v")
{
    public enum EDirection
    {
        Horizontal = 0,
        Vertical = 1,
    }

    public void AddIndicators() { }

    public bool BlockedByDivider(Vector2 from, Vector2 to, bool checkDiagonals = false) => false;

    public int GetDividerLevel(Vector2 coord, EDirection direction) => 0;
}

public class RackFeatureColorCell(RackDef rackDef) : AwaitedFeature(rackDef, "food_coloring")
{
    public void Setup(Rack rack) { }
}

public class RackFeatureConveyors(RackDef rackDef) : AwaitedFeature(rackDef, "conveyor")
{
    public bool OnConveyorPath(Vector2 coord) => false;
}

public class RackFeatureCurtains(RackDef rackDef) : AwaitedFeature(rackDef, "curtains")
{
    public int FrostCount => throw new NotImplementedException();
}

public class RackFeatureDraggers(RackDef rackDef) : AwaitedFeature(rackDef, "crates", "crate", "scrates")
{
    public void AddDragger(Vector2 coord, int count, bool isSuper) => Refuse();
}

public class RackFeatureDynamicGravity(RackDef rackDef) : AwaitedFeature(rackDef, "dynamicGravity")
{
    public void RebuildFlow(bool bClear) => throw new NotImplementedException();
}

public class RackFeatureElectricPosts(RackDef rackDef) : AwaitedFeature(rackDef, "electricityA", "electricityB", "electricityC");

public class RackFeatureFireballs(RackDef rackDef) : AwaitedFeature(rackDef, "fireball");

public class RackFeatureFlags(RackDef rackDef) : AwaitedFeature(rackDef, "flags")
{
    public bool CheckGoalAndClearFlags() => throw new NotImplementedException();
}

public class RackFeatureFrogs(RackDef rackDef) : AwaitedFeature(rackDef, "frogs_max", "frogs")
{
    public void AddFrog(Vector2 coord, int spawnerId) => Refuse();
    public bool isEnableCurrently => false;
}

public class RackFeatureFrost(RackDef rackDef) : AwaitedFeature(rackDef, "frost");

public class RackFeatureGrowCrops(RackDef rackDef) : AwaitedFeature(rackDef, "growA");

public class RackFeatureHorseshoes(RackDef rackDef) : AwaitedFeature(rackDef)
{
    public void AddHorseshoe(Vector2 coord) => Refuse();
}

public class RackFeatureJitterbugs(RackDef rackDef) : AwaitedFeature(rackDef, "bugs_chance")
{
    public void AddJitterbug(Vector2 coord) => Refuse();
    public void PopulateRack() { }
    public void KillBug(Vector2 coord) { }
}

public class RackFeatureLevelLoadBoosts(RackDef rackDef) : AwaitedFeature(rackDef);

public class RackFeatureMail(RackDef rackDef) : AwaitedFeature(rackDef, "mail")
{
    public RackPieceDoor? MasterDoor => throw new NotImplementedException();

    public bool CanClearDoors() => throw new NotImplementedException();
}

public class RackFeatureMaker(RackDef rackDef) : AwaitedFeature(rackDef, "maker");

public class RackFeatureMining(RackDef rackDef) : AwaitedFeature(rackDef, "mining");

public class RackFeatureMovableDraggers(RackDef rackDef) : AwaitedFeature(rackDef, "cinderBoots")
{
    public bool CanSpawnThisTurn() => throw new NotImplementedException();

    public void UpdateTurn() => throw new NotImplementedException();
}

public class RackFeatureMultipliers(RackDef rackDef) : AwaitedFeature(rackDef)
{
    public void AddMultiplier(Vector2 coord, int value) => Refuse();
}

public class RackFeaturePaintedFruit(RackDef rackDef) : AwaitedFeature(rackDef)
{
    public void AddPaintedFruit(Vector2 coord) => Refuse();

    public object? OnSpawnMomentContext => null;
}

public class RackFeaturePanelTransition(RackDef rackDef) : AwaitedFeature(rackDef);

public class RackFeaturePaths(RackDef rackDef) : AwaitedFeature(rackDef)
{
    public List<Pair<RackPiecePath?, RackPiecePath?>?>? StartToEndMappingBins;
    public List<Vector2>? CurrentPath;
    public List<Vector2>? ShortestPath;
    public float LastPathCalulationTime;

    public bool ShouldUpdatePaths => true;
}

public class RackFeaturePortals(RackDef rackDef) : AwaitedFeature(rackDef)
{
    public void AddIndicators() { }
}

public class RackFeaturePots(RackDef rackDef) : AwaitedFeature(rackDef, "pot")
{
    public sealed record Pot(Vector2 position);

    public Pot? GetPendingPot() => throw new NotImplementedException();
}

public class RackFeaturePrizedFruit(RackDef rackDef) : AwaitedFeature(rackDef)
{
    public void AddPrizedFruit(Vector2 coord) => Refuse();
}

public class RackFeatureRainbowSwirl(RackDef rackDef) : AwaitedFeature(rackDef, "rainbow_swirls");

public class RackFeatureRevealCells(RackDef rackDef) : AwaitedFeature(rackDef)
{
    public int FrostPiecesUnderReveal => throw new NotImplementedException();

    public bool IsPieceRemoved(Vector2 coord) => false;
}

public class RackFeatureRockBuster(RackDef rackDef) : AwaitedFeature(rackDef)
{
    public void AddRockBusterCandy(Vector2 coord) => Refuse();
}

public class RackFeatureRocks(RackDef rackDef) : AwaitedFeature(rackDef, "rocks");

public class RackFeatureRocksAdjacent(RackDef rackDef) : AwaitedFeature(rackDef, "rocksA");

public class RackFeatureRope(RackDef rackDef) : RackFeatureCellDivider(rackDef)
{
    public void ResetDividers() => throw new NotImplementedException();
}

public class RackFeatureRovers(RackDef rackDef) : AwaitedFeature(rackDef, "rover");

public class RackFeatureSeekers(RackDef rackDef) : AwaitedFeature(rackDef, "seeker", "multi_seeker")
{
    public void AddSeeker(Vector2 coord, int level) => Refuse();
    public bool SeekersOff => false;
    public void RefreshSort() { }
}

public class RackFeatureSlingShot(RackDef rackDef) : AwaitedFeature(rackDef)
{
    public void AddSlingShot(Vector2 coord) => Refuse();
}

public class RackFeatureSludge(RackDef rackDef) : AwaitedFeature(rackDef, "sludge");

public class RackFeatureSpawners(RackDef rackDef) : AwaitedFeature(rackDef, "spawner")
{
    public List<Vector2> GetSpawnerLocations() => [];
    public bool DoesCoordHaveSpawner(Vector2 coord) => false;
    public RackPiece? GetCurrentPieceForSpawner(Vector2 coord) => null;
    public void StartFruitDrop(Vector2 position, Fruit fruit) => throw new NotImplementedException();
}

public class RackFeatureSplitters(RackDef rackDef) : AwaitedFeature(rackDef)
{
    public void AddSplitter(Vector2 coord, SplitterModifier.DirectionEnum direction) => Refuse();
}

public class RackFeatureSpread(RackDef rackDef) : AwaitedFeature(rackDef, "spread")
{
    public bool ShouldSpread(Vector2 trigger, List<Vector2> coords) => false;
}

public class RackFeatureSugar(RackDef rackDef) : AwaitedFeature(rackDef, "sugarLevel")
{
    public void AddTarget(RackTargetManager.RackDefTarget target, Env env) => Refuse();
    public bool Painted(Vector2 coord) => false;
}

public class RackFeatureSupers(RackDef rackDef) : AwaitedFeature(rackDef, "super", "xsuper")
{
    public void StartCountingSupers() { }
    public void StopCountingSupers() { }

    public RackPiece? MakePiece(Vector2 coord, int color) =>
        GameSession.Rack.Exists() ? GameSession.Rack.MakeRackPiece(coord, null, "", 0, false, RackPiece.SpecialType.NA, color, GameSession.Rack.SugarChance()) : null;
}

public class RackFeatureTaffyShower(RackDef rackDef) : AwaitedFeature(rackDef);

public class RackFeatureTickets(RackDef rackDef) : AwaitedFeature(rackDef, "tickets");

public class RackFeatureTiles(RackDef rackDef) : AwaitedFeature(rackDef, "tilesFor", "tilesAgainst");

public class RackFeatureTorches(RackDef rackDef) : AwaitedFeature(rackDef, "torches");

public class RackFeatureTwister(RackDef rackDef) : AwaitedFeature(rackDef, "twister")
{
    public bool TriggerTwister() => throw new NotImplementedException();
}

public class RackFeatureWhirlpool(RackDef rackDef) : AwaitedFeature(rackDef, "whirlpool")
{
    public void Setup(Rack rack) { }
}

public class RackFeatureStompels(RackDef rackDef) : AwaitedFeature(rackDef, "stompel", "stompels");

public class RackFeatureWitchDrops(RackDef rackDef) : AwaitedFeature(rackDef, "witch")
{
    public bool ActivateWitchDrop() => throw new NotImplementedException();
}

public class RackFeatureMarzelSurprise(RackDef rackDef) : AwaitedFeature(rackDef)
{
    public void AddMarzelSurprise(Vector2 coord) => Refuse();
}

/// <summary>A feature whose pieces take several cells and come in with a refill.</summary>
public interface IBigPieceCreatorFeature
{
    /// <summary>The other cells, seen from the first.</summary>
    List<Vector2> GetRelativeVectors();
    bool ShouldCreatePiece();
    List<RackPiece> MakePieces(List<Vector2> coords);
}
