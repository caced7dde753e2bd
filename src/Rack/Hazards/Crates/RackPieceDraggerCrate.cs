/*
 * Keeps a level of its own beside that of the base crate, and lowers it when a neighbour is
 * triggered or a splitter strikes. Trigger hands over to the base only once this level is below 1.
 */
namespace CoreRack;

/// <summary>A crate that is also worn down by what is cleared beside it.</summary>
public sealed class RackPieceDraggerCrate : RackPieceDragger
{
    private const float InFront = -1.5f;

    private CountdownModifier? _countModifier;

    /// <summary>
    /// Hides the base Level: code that holds this piece as a RackPieceDragger reads the other
    /// number.
    /// </summary>
    public new int Level { get; private set; }

    public override void Init(int x, int y, RackTarget? target)
    {
        base.Init(x, y, target);
        ClassName = "dragger_crate";
        IsPopAdjacentTriggerEnabled = true;
    }

    public override bool IsConsumeable() => _countModifier is not { Value: > 0 };

    public override Fruit? CreateFruit(SceneObject parent, float sortingOffset, bool skipVisuals) => base.CreateFruit(parent, InFront, skipVisuals);

    public override void AddCustomFruitParts()
    {
        SetCountdownModifier(Level, CountdownModifier.CountdownType.Dragger, true, false, false);
        _countModifier = GetCountdownModifier;
        AddCounter("DraggerCounters");
    }

    public override void OnNeighboringPieceTriggered(RackAction? parentAction, RackPiece neighborPieceTriggered)
    {
        if (Level > 0) SetLevel(Level - 1);
    }

    public override void Trigger(RackAction? parentAction, bool isDragChain)
    {
        if (WasSplitterTriggered) SetLevel(Level - 1);
        if (Level < 1) base.Trigger(null, false);
    }

    private void SetLevel(int level)
    {
        Level = level;
        // The counter takes a difference, not a value: showing 3 with a new level of 2, it is
        // lowered by 1.
        _countModifier?.DecrementValue(_countModifier.Value - level);
    }
}
