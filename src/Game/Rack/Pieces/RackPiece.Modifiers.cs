/*
 * Keeps the modifiers of a piece in one list and answers questions about them by searching it.
 * AddModifier links a modifier to the piece and appends it; GetModifier finds one by type. The
 * splitter and countdown properties go through that search on each read, so they follow the list
 * and need no update of their own.
 */
namespace CoreRack;

/// <summary>What a piece carries: modifiers that change what it does, badges of events, and numbers that it shows.</summary>
public abstract partial class RackPiece
{
    public List<RackAddon> PieceAddons = [];

    /// <summary>In the order in which they were added.</summary>
    public List<RackPieceModifier> ModifiersList = [];

    public RackPieceCounter? CounterScript { get; set; }
    public RackPieceCounter? PlumperScript { get; set; }

    public SplitterModifier? GetSplitter => GetModifier<SplitterModifier>();
    public bool HasSplitter => GetSplitter != null;
    public CountdownModifier? GetCountdownModifier => GetModifier<CountdownModifier>();
    /// <summary>
    /// 0 both for a countdown that stands at 0 and for none at all; test GetCountdownModifier for
    /// null to tell them apart.
    /// </summary>
    public int CountdownValue => GetCountdownModifier?.Value ?? 0;

    public void AddModifier(RackPieceModifier modifier)
    {
        // Linked before it enters the list, so a modifier found there already knows its piece.
        modifier.RackPieceParent = this;
        ModifiersList.Add(modifier);
    }

    /// <summary>
    /// Takes out the first occurrence and returns false when there is none. RackPieceParent still
    /// points to this piece afterwards.
    /// </summary>
    public bool RemoveModifier(RackPieceModifier modifier) => ModifiersList.Remove(modifier);

    public void RemoveAllModifiers()
    {
        while (ModifiersList.Count > 0) RemoveModifier(ModifiersList[0]);
    }

    /// <summary>
    /// Returns the first match in order of adding, derived types included; of two splitters, the
    /// earlier one wins. Null when none fits.
    /// </summary>
    public T? GetModifier<T>() where T : RackPieceModifier
    {
        for (var i = 0; i < ModifiersList.Count; i++)
            if (ModifiersList[i] is T match) return match;
        return null;
    }

    public bool SetCountdownModifier(int value, CountdownModifier.CountdownType type, bool dragger, bool forceDecrement, bool skipNextDecrement) => throw new NotImplementedException();

    public void FireSplitter() => RemoveSplitterModifier(true);

    public void RemoveSplitterModifier(bool fire) => throw new NotImplementedException();

    public virtual void EndOfTurn(bool didMove) => throw new NotImplementedException();

    public virtual void EndOfRackUpdate() => throw new NotImplementedException();

    public T? AddAddon<T>(Template? template) where T : RackAddon => throw new NotImplementedException();

    public T? GetAddon<T>() where T : RackAddon => throw new NotImplementedException();

    public void AddCounter(string poolType, SceneObject? parent = null) => throw new NotImplementedException();

    public void RemoveCounter() => throw new NotImplementedException();

    public void SetPlumper(int value) => throw new NotImplementedException();

    public RackPieceCounter? CreatePlumper() => throw new NotImplementedException();

    public virtual SceneObject? GetParentForCounter() => throw new NotImplementedException();
}
