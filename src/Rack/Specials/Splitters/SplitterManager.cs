namespace CoreRack;

/// <summary>
/// Keeps the marks that show which way splitters will fire: one for each visual. A splitter that fires is
/// spent, so its piece no longer carries it.
/// </summary>
public sealed class SplitterManager : RackPart
{
    private const string kSpliiterMarkerPrefabName = "RackArt/Effects/SplitterMarker";
    private const float InFrontOfFruit = -0.005f;

    private readonly Dictionary<Fruit, SplitterMarker> _fruitToSplitterMarkerLookup = [];
    private RackView _rackView = null!;

    /// <summary>Marks the splitters with which the board begins.</summary>
    public void PreStart(RackView rackView)
    {
        _rackView = rackView;
        foreach (var piece in rackView.Rack.PieceManager.RackPiecesList)
            if (piece?.GetSplitter is { } splitter) AddMarker(piece.fruit, splitter.Direction, true);
    }

    public void AddMarker(Fruit? fruit, SplitterModifier.DirectionEnum direction, bool isShown)
    {
        if (!fruit.Exists()) return;
        if (direction == SplitterModifier.DirectionEnum.Cross) CoreRackSettings.IncrementGatheringEventBonus(RackNotifications.GatherType.MagicBeam);
        if (GetMarker(fruit) != null) return;
        var color = fruit.Piece?.FoodIndex ?? -1;
        var marker = CreateMarker(fruit.SpriteChild.OrNull() ?? fruit.Object, direction, color, isShown);
        marker.Fruit = fruit;
        _fruitToSplitterMarkerLookup[fruit] = marker;
        fruit.Piece?.SetSortingOffset(InFrontOfFruit);
        marker.Tint(fruit._color);
        var place = fruit.Position;
        if (rack.CoordIsOnScreen((int)place.X, (int)place.Y)) marker.TriggerAnimator(SplitterMarker.kAnimTriggerActivate);
    }

    /// <summary>A mark without a piece: it tells what a spawner will bring next.</summary>
    public void AddMarkerForCustomSpawnerIndicator(SceneObject parent, SplitterModifier.DirectionEnum direction, int color) =>
        CreateMarker(parent, direction, color, true).TriggerAnimator(SplitterMarker.kAnimTriggerActivate);

    public SplitterMarker? GetMarker(Fruit? fruit) =>
        fruit.Exists() && _fruitToSplitterMarkerLookup.TryGetValue(fruit, out var marker) && marker.Exists() ? marker : null;

    public void RemoveMarker(Fruit fruit)
    {
        if (_fruitToSplitterMarkerLookup.Remove(fruit, out var marker)) marker.Release(0);
    }

    /// <summary>Takes the mark away. Without firing, the piece still carries the splitter.</summary>
    public void RemoveSplitter(SplitterModifier splitter, bool fire)
    {
        if (splitter.RackPieceParent is not { fruit: { } fruit } piece || piece.GetSplitter != splitter) return;
        if (!_fruitToSplitterMarkerLookup.Remove(fruit, out var marker) || !marker.Exists()) return;
        if (!fire)
        {
            marker.Release(0);
            return;
        }

        marker.Fire(_rackView);
        Notifications.RaisePrizedFruitGather(1, RackNotifications.GatherType.MagicBeam);
        Notifications.RaiseSplitterTrigger();
    }

    /// <summary>The end of a drag takes over the splitters on its way; two of them make a cross.</summary>
    public void ReassignSplitter(Fruit from, Fruit to)
    {
        if (GetMarker(from) is not { } marker) return;
        _fruitToSplitterMarkerLookup.Remove(from);
        if (GetMarker(to) != null)
        {
            marker.Release(0);
            ConvertMarkerToBothDirections(to);
            return;
        }

        _fruitToSplitterMarkerLookup[to] = marker;
        marker.SetFruit(to);
    }

    /// <summary>A second splitter has come onto a piece that has one.</summary>
    public void ConvertMarkerToBothDirections(Fruit? fruit)
    {
        if (!fruit.Exists() || fruit.Piece?.GetSplitter is not { } splitter || GetMarker(fruit) is not { HasSeveralBeams: false } marker) return;
        marker.MakeCross(GetSplitterMarkerFromPool(marker.Object, SplitterMarker.Upright, fruit.Piece.FoodIndex));
        splitter.Direction = splitter.ActiveDirection = SplitterModifier.DirectionEnum.Cross;
    }

    private SplitterMarker CreateMarker(SceneObject parent, SplitterModifier.DirectionEnum direction, int color, bool isShown)
    {
        var angles = GetAngles(direction);
        var main = GetSplitterMarkerFromPool(parent, angles[0], color);
        var marker = main.GetOrAdd<SplitterMarker>();
        marker.PreStart(direction, isShown);
        marker.Register(main, false);
        for (var i = 1; i < angles.Length; i++) marker.Register(GetSplitterMarkerFromPool(main, angles[i], color), direction == SplitterModifier.DirectionEnum.Cross);
        return marker;
    }

    /// <summary>Each beam is an object of its own; all but the first hang below that.</summary>
    private static float[] GetAngles(SplitterModifier.DirectionEnum direction) => direction switch
    {
        SplitterModifier.DirectionEnum.Vertical => [SplitterMarker.Upright],
        SplitterModifier.DirectionEnum.Cross => [0, SplitterMarker.Upright],
        SplitterModifier.DirectionEnum.EightWay => [0, 45, -45, SplitterMarker.Upright],
        SplitterModifier.DirectionEnum.DiagonalCorners => [-45, 45],
        _ => [0],
    };

    /// <summary>Fresh each time: none is used twice. Without graphics it is there, but empty.</summary>
    private SceneObject GetSplitterMarkerFromPool(SceneObject parent, float angle, int color)
    {
        var template = DisableGraphics ? null : Templates.Find(kSpliiterMarkerPrefabName);
        var beam = template?.Copy(parent) ?? new SceneObject("", parent);
        beam.Name = SplitterMarker.ObjectName;
        beam.LocalPosition = SplitterMarker.InFront;
        beam.Angle = angle;
        beam.LocalScale = Vector3.One;
        if (template == null) return beam;
        var name = rack.ColorSet.GetColorHintName(color, "") + "_Splitter";
        foreach (var binder in beam.AllBelow<RackStateSwitchBinder>(true))
        {
            binder.BindState(name + "X");
            binder.BindState(name + (angle == 0 ? "H" : "V"));
        }

        // Upright arrows are painted upright, so that the light falls on them from above.
        if (beam.Get<SplitterMarker>()?.MarkerVisual.OrNull() is { } visual) visual.Object.Angle = angle == 0 ? 0 : -SplitterMarker.Upright;
        return beam;
    }
}
