/*
 * Keeps the multiplier of a piece, which IncrementMultiplier raises up to MAX_MULTIPLIER and
 * EndOfTurn lowers after a move. Increases that come from a dragger are also summed in
 * _draggerAwardedCount, so that DecrementDraggerMultiplier can take back just those.
 * SetMultiplierValue and the public field go past the cap and that count.
 */
namespace CoreRack;

/// <summary>Multiplies what a piece is worth. It wears off by one a turn.</summary>
public sealed class PlumperModifier : RackPieceModifier
{
    public const int MAX_MULTIPLIER = 9;
    public const string DECREMENT_MULTIPLIER_SOUND = "DecrementMultiplier";

    public int Multiplier = 1;

    /// <summary>What the running drag has added: it goes when the drag is undone.</summary>
    private int _draggerAwardedCount;

    public PlumperModifier(RackPiece? parent) : base(parent) { }

    /// <summary>
    /// A clone starts with no drag count and with DecrementThisTurn true, whatever the source had.
    /// </summary>
    private PlumperModifier(PlumperModifier source) : base(source)
    {
        Multiplier = source.Multiplier;
        AllowDecrementing = source.AllowDecrementing;
    }

    /// <summary>Cleared by whoever makes one during a turn, so that it outlives that turn.</summary>
    public bool DecrementThisTurn { get; set; } = true;

    public bool AllowDecrementing { get; set; } = true;

    public bool IsMax => Multiplier >= MAX_MULTIPLIER;

    public int GetMultiplier() => Multiplier;

    public void SetMultiplierValue(int value) => Multiplier = value;

    public void IncrementMultiplier(int amount, bool dragger)
    {
        // Cut to the room left before it is counted, so an undone drag takes back only what it
        // gave: at 8, an amount of 3 adds 1, and the undo returns to 8.
        amount = Math.Min(amount, MAX_MULTIPLIER - Multiplier);
        Multiplier += amount;
        if (dragger) _draggerAwardedCount += amount;
        DisplayComplete = false;
    }

    public void DecrementMultiplier(int amount)
    {
        if (Multiplier > 1)
        {
            Multiplier -= amount;
            rack.Notifications.RaiseAudio(DECREMENT_MULTIPLIER_SOUND);
        }

        if (RackPieceParent != null) RackPieceParent.DisplayDirty = true;
        DisplayDirty = true;
        DisplayComplete = false;
    }

    public void DecrementDraggerMultiplier()
    {
        if (_draggerAwardedCount > 0) DecrementMultiplier(_draggerAwardedCount);
        _draggerAwardedCount = 0;
    }

    public override RackPieceModifier Clone() => new PlumperModifier(this);

    public override void Serialize(Dictionary<string, object?> dict)
    {
        base.Serialize(dict);
        // This text differs from the class name, so whoever reads the data must look for it as it
        // stands.
        dict["Class"] = "MultiplierModifier";
        dict["Multiplier"] = Multiplier;
    }

    public override void Deserialize(Dictionary<string, object?> dict)
    {
        base.Deserialize(dict);
        Multiplier = OrvaneUtil.GetOrDefault(dict, "Multiplier", 0);
    }

    public override void EndOfTurn(bool didMove)
    {
        // Leaves before the reset below, so a cleared DecrementThisTurn stays cleared while
        // decrementing is off.
        if (!AllowDecrementing) return;
        if (didMove && DecrementThisTurn && !rack.Bonuses.wasMultiplierAwardedThisTurn(this)) DecrementMultiplier(1);
        DecrementThisTurn = true;
    }
}
