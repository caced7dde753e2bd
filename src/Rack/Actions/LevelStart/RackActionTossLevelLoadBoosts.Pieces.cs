/*
 * Turns the chosen boosts into pieces and prepares their landings. ProcessBoosts sorts out boosts
 * that only add moves or start a shower, and lets Make build or find a piece for the rest. Make
 * replaces the old piece at once and leaves the new one off the board. Each piece gets a Land
 * routine in _landBoosts, whose body doesn't run until LandBoosts in the other part of the class
 * reaches it.
 */
using System.Collections;
using System.Globalization;

namespace CoreRack;

public sealed partial class RackActionTossLevelLoadBoosts
{
    /// <summary>Where new pieces wait to land.</summary>
    private static readonly Vector2 OffBoard = new(-100, -100);

    private enum Kind
    {
        Unknown,
        Sugar,
        Prized,
        Barrel,
        Seeker,
        Splitter,
        SurpriseBox,
        TaffyShower,
        CrossBeam,
    }

    /// <summary>
    /// The exact ids are tested first, then the ids that merely contain a prefix, and the first
    /// match wins. A new id that contains an older prefix needs its own line above those. The
    /// comparison heeds case.
    /// </summary>
    private static Kind KindOf(string id) => id switch
    {
        "smBomb" or "smGiantBomb" or "smSplitter" or "smPlasmaCandy" => Kind.Sugar,
        RackBonuses.FBBOOST_BUBBLE => Kind.Prized,
        RackBonuses.FBBOOST_CRYSTALBALL => Kind.Barrel,
        RackBonuses.FBBOOST_SPLITTER => Kind.Splitter,
        RackBonuses.BOOST_MARZELSURPRISE => Kind.SurpriseBox,
        RackBonuses.BOOST_TAFFYSHOWER => Kind.TaffyShower,
        RackBonuses.BOOST_CROSSBEAM => Kind.CrossBeam,
        _ when id.Contains(RackBonuses.BOOST_BUBBLE_PREFIX) => Kind.Prized,
        _ when id.Contains(RackBonuses.BOOST_CRYSTALBALL_PREFIX) => Kind.Barrel,
        _ when id.Contains(RackBonuses.BOOST_ROCKET_PREFIX) => Kind.Seeker,
        _ when id.Contains(RackBonuses.BOOST_SPLITTER_PREFIX) => Kind.Splitter,
        _ => Kind.Unknown,
    };

    /// <summary>Makes what the boosts of one kind bring, and its landings.</summary>
    private void ProcessBoosts(List<RackBonuses.LevelLoadBoost> boosts, RackBonuses.BoostType type)
    {
        // Gathered first and turned into landings afterwards, because the template is known only
        // once the whole list has been read.
        var built = new List<(RackPiece? Piece, Vector2 Cell, bool IsFromNeighbor)>();
        var template = "";
        foreach (var boost in boosts)
        {
            if (string.IsNullOrEmpty(boost.ProtoId)) continue;
            rack.AddBoostsUsed(1);
            template = boost.TemplateName; // all of a list land like its last one
            if (boost.AddMoves >= 1)
            {
                rack.Notifications.RaisePreLevelAddMoves(boost.AddMoves);
                if (boost.ProtoId == RackBonuses.BOOST_PRELEVEL_PLUS3) Count("powerup_usage", RackBonuses.BOOST_PRELEVEL_PLUS3);
                // Added moves need no cell and no landing.
                continue;
            }

            var kind = KindOf(boost.ProtoId);
            if (kind == Kind.TaffyShower) StartRoutine(rack.RackDef.GetFeature<RackFeatureTaffyShower>()?.TriggerPowerup());
            else if (kind != Kind.Unknown)
                built.Add((Make(kind, boost), boost.Position, boost.isNeighborBoost && kind is Kind.Prized or Kind.Barrel or Kind.Seeker or Kind.Splitter));
        }

        // The index counts failed entries too: if the second of three has no piece, the landings
        // get 0 and 2.
        for (var i = 0; i < built.Count; i++)
        {
            var (piece, cell, isFromNeighbor) = built[i];
            if (piece != null)
                _landBoosts.Add(Land(piece, cell, type, i, isFromNeighbor, template));
            else
                JXDebugLog.SplunkLog(string.Create(CultureInfo.InvariantCulture, $"Bad boost spawn location on level {rack.RackDef.Level?.levelNum ?? -1}"),
                    JXDebugLog.ErrorType.NullReference, Environment.StackTrace);
        }
    }

    /// <summary>What lands on the cell: the new piece, which waits off the board, or the one that can't give way to it.</summary>
    private RackPiece? Make(Kind kind, RackBonuses.LevelLoadBoost boost)
    {
        if (!rack.IsCoordPlayable(boost.Position)) return null;
        var old = rack.GetPiece(boost.Position);
        // A barrel can be made on an empty cell. The other kinds need the piece that stands there,
        // which is why old is taken as present for them further down.
        if (old == null && kind != Kind.Barrel) return null;
        var suits = kind switch
        {
            Kind.Prized or Kind.Splitter or Kind.CrossBeam => old!.isPieceFruit,
            Kind.Seeker => old!.isPieceFruitOnly,
            _ => true,
        };
        // The old piece comes back unchanged, so the boost still has its landing but alters
        // nothing.
        if (!suits) return old;
        // Done even where a splitter is already there and the old piece stays.
        if (old is { FrostCount: > 0 }) old.BreakFrostLayer();
        // A piece that has a splitter gets no second one.
        if (kind is Kind.Splitter or Kind.CrossBeam && old!.HasSplitter) return old;
        // Prized and Seeker pieces take over goal and colour from the fruit they replace. Splitter
        // and CrossBeam fall to the last case, a like piece to which AddSplitter then adds the
        // splitter.
        var piece = kind switch
        {
            Kind.Sugar => MakePiece(boost.ProtoId, null, RackPiece.SpecialType.NA, -1),
            Kind.Prized => MakePiece("prized", old!.RackTarget, RackPiece.SpecialType.PrizedFruit, old.FoodIndex),
            Kind.Barrel => MakePiece("barrel", null, RackPiece.SpecialType.NA, -1),
            Kind.Seeker => MakePiece("seeker", old!.RackTarget, RackPiece.SpecialType.Seeker, old.FoodIndex),
            Kind.SurpriseBox => MakePiece("marzelSurprise", null, RackPiece.SpecialType.MarzelSurprise, -1),
            _ => MakePiece("", old!.RackTarget, RackPiece.SpecialType.NA, old.FoodIndex),
        };
        if (kind == Kind.Seeker) piece.Level = Math.Min(piece.Level, 0);
        if (kind == Kind.SurpriseBox) piece.RackTarget = old!.RackTarget; // made for the goal, it would be of the goal's kind
        if (kind is Kind.Splitter or Kind.CrossBeam) AddSplitter(piece, kind, boost.Extra);
        rack.Show(piece);
        // The cell is empty from here on until Land puts the new piece there. For a barrel there
        // may be no old piece.
        _pieceMgr.RemoveAndDestroyPiece(old, nameof(RackActionTossLevelLoadBoosts));
        // Queued under the parent and not under this action.
        if (piece is RackPieceMarzelSurprise box) _actionMgr.Queue(new RackActionMarzelSurprise(box), ParentAction);
        return piece;
    }

    private RackPiece MakePiece(string className, RackTarget? target, RackPiece.SpecialType type, int foodIndex) =>
        rack.MakeRackPiece(OffBoard, target, className, 0, false, type, foodIndex, 0)!;

    /// <summary>
    /// A cross beam is always a cross. A splitter takes the direction that came with the boost, and
    /// a random one is drawn only if there is none of the right type.
    /// </summary>
    private void AddSplitter(RackPiece piece, Kind kind, object? chosen)
    {
        var direction = kind == Kind.CrossBeam
            ? SplitterModifier.DirectionEnum.Cross
            : chosen as SplitterModifier.DirectionEnum? ?? SplitterModifier.GetRandomDirection(rack);
        piece.AddModifier(new SplitterModifier(piece, direction));
        rack.Notifications.RaiseEventCrossBeamCreated();
        Count("powerup_landed", RackBonuses.BOOST_CROSSBEAM);
    }

    private IEnumerator Land(RackPiece piece, Vector2 cell, RackBonuses.BoostType type, int index, bool isFromNeighbor, string template)
    {
        // Seconds can pass between the making and the landing, and the piece may have been
        // destroyed in between.
        if (!piece.IsThere) yield break;
        piece.Position = cell;
        rack.Notifications.RaiseAudio(BOOST_LANDED);
        ApplyFlyToEffects(cell, true);
        // A new piece isn't registered on the board yet and is added here; an old one that stayed
        // is there already.
        if (rack.GetPiece(cell) != piece) _pieceMgr.AddRackPiece(cell, piece);
        CoreRackSettings.BoostLandedVfx(rack, cell, type, index, template);
        if (isFromNeighbor) rack.Host.SetupNeighborBoost(piece);
    }

    private void Count(string what, string powerup)
    {
        var level = rack.RackDef.LevelName;
        var played = rack.Host.GetLevelPlayedCount(level);
        rack.Host.TrackCount("gameplay", level, "level_in_progress", what, rack.Host.GetPowerupStatsId(powerup),
            played.ToString(CultureInfo.InvariantCulture), "", 1);
    }
}
