/*
 * Stands a chute over a spawning cell and shows in its window what will fall next. Build makes the
 * chute, its window and a hidden pouring mark, then fills the window from the feature's next piece
 * or from the letters of the level's definition. After that FadeOutIndicator and OnEndTurn take
 * turns: the first empties the window and shows the pouring, the second brings in the next piece.
 * Both go by _isFadedOut, so a repeated call does nothing.
 */
using System.Collections;

namespace CoreRack;

/// <summary>The chute above its cell, with what it brings in its window.</summary>
public sealed class RackSpawnerIndicator : RackPicture
{
    /// <summary>So much of it is above the cells, in cells.</summary>
    public const float Height = .76f;

    private const int MostPictures = 3;
    private const float Above = .88f;
    private const float Size = .95f;
    private const float Window = .5f;
    private const float FadeTime = .5f;
    private const float InFront = -5.2f;

    private RackFeatureSpawners _feature = null!;
    private Vector2 _cell;
    private SceneObject _grid = null!;
    private SceneObject _pouring = null!;
    private bool _isFadedOut;

    public static RackSpawnerIndicator Build(SceneObject parent, RackFeatureSpawners feature, Vector2 cell, RackFeatureSpawners.SpawnerDef spawner)
    {
        var chute = parent.AddChild("Spawner");
        (chute.LocalPosition, chute.LocalScale) = (new Vector3(cell.X, cell.Y + Above, InFront), new Vector3(Size));
        chute.AddMark("Chute", "RackItem_CustomSpawner");
        var indicator = chute.Add<RackSpawnerIndicator>();
        (indicator._feature, indicator._cell, indicator._grid) = (feature, cell, chute.AddChild("Window"));
        indicator._pouring = chute.AddMark("Pouring", "RackItem_CustomSpawner_Pouring", z: -.01f).Object;
        indicator._pouring.IsActive = false;
        indicator._grid.LocalPosition = new Vector3(0, .05f, -.02f);
        // The feature, cell and window must be set by now, because drawing reads them. Letters
        // from the definition serve only for this first look; OnEndTurn asks the feature for the
        // piece.
        if (spawner.indicatorDynamic) indicator.DrawV2Indicator();
        else indicator.Draw(spawner.indicator, spawner.indicatorP);
        return indicator;
    }

    /// <summary>The piece that it showed falls out of it.</summary>
    public void FadeOutIndicator()
    {
        if (_isFadedOut) return;
        _isFadedOut = true;
        _grid.DestroyChildren();
        _pouring.IsActive = true;
    }

    /// <summary>The next one rolls into the window.</summary>
    public void OnEndTurn()
    {
        if (!_isFadedOut) return;
        _isFadedOut = false;
        _pouring.IsActive = false;
        DrawV2Indicator();
        StartRoutine(FadeIn());
    }

    private void DrawV2Indicator()
    {
        _grid.DestroyChildren();
        // With no next piece the window stays empty, as its old pictures are already gone.
        if (_feature.GetNextPiece(_cell) is not { } piece) return;
        var type = piece.isPiecePaintFruit ? RackPiece.SpecialType.PaintFruit : piece.isPieceSeeker ? RackPiece.SpecialType.Seeker : RackPiece.SpecialType.NA;
        // The first match wins, so a barrel is drawn as a basket whatever else it is. Prized fruit
        // and bombs share 'p', which adds the bubble.
        Show(
            piece.isPieceBarrel ? 'b' : piece is RackPieceRover ? 'r' : piece.isPiecePrizedFruit || piece.isPieceBomb ? 'p' : ' ', piece.FoodIndex,
            type, piece.GetSplitter?.Direction, 0, 1);
    }

    private void Draw(string colors, string specials)
    {
        var count = Math.Min(MostPictures, colors.Length);
        for (var i = 0; i < count; i++)
        {
            // The two strings are read in step. Specials may be shorter than colors: "abc" with
            // "h" gives a horizontal splitter on the first fruit and plain fruit for the others.
            var special = i < specials.Length ? specials[i] : ' ';
            Show(
                special,
                RackColorSet.ConvertFruitCodeToIndex(colors[i]),
                special switch { 'l' => RackPiece.SpecialType.PaintFruit, 's' => RackPiece.SpecialType.Seeker, _ => RackPiece.SpecialType.NA },
                special switch
                {
                    'h' => SplitterModifier.DirectionEnum.Horizontal,
                    'v' => SplitterModifier.DirectionEnum.Vertical,
                    'x' => SplitterModifier.DirectionEnum.Cross,
                    _ => null
                },
                i, count);
        }
    }

    private void Show(char special, int color, RackPiece.SpecialType type, SplitterModifier.DirectionEnum? splitter, int place, int count)
    {
        // Baskets and rovers ignore the colour. Without a picture nothing is added, and the place
        // in the row stays empty.
        var picture = special switch
        {
            'b' => PictureAtlas.Find("RackItem_Basket"),
            'r' => PictureAtlas.Find("RackItem_Rover_1"),
            _ => View.OrNull()?.FruitMan.OrNull()?.GetFruitSpriteRenderer(color, type)?.Picture,
        };
        if (picture == null) return;
        // The row is centred on the window. Three pictures stand at -.3, 0 and .3 with scale .35;
        // a single one stands at 0 with scale .5.
        var thing = _grid.AddChild("Next");
        (thing.LocalPosition, thing.LocalScale) =
            (new Vector3((place - (count - 1) / 2f) * Window * .6f, 0, 0), new Vector3(count > 1 ? Window * .7f : Window));
        thing.AddPiece(picture);
        if (special is 'o' or 'p') thing.AddMark("Bubble", "RackItem_PrizedFruit", z: -.01f);
        if (splitter is { } direction) View.OrNull()?._splitterManager.OrNull()?.AddMarkerForCustomSpawnerIndicator(thing, direction, color);
    }

    private IEnumerator FadeIn()
    {
        for (var time = 0f; time < FadeTime; time += Time.deltaTime)
        {
            _grid.LocalScale = new Vector3(time / FadeTime);
            yield return null;
        }

        // The loop ends before the scale reaches 1, so the full size is set here.
        _grid.LocalScale = Vector3.One;
    }
}
