/*
 * Holds a number on a piece that falls by one at each end of turn with a move, for the Tornado and
 * Wizard types only. EndOfTurn drives it: a pending skip is used up first, then DecrementValue
 * runs, and at 0 CountdownComplete queues the tornado action if the type is a tornado one.
 * EndOfRackUpdate turns TornadoCollapse into Tornado, and until then such a countdown stands
 * still.
 */
namespace CoreRack;

/// <summary>Counts turns down on a piece.</summary>
public sealed class CountdownModifier : RackPieceModifier
{
    public enum CountdownType
    {
        Tornado = 0,

        /// <summary>Made during a collapse: a tornado from the next turn on.</summary>
        TornadoCollapse = 1,

        Dragger = 2,
        Wizard = 3,
    }

    private CountdownType _type;

    /// <summary>Off, it lets one end of turn pass without counting.</summary>
    private bool _decrementEnabled;

    /// <summary>What stands there when the level begins counts from the first turn on, what comes later from the second.</summary>
    public CountdownModifier(RackPiece? parent, CountdownType type, bool forceDecrement, bool skipNextDecrement) : base(parent)
    {
        _type = type;
        // A requested skip wins over forceDecrement. The rack is reached through the parent, so a
        // null parent works only when one of the two flags is true.
        _decrementEnabled = !skipNextDecrement && (forceDecrement || !rack.IsOpened);
    }

    private CountdownModifier(CountdownModifier source) : base(source)
    {
        _type = source._type;
        _decrementEnabled = source._decrementEnabled;
        Value = source.Value;
    }

    public int Value { get; set; } = 1;
    public CountdownType Type => _type;
    public bool IsEndOfTurnCounterType => _type is CountdownType.Tornado or CountdownType.Wizard;

    public bool SkipNextDecrement
    {
        get => !_decrementEnabled;
        set => _decrementEnabled = !value;
    }

    public void DecrementValue(int amount)
    {
        // There is no clamp below, but EndOfTurn takes off 1 at a time, so from a positive value
        // it meets 0 exactly.
        if (Value <= 0) return;
        Value -= amount;
        if (RackPieceParent != null) RackPieceParent.DisplayDirty = true;
        DisplayDirty = true;
        DisplayComplete = false;
    }

    /// <summary>A tornado sets off; the others are read by who waits for them.</summary>
    public void CountdownComplete()
    {
        if (_type is CountdownType.Tornado or CountdownType.TornadoCollapse) RackActionTornadoFruit.QueueAction(rack, null, RackPieceParent);
    }

    public override RackPieceModifier Clone() => new CountdownModifier(this);

    public override void Serialize(Dictionary<string, object?> dict)
    {
        base.Serialize(dict);
        dict["Class"] = nameof(CountdownModifier);
        dict["Type"] = $"{_type}";
        dict["Value"] = Value;
        dict["SkipNextDecrement"] = SkipNextDecrement;
    }

    public static bool IsWritten(Dictionary<string, object?> dict) => OrvaneUtil.GetOrDefault(dict, "Class", "") == nameof(CountdownModifier);

    /// <summary>
    /// Deserialize leaves the type alone, so it has to be read here and given to the constructor. A
    /// missing or unknown name gives Tornado.
    /// </summary>
    public static CountdownType ReadType(Dictionary<string, object?> dict) =>
        Enum.TryParse<CountdownType>(OrvaneUtil.GetOrDefault(dict, "Type", ""), out var type) ? type : CountdownType.Tornado;

    public override void Deserialize(Dictionary<string, object?> dict)
    {
        base.Deserialize(dict);
        Value = OrvaneUtil.GetOrDefault(dict, "Value", 0);
        SkipNextDecrement = OrvaneUtil.GetOrDefault(dict, "SkipNextDecrement", false);
    }

    public override void EndOfRackUpdate()
    {
        if (_type != CountdownType.TornadoCollapse) return;
        _type = CountdownType.Tornado;
        // This also cancels a pending skip, so the next EndOfTurn with a move already counts.
        _decrementEnabled = true;
    }

    public override void EndOfTurn(bool didMove)
    {
        // The skip is used up even without a move. With Value 2 and a skip pending, three turns
        // with moves leave 2, 1 and 0, and a tornado sets off at the third.
        if (!_decrementEnabled)
        {
            _decrementEnabled = true;
            return;
        }

        if (!didMove || !IsEndOfTurnCounterType) return;
        DecrementValue(1);
        if (Value == 0) CountdownComplete();
    }
}
