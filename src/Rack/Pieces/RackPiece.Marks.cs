using System.Runtime.CompilerServices;

namespace CoreRack;

/// <summary>All that is either so or not. Most pieces are left alone in a turn, and what it has done to one is forgotten at once.</summary>
public abstract partial class RackPiece
{
    [Flags]
    private enum Marks : long
    {
        None = 0,

        // What this turn has done to it.
        Triggered = 1L << 0,
        ByInput = 1L << 1,
        ByDrag = 1L << 2,
        BySplitter = 1L << 3,
        ByTornado = 1L << 4,
        ByPaint = 1L << 5,
        BySeeker = 1L << 6,
        ByPowerUp = 1L << 7,
        ByZap = 1L << 8,
        ByBarrel = 1L << 9,
        BySMBoost = 1L << 10,
        BySlingShot = 1L << 11,
        ByRockBuster = 1L << 12,
        Scored = 1L << 13,

        /// <summary>It is claimed, or known who did it.</summary>
        Noted = 1L << 14,

        OfTurn = (1L << 15) - 1,

        // What lasts.
        Drop = 1L << 15,
        Fruit = 1L << 16,
        PrizedFruit = 1L << 17,
        Dragger = 1L << 18,
        Rock = 1L << 19,
        Matchable = 1L << 20,
        PreventMatch = 1L << 21,
        Cascadable = 1L << 22,
        Swappable = 1L << 23,
        ToPiece = 1L << 24,
        BlockSplitters = 1L << 25,
        SingleSwappable = 1L << 26,
        PreventCombo = 1L << 27,
        DoubleTappable = 1L << 28,
        ShakesCamera = 1L << 29,
        ShowsSplitter = 1L << 30,
        GrowCrop = 1L << 31,
        Tornado = 1L << 32,
        Jitterbug = 1L << 33,
        NotInRack = 1L << 34,
        BlockedBySprings = 1L << 35,
        Sugar = 1L << 36,
        HasBadge = 1L << 37,
        DisplayDirty = 1L << 38,
        NoticesPops = 1L << 39,
        NoticedPopping = 1L << 40,
        ForcePopAdjacent = 1L << 41,
        ForceTriggerInstantly = 1L << 42,
        NonCrafted = 1L << 43,
        ValueTaken = 1L << 44,
        TriggerTold = 1L << 45,
        ShowsFrostBelow = 1L << 46,
        There = 1L << 47,
        AboutToBurst = 1L << 49,
        BeyondWindow = 1L << 50,
        Flying = 1L << 51,
        Falling = 1L << 52,
        LeavingTold = 1L << 53,

        /// <summary>It is one of <see cref="Rack.TouchedPieces"/>.</summary>
        Listed = 1L << 48,

        AtFirst = Swappable | Cascadable | NoticedPopping | ShowsSplitter,
        NotAtFirst = ByDrag | Scored | Matchable | Tornado | ToPiece | BlockedBySprings | ValueTaken | BlockSplitters | DisplayDirty,
    }

    private Marks _marks;
    private byte _claimed;

    public bool WasTriggered { get => Has(Marks.Triggered); set => Mark(Marks.Triggered, value); }
    public bool WasInputTriggered { get => Has(Marks.ByInput); set => Mark(Marks.ByInput, value); }
    public bool ClaimedByDrag { get => Has(Marks.ByDrag); set => Mark(Marks.ByDrag, value); }
    public bool WasSplitterTriggered { get => Has(Marks.BySplitter); set => Mark(Marks.BySplitter, value); }

    /// <summary>It stands there only until the blast reaches it: nobody needs to clear it once more.</summary>
    public bool IsTakenByBeam => WasSplitterTriggered && isPieceFruitOnly && FrostCount == 0;

    public bool WasTornadoTriggered { get => Has(Marks.ByTornado); set => Mark(Marks.ByTornado, value); }
    public bool WasPaintTriggered { get => Has(Marks.ByPaint); set => Mark(Marks.ByPaint, value); }
    public bool WasSeekerTriggered { get => Has(Marks.BySeeker); set => Mark(Marks.BySeeker, value); }
    public bool WasPowerUpTriggered { get => Has(Marks.ByPowerUp); set => Mark(Marks.ByPowerUp, value); }
    public bool WasZapped { get => Has(Marks.ByZap); set => Mark(Marks.ByZap, value); }
    public bool WasBarrelTriggered { get => Has(Marks.ByBarrel); set => Mark(Marks.ByBarrel, value); }
    public bool WasSMBoostTriggered { get => Has(Marks.BySMBoost); set => Mark(Marks.BySMBoost, value); }
    public bool WasSlingShotTriggered { get => Has(Marks.BySlingShot); set => Mark(Marks.BySlingShot, value); }
    public bool WasRockBusterTriggered { get => Has(Marks.ByRockBuster); set => Mark(Marks.ByRockBuster, value); }
    public bool WasScored { get => Has(Marks.Scored); set => Mark(Marks.Scored, value); }

    public bool HasSugar { get => Has(Marks.Sugar); set => Mark(Marks.Sugar, value); }
    public bool _isMatchable { get => Has(Marks.Matchable); set => MarkForMatches(Marks.Matchable, value); }
    public bool _preventMatch { get => Has(Marks.PreventMatch); set => MarkForMatches(Marks.PreventMatch, value); }
    public bool _isCascadable { get => Has(Marks.Cascadable); set => Mark(Marks.Cascadable, value); }
    public bool _isSwappable { get => Has(Marks.Swappable); set => Mark(Marks.Swappable, value); }

    /// <summary>It was swapped onto, not away.</summary>
    public bool _isToPiece { get => Has(Marks.ToPiece); set => Mark(Marks.ToPiece, value); }

    public bool _blockSplitters { get => Has(Marks.BlockSplitters); set => Mark(Marks.BlockSplitters, value); }

    /// <summary>It fires when it is swapped with anything.</summary>
    public bool _isSpecialSingleSwappable { get => Has(Marks.SingleSwappable); set => Mark(Marks.SingleSwappable, value); }

    public bool _preventCombo { get => Has(Marks.PreventCombo); set => Mark(Marks.PreventCombo, value); }
    public bool _isSpecialDoubleTappable { get => Has(Marks.DoubleTappable); set => Mark(Marks.DoubleTappable, value); }
    public bool _cameraShakeOnLanding { get => Has(Marks.ShakesCamera); set => Mark(Marks.ShakesCamera, value); }
    public bool _showSplitterMarkerOnPiece { get => Has(Marks.ShowsSplitter); set => Mark(Marks.ShowsSplitter, value); }

    /// <summary>A growing crop.</summary>
    public bool IsGrowCrop { get => Has(Marks.GrowCrop); set => Mark(Marks.GrowCrop, value); }

    public bool IsTornadoPiece { get => Has(Marks.Tornado); set => Mark(Marks.Tornado, value); }

    /// <summary>A bug sits on it: one more layer of frost, and three times the value.</summary>
    public bool IsJitterbug { get => Has(Marks.Jitterbug); set => Mark(Marks.Jitterbug, value); }

    /// <summary>It stands in no cell.</summary>
    public bool NotInRack { get => Has(Marks.NotInRack); set => Mark(Marks.NotInRack, value); }

    public bool IsBlockedBySprings { get => Has(Marks.BlockedBySprings); set => Mark(Marks.BlockedBySprings, value); }
    public bool _isAbleToPopAdjacent { get => Has(Marks.NoticedPopping); set => Mark(Marks.NoticedPopping, value); }

    /// <summary>Its neighbours notice it even when a special triggered it.</summary>
    public bool ForcePopAdjacent { get => Has(Marks.ForcePopAdjacent); set => Mark(Marks.ForcePopAdjacent, value); }

    /// <summary>It loses all its frost at once and fires without delay.</summary>
    public bool ForceTriggerInstantly { get => Has(Marks.ForceTriggerInstantly); set => Mark(Marks.ForceTriggerInstantly, value); }

    /// <summary>A power-up or boost placed it, not a match.</summary>
    public bool WasNonCrafted { get => Has(Marks.NonCrafted); set => Mark(Marks.NonCrafted, value); }

    /// <summary>Its value was handed out; that happens once.</summary>
    public bool WasFinalCollectableValueTaken { get => Has(Marks.ValueTaken); set => Mark(Marks.ValueTaken, value); }

    public bool RaisedPieceTriggeredEvent { get => Has(Marks.TriggerTold); set => Mark(Marks.TriggerTold, value); }

    /// <summary>Events have heard that it is cleared. It may still stand there for a while, and something else may reach it.</summary>
    public bool IsLeavingTold { get => Has(Marks.LeavingTold); set => Mark(Marks.LeavingTold, value); }

    /// <summary>Events give a piece one badge at most.</summary>
    public bool CanAddAddon { get => !Has(Marks.HasBadge); set => Mark(Marks.HasBadge, !value); }

    /// <summary>It covers another piece and shows the frost of that one.</summary>
    protected bool _showsFrostBelow { get => Has(Marks.ShowsFrostBelow); set => Mark(Marks.ShowsFrostBelow, value); }

    private bool _isBeyondWindow { get => Has(Marks.BeyondWindow); set => Mark(Marks.BeyondWindow, value); }

    public bool WasTriggeredBySuper => Has(Marks.BySplitter | Marks.ByTornado | Marks.ByPaint | Marks.BySeeker) || IsExploding;

    /// <summary>0 free, 1 claimed by a special, 2 popped.</summary>
    public int ClaimedBySuperLevel
    {
        get => _claimed;
        set
        {
            _claimed = (byte)value;
            if (value != 0) Mark(Marks.Noted, true);
        }
    }

    /// <summary>The match that triggered it.</summary>
    public PieceMatch? PieceMatchHint { get; set => field = Note(value); }

    /// <summary>The splitter that triggered it.</summary>
    public SplitterModifier? SourceSplitterHint { get; set => field = Note(value); }

    /// <summary>The piece whose explosion triggered it.</summary>
    public RackPiece? ExplosionTriggerPiece { get; set => field = Note(value); }

    public bool IsExploding => ExplosionTriggerPiece != null;

    public virtual void ClearTriggeredFlags()
    {
        if (!Has(Marks.OfTurn)) return;
        ClaimedBySuperLevel = 0;
        PieceMatchHint = null;
        SourceSplitterHint = null;
        ExplosionTriggerPiece = null;
        _marks &= ~Marks.OfTurn;
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    private bool Has(Marks anyOf) => (_marks & anyOf) != 0;

    private void MarkForMatches(Marks mark, bool isSet)
    {
        if (Has(mark) == isSet) return;
        Mark(mark, isSet);
        MatchesDifferently();
    }

    private void Mark(Marks mark, bool isSet)
    {
        _marks = isSet ? _marks | mark : _marks & ~mark;
        if (isSet && (mark & Marks.OfTurn) != 0) ListAsTouched();
    }

    private T? Note<T>(T? value) where T : class
    {
        if (value != null) Mark(Marks.Noted, true);
        return value;
    }

    /// <summary>The board looks at it when it has settled, and calls <see cref="ClearTriggeredFlags"/>.</summary>
    internal void ListAsTouched()
    {
        if (Has(Marks.Listed) || !_rack.Exists()) return;
        _marks |= Marks.Listed;
        _rack.TouchedPieces.Add(this);
    }

    /// <summary>Forgets what the turn has done, once it stands on the board. False while that may still come.</summary>
    internal bool TryForgetTurn()
    {
        var isOnBoard = _rack.PieceManager.Holds(this);
        if (isOnBoard) ClearTriggeredFlags();
        if (IsThere != isOnBoard || isOnBoard && _popDelay != 0) return false;
        _marks &= ~Marks.Listed;
        return true;
    }
}
