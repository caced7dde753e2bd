namespace CoreRack;

/// <summary>What this turn has done to it. Most pieces are left alone, and all is forgotten at once.</summary>
public abstract partial class RackPiece
{
    [Flags]
    private enum Marks
    {
        None = 0,
        Triggered = 1,
        ByInput = 2,
        ByDrag = 4,
        BySplitter = 8,
        ByTornado = 16,
        ByPaint = 32,
        BySeeker = 64,
        ByPowerUp = 128,
        ByZap = 256,
        ByBarrel = 512,
        BySMBoost = 1024,
        BySlingShot = 2048,
        ByRockBuster = 4096,
        Scored = 8192,

        /// <summary>It is claimed, or known who did it.</summary>
        Noted = 16384,
    }

    private Marks _marks;

    public bool WasTriggered { get => Has(Marks.Triggered); set => Mark(Marks.Triggered, value); }
    public bool WasInputTriggered { get => Has(Marks.ByInput); set => Mark(Marks.ByInput, value); }
    public bool ClaimedByDrag { get => Has(Marks.ByDrag); set => Mark(Marks.ByDrag, value); }
    public bool WasSplitterTriggered { get => Has(Marks.BySplitter); set => Mark(Marks.BySplitter, value); }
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

    public bool WasTriggeredBySuper => Has(Marks.BySplitter | Marks.ByTornado | Marks.ByPaint | Marks.BySeeker) || IsExploding;

    /// <summary>0 free, 1 claimed by a special, 2 popped.</summary>
    public int ClaimedBySuperLevel { get; set => field = Note(value); }

    /// <summary>The match that triggered it.</summary>
    public PieceMatch? PieceMatchHint { get; set => field = Note(value); }

    /// <summary>The splitter that triggered it.</summary>
    public SplitterModifier? SourceSplitterHint { get; set => field = Note(value); }

    /// <summary>The piece whose explosion triggered it.</summary>
    public RackPiece? ExplosionTriggerPiece { get; set => field = Note(value); }

    public bool IsExploding => ExplosionTriggerPiece != null;

    public virtual void ClearTriggeredFlags()
    {
        if (_marks == Marks.None) return;
        ClaimedBySuperLevel = 0;
        PieceMatchHint = null;
        SourceSplitterHint = null;
        ExplosionTriggerPiece = null;
        _marks = Marks.None;
    }

    private bool Has(Marks anyOf) => (_marks & anyOf) != 0;

    private void Mark(Marks mark, bool isSet) => _marks = isSet ? _marks | mark : _marks & ~mark;

    private T Note<T>(T value)
    {
        _marks |= Marks.Noted;
        return value;
    }
}
