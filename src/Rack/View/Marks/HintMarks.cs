namespace CoreRack;

/// <summary>The pieces of a hint sway. Along the way of a drag the cells are lit, too.</summary>
[ShownOnBoard]
public sealed class HintMarks : RackPicture
{
    private const string kHintAnimPoolName = "HintAnimPool";
    private const int kHintPoolSize = 8;

    private readonly List<SceneObject> _hintModifiers = [];

    protected override void OnCreated()
    {
        GameObjectPoolManager.CreatePool(kHintAnimPoolName, "RackItem_Hint", kHintPoolSize, false, true, JXAssetManager.CachePolicy.EvictManually, false);
        rack.Signs.MoveHinted += cells => Highlight(cells, true, true);
        rack.Signs.DragHinted += ShowDrag;
        rack.Signs.HintEnded += Clear;
    }

    private void ShowDrag(List<Vector2> cells)
    {
        foreach (var cell in cells)
        {
            if (rack.GetPiece(cell)?.fruit.OrNull() is not { } fruit) continue;
            fruit.SetDim(false);
            rack.CreateCellIndicator(cell, SelectionResult.HighlightColor);
        }

        Highlight(cells.Skip(1), false, false);
    }

    private void Highlight(IEnumerable<Vector2> cells, bool cycleAnimation, bool scale)
    {
        foreach (var cell in cells)
        {
            if (rack.GetPiece(cell)?.fruit.OrNull() is not { } fruit) continue;
            fruit.SetDim(false);
            if (fruit.ChildFxList.OrNull()?.AddFromPool(kHintAnimPoolName) is not { } pulse) continue;
            pulse.Get<RackItem_Hint>()?.Reset(cycleAnimation, scale);
            _hintModifiers.Add(pulse);
        }
    }

    private void Clear()
    {
        foreach (var modifier in _hintModifiers)
            if (modifier.Exists()) modifier.Get<ChildFxNode>()?.Remove(0);
        _hintModifiers.Clear();
    }
}
