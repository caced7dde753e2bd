/*
 * Keeps the visible arrows in step with the splitters on the pieces. PreStart marks the pieces
 * that have arrows already and then listens to the rack's signs, which report when a mark is set,
 * taken off, crossed, handed on or fired. The lookup ties each fruit to its marker, so handing on
 * a mark means moving the entry to another key. CreateMarker puts a marker together from beam
 * objects, which SplitterMarker then animates, fires and releases.
 */
namespace CoreRack;

/// <summary>The arrows on pieces that carry splitters, one mark for each, and what is seen when they fire.</summary>
public sealed class SplitterManager : RackPicture
{
    private const string kSpliiterMarkerPrefabName = "RackArt/Effects/SplitterMarker";
    private const float InFrontOfFruit = -0.005f;

    private readonly Dictionary<Fruit, SplitterMarker> _fruitToSplitterMarkerLookup = [];

    /// <summary>Marks the splitters with which the board begins, and those that come.</summary>
    public void PreStart()
    {
        // Call this once: a second run would subscribe the handlers again, and one sign would then
        // make two markers. The list may hold nulls.
        foreach (var piece in rack.PieceManager.RackPiecesList)
            if (piece?.SplitterMark != null) AddMarker(piece, true);
        var signs = rack.Signs;
        signs.SplitterMarked += AddMarker;
        signs.SplitterUnmarked += RemoveMarker;
        signs.SplitterCrossed += ConvertMarkerToBothDirections;
        signs.SplitterHandedOn += ReassignSplitter;
        signs.SplitterFired += Fire;
    }

    /// <summary>A mark without a piece: it tells what a spawner will bring next.</summary>
    public void AddMarkerForCustomSpawnerIndicator(SceneObject parent, SplitterModifier.DirectionEnum direction, int color) =>
        CreateMarker(parent, direction, color, true).TriggerAnimator(SplitterMarker.kAnimTriggerActivate);

    /// <summary>
    /// An entry can outlast its marker's object, so finding it is not enough.
    /// </summary>
    public SplitterMarker? GetMarker(Fruit? fruit) =>
        fruit.Exists() && _fruitToSplitterMarkerLookup.TryGetValue(fruit, out var marker) && marker.Exists() ? marker : null;

    private void AddMarker(RackPiece piece, bool isShown)
    {
        // MarkSplitter sets the mark before it raises the sign, and PreStart checks for it, so the
        // mark can be read here without a test.
        var fruit = piece.fruit!;
        var marker = CreateMarker(fruit.SpriteChild.OrNull() ?? fruit.Object, piece.SplitterMark!.Value, piece.FoodIndex, isShown);
        marker.Fruit = fruit;
        _fruitToSplitterMarkerLookup[fruit] = marker;
        piece.SetSortingOffset(InFrontOfFruit);
        marker.Tint(fruit._color);
        // A piece outside the screen gets its marker, but not the animation of its arrival.
        if (rack.CoordIsOnScreen((int)piece.Position.X, (int)piece.Position.Y)) marker.TriggerAnimator(SplitterMarker.kAnimTriggerActivate);
    }

    private void RemoveMarker(RackPiece piece)
    {
        if (_fruitToSplitterMarkerLookup.Remove(piece.fruit!, out var marker)) marker.Release(0);
    }

    private void Fire(RackPiece piece, SplitterModifier splitter)
    {
        // The entry goes before the beams start, so the fruit is free for a new marker while the
        // old one plays to its end.
        if (_fruitToSplitterMarkerLookup.Remove(piece.fruit!, out var marker) && marker.Exists()) marker.Fire(piece, splitter);
    }

    private void ReassignSplitter(RackPiece from, RackPiece to)
    {
        // The old entry is removed even if its marker is gone; then the other piece gets none.
        if (!_fruitToSplitterMarkerLookup.Remove(from.fruit!, out var marker) || !marker.Exists()) return;
        _fruitToSplitterMarkerLookup[to.fruit!] = marker;
        marker.SetFruit(to.fruit!);
    }

    private void ConvertMarkerToBothDirections(RackPiece piece)
    {
        // The marker stays and gains one more beam below its own object.
        if (GetMarker(piece.fruit) is { } marker) marker.MakeCross(GetSplitterMarkerFromPool(marker.Object, SplitterMarker.Upright, piece.FoodIndex));
    }

    private SplitterMarker CreateMarker(SceneObject parent, SplitterModifier.DirectionEnum direction, int color, bool isShown)
    {
        var angles = GetAngles(direction);
        var main = GetSplitterMarkerFromPool(parent, angles[0], color);
        var marker = main.GetOrAdd<SplitterMarker>();
        marker.PreStart(isShown);
        // The marker's own object comes first in its list. It has to be there before a cross is
        // registered, because that hides the arrows of the beams listed so far.
        marker.Register(main, false);
        for (var i = 1; i < angles.Length; i++)
            marker.Register(GetSplitterMarkerFromPool(main, angles[i], color), direction == SplitterModifier.DirectionEnum.Cross);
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

    /// <summary>Fresh each time: none is used twice.</summary>
    private SceneObject GetSplitterMarkerFromPool(SceneObject parent, float angle, int color)
    {
        // Without the template a bare object is returned, to which CreateMarker can still add a
        // SplitterMarker.
        var template = Templates.Find(kSpliiterMarkerPrefabName);
        var beam = template?.Copy(parent) ?? new SceneObject("", parent);
        beam.Name = SplitterMarker.ObjectName;
        beam.LocalPosition = SplitterMarker.InFront;
        beam.Angle = angle;
        beam.LocalScale = Vector3.One;
        if (template == null) return beam;
        // For a hint name N this binds N_SplitterX, and then N_SplitterH at angle 0 or N_SplitterV
        // at any other angle, diagonals included.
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
