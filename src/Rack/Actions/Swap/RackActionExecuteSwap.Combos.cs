/*
 * Works out what two swapped pieces set off together. CheckForSupers first tries a colour match
 * for a plain fruit beside a barrel or paint fruit; failing that, it clears _matches and lets
 * PrepBoosts and then PrepCombo fill it through AddPieceMatch. These steps share _fromPiece,
 * _toPiece and _matches, and a splitter pair can replace one of the two pieces on the way. The
 * public checks take places or pieces as arguments and leave those fields alone.
 */
namespace CoreRack;

/// <summary>What two pieces do that are swapped into each other.</summary>
public sealed partial class RackActionExecuteSwap
{
    public enum Supertypes
    {
        None = 0,
        SplitterSplitter = 1,
        SplitterPrizedFruit = 2,
    }

    private const string AchievementReason = "Achievements";

    /// <summary>
    /// The order counts, since the piece at endPos must hold the splitter. A dragger moved onto a
    /// splitter gives SplitterPrizedFruit; a splitter moved onto a dragger that holds none gives
    /// None.
    /// </summary>
    public Supertypes CheckSuperType(Vector2 startPos, Vector2 endPos)
    {
        if (!rack.Exists() || rack.GetPiece(startPos) is not { } start || rack.GetPiece(endPos) is not { HasSplitter: true }) return Supertypes.None;
        return start.HasSplitter ? Supertypes.SplitterSplitter : start.isPieceDragger ? Supertypes.SplitterPrizedFruit : Supertypes.None;
    }

    /// <summary>A special that fires with any neighbour, and a neighbour with which it can't: the two must change back.</summary>
    public static bool IsSpecialSinglePieceAndNonSwappablePiece(RackPiece from, RackPiece to)
    {
        if (FindHiddenBesidePaint(from, to) is { } hidden)
        {
            // The clear piece must make a match where it stands, or the pair changes back.
            if (new PieceMatch(hidden._rack, hidden.Position, false, PieceMatch.DirectionFilter.Any, false, true).Count == 0) return true;
            // The swap now rests on the clear piece's match, so the paint fruit loses its combo.
            // This check therefore writes to a piece when it returns false here.
            var paint = hidden == from ? to : from;
            paint.ComboPiece = null;
            paint.Combo = RackPiece.ECombo.EC_InvalidCombo;
            return false;
        }

        if (from.isPiecePaintFruit && to.isPieceColorize || from.isPieceColorize && to.isPiecePaintFruit) return false;
        if (!from._isSpecialSingleSwappable && !to._isSpecialSingleSwappable) return false;
        // When both are special, the first argument counts as the special one and the second is
        // tested against its rules.
        var (special, other) = from._isSpecialSingleSwappable ? (from, to) : (to, from);
        if (special.IsPieceRockBuster)
            return other.isPieceBarrel
                || other.isPiecePaintFruit
                || other.isPieceSMBoost
                || other.IsPieceRockBuster
                || other.isPieceDrop
                || other.isPieceCurtain;
        if (from._rack.Host.Legends != null && special.isPieceBarrel && other.isPieceDropLegend) return false;
        // Decides alone for a colorize piece: it is refused until it has been colorized, and the
        // list below isn't asked.
        if (other is RackPieceColorize colorize) return !colorize.WasColorized;
        return !other.isPieceSMBoost
            && (other.isPieceDrop || other.isPieceHay || other.isPieceBlocker || other.isPieceCurtain || other.isPieceRover || other.IsPieceRockBuster);
    }

    public static RackPiece? FindHiddenBesidePaint(RackPiece a, RackPiece b)
    {
        // Exactly one of the two must be clear; two clear pieces or none give null.
        if (a.isPieceClear == b.isPieceClear) return null;
        var (hidden, other) = a.isPieceClear ? (a, b) : (b, a);
        return other.isPiecePaintFruit ? hidden : null;
    }

    /// <summary>Collects what the specials do; true when there is anything.</summary>
    private bool CheckForSupers()
    {
        if (CoreRackSettings.BarrelFruitComboSpawnSuperFromFruitMatch && FindFruitBesideSuper() is { } fruit)
        {
            rack.FullRackMatchDirty = false;
            // Only the first match found is measured, but the whole list is kept. A highest count
            // of 4 ends the search here without the spread updates below; 3 falls through to the
            // combos.
            if (rack.FindNewMatches([fruit.Position]) is [{ HighestCount: >= 4 }, ..] matches)
            {
                _matches = matches;
                return true;
            }
        }

        // Null afterwards means that nothing was found, so matches from before must not linger.
        _matches = null;
        // Boosts go first: PrepSeekerSuper sets EC_SMBomb and EC_RockBuster to EC_None, and
        // PrepBoosts would then miss them.
        PrepBoosts();
        PrepCombo();
        if (_matches == null) return false;
        // Both fields are read only now, since PrepCombo may have put a new cross into one of
        // them.
        rack.Notifications.RaiseCheckSpreadOnPieces(null, [_fromPiece, _toPiece], true);
        RackActionUpdateSpread.QueueAction(rack, null, _fromPiece.Position);
        RackActionUpdateSpread.QueueAction(rack, null, _toPiece.Position);
        return true;
    }

    /// <summary>The plain fruit of a pair whose other piece takes or paints a colour.</summary>
    private RackPiece? FindFruitBesideSuper() =>
        _toPiece.isPieceFruitOnly && (_fromPiece.isPieceBarrel || _fromPiece.isPiecePaintFruit) ? _toPiece
        : _fromPiece.isPieceFruitOnly && (_toPiece.isPieceBarrel || _toPiece.isPiecePaintFruit) ? _fromPiece
        : null;

    private void PrepBoosts()
    {
        // The combo on one piece adds a match for the other. If both carry the same combo, only
        // _fromPiece gets one.
        foreach (var combo in (ReadOnlySpan<RackPiece.ECombo>)[RackPiece.ECombo.EC_SMBomb, RackPiece.ECombo.EC_RockBuster])
        {
            if (_toPiece.Combo == combo) AddPieceMatch(_fromPiece);
            else if (_fromPiece.Combo == combo) AddPieceMatch(_toPiece);
        }
    }

    /// <summary>The first rule that applies decides.</summary>
    private void PrepCombo()
    {
        var (from, to) = (_fromPiece.Combo, _toPiece.Combo);
        if (from == RackPiece.ECombo.EC_Seeker) PrepSeekerSuper(_toPiece);
        else if (to == RackPiece.ECombo.EC_Seeker) PrepSeekerSuper(_fromPiece);
        else if (singlePieceSwap && (_fromPiece.isPieceBarrel || _fromPiece.isPiecePaintFruit)) return;
        else if (_fromPiece._isSpecialSingleSwappable && !_toPiece.isPieceSlingShotDragger || _toPiece._isSpecialSingleSwappable)
        {
            // PrepBoosts has already added the match for a rock buster; going on would add a
            // second one to the pair.
            if (from != RackPiece.ECombo.EC_RockBuster && to != RackPiece.ECombo.EC_RockBuster) PrepSpecialSingleSuper();
        }
        else if (to == RackPiece.ECombo.EC_Splitter)
        {
            // The result is written back because it may be a new cross, and the event must come
            // from the piece that now stands there. With two splitters this branch wins, so the
            // cross takes the place of _fromPiece.
            _fromPiece = PrepSplitterSuper(_fromPiece);
            _fromPiece.TryRaisePieceTriggeredEvent(RackPiece.splitterID);
        }
        else if (from == RackPiece.ECombo.EC_Splitter)
        {
            _toPiece = PrepSplitterSuper(_toPiece);
            _toPiece.TryRaisePieceTriggeredEvent(RackPiece.splitterID);
        }
        else if (from == RackPiece.ECombo.EC_PrizedFruit && to == RackPiece.ECombo.EC_PrizedFruit)
        {
            // One match serves for both prized fruits.
            AddPieceMatch(_fromPiece);
            rack.Host.AddAchievement("numPrizePrizeCombos", 1, AchievementReason);
        }
        else if (from == RackPiece.ECombo.EC_Bomb) AddPieceMatch(_toPiece);
        else if (to == RackPiece.ECombo.EC_Bomb) AddPieceMatch(_fromPiece);
    }

    private void PrepSpecialSingleSuper()
    {
        if (_fromPiece.GetIsCombo || _toPiece.GetIsCombo) AchievementTrackCombo();
        // Two specials still give one match, with _fromPiece as the special.
        var (special, other) = _fromPiece._isSpecialSingleSwappable ? (_fromPiece, _toPiece) : (_toPiece, _fromPiece);
        // A barrel takes on the food of its partner, whatever it had before.
        if (special.isPieceBarrel) special.FoodIndex = other.FoodIndex;
        AddPieceMatch(special).SetMotion(_fromPiece, _toPiece);
    }

    private void PrepSeekerSuper(RackPiece piece)
    {
        // Any combo not named here adds no match.
        switch (piece.Combo)
        {
            case RackPiece.ECombo.EC_Splitter or RackPiece.ECombo.EC_Barrel or RackPiece.ECombo.EC_PrizedFruit
                or RackPiece.ECombo.EC_Paint or RackPiece.ECombo.EC_Seeker or RackPiece.ECombo.EC_Bomb:
                AddPieceMatch(piece);
                break;
            case RackPiece.ECombo.EC_SMBomb or RackPiece.ECombo.EC_RockBuster:
                // PrepBoosts has added this pair's match already, so only the combo is cleared.
                piece.Combo = RackPiece.ECombo.EC_None;
                break;
        }
    }

    /// <summary>Two splitters make a cross where the piece stands; any other partner fires with the splitter.</summary>
    private RackPiece PrepSplitterSuper(RackPiece piece)
    {
        switch (piece.Combo)
        {
            case RackPiece.ECombo.EC_Splitter when piece.ComboPiece is { } trigger:
                // If no cross can be made, the old piece goes back before its partner has lost
                // anything, and no match is added.
                if (rack.CreateSplitterFruit(piece.Position, piece.FoodIndex, SplitterModifier.DirectionEnum.Cross, RackPiece.SpecialType.NA) is not { } cross)
                    return piece;
                // The cross stands for both splitters, so the partner gives up its own; a modifier
                // that is still there after this call is removed directly.
                trigger.RemoveSplitterModifier(false);
                if (trigger.GetSplitter is { } spent) trigger.RemoveModifier(spent);
                rack.Notifications.RaiseCheckSpreadOnPieces(trigger, [cross], true);
                AddPieceMatch(cross).SetMotion(cross, trigger);
                AchievementTrackCombo();
                rack._rackStats.SplitterSplitterCombo++;
                rack.Notifications.RaiseRackMatchType(RackEnums.MatchType.ComboSplitterToSplitter); // no other special fires that would tell of it
                return cross;
            case RackPiece.ECombo.EC_Barrel or RackPiece.ECombo.EC_Paint when piece.ComboPiece is { } partner:
                // The match is for the partner, while the piece itself is returned unchanged.
                AddPieceMatch(partner);
                return piece;
            case RackPiece.ECombo.EC_PrizedFruit or RackPiece.ECombo.EC_Bomb when piece.ComboPiece is RackPiecePrizedFruit prized:
                prized.ResetTriggerState();
                AddPieceMatch(prized);
                AchievementTrackCombo();
                return piece;
            // Also reached when a listed combo lacks its fitting ComboPiece: no match is added,
            // yet PrepCombo still raises the splitter event.
            default: return piece;
        }
    }

    /// <summary>
    /// Creates the list with the first match, which is what lets CheckForSupers take null for
    /// nothing. The match is returned so that the caller can set its motion.
    /// </summary>
    private PieceMatch AddPieceMatch(RackPiece piece)
    {
        var match = new PieceMatch(piece);
        // Compares with the fields as they are at this moment, so a piece that is in neither of
        // them sets no flag.
        if (piece == _fromPiece) _fromMatch = true;
        else if (piece == _toPiece) _toMatch = true;
        (_matches ??= []).Add(match);
        return match;
    }

    private void AchievementTrackCombo() => rack.Host.AddAchievement("numSuperCombos", 1, AchievementReason);
}
