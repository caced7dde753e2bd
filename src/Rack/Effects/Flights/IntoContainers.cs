/*
 * Draws pieces flying into containers or to a goal, the messengers that fetch pieces, the glow on
 * awaited pieces and the contents of containers. OnCreated ties each of these to a sign of the
 * board, and nothing else starts them. The two flight routines keep no time of their own: they
 * read the share from the flight in each frame and stop when it is no longer in the air or their
 * object is gone.
 */
using System.Collections;

namespace CoreRack;

/// <summary>Pieces that fly in a high bow into crates and baskets, turning round once, with their shadows on the board; and what fetches them.</summary>
[ShownOnBoard]
public sealed class IntoContainers : RackPicture
{
    private const int FRUIT_FLY_SORT_ORDER = 400;
    private const int FRUIT_LAND_SORT_ORDER = 222;
    private const float FlightDepth = -10.1f;
    private const float StartDepth = -0.2f;
    private const float BeginsToLand = 0.9f;
    private const float RimOfCrate = 0.15f;
    private const float RimOfBasket = 0.25f;
    private const float SizeOfContents = 0.9f;

    private static readonly Vector3 _insideBasket = new(0, 0.3f, 0);
    private static readonly Vector3 _behindPicture = new(0, 0, 0.1f);

    /// <summary>
    /// Holds at most one glow for a piece; Mark alone adds and removes them.
    /// </summary>
    private readonly Dictionary<RackPiece, SceneObject> _glows = [];

    protected override void OnCreated()
    {
        rack.Signs.Plays<FetchFlight>(EffectToFruit);
        rack.Signs.Plays<ContainerFlight>(FruitToBarrel);
        rack.Signs.PieceAwaited += Mark;
        rack.Signs.ContentsShown += ShowContents;
    }

    private IEnumerator EffectToFruit(FetchFlight flight)
    {
        if (Templates.Find("RackArt/Effects/RackItem_dragger_Fly")?.Copy(View.OrNull()?.FruitRootTransform) is not { } messenger) yield break;
        var animator = messenger.GetBelow<Animator>(true);
        animator.OrNull()?.SetTrigger("Fire");
        while (flight.IsInTheAir && messenger.Exists())
        {
            messenger.LocalPosition = new Vector3(Vector2.Lerp(flight.From, flight.To, flight.Share), 0);
            SpriteUtil.SetSortingOrder(messenger, -1);
            yield return null;
        }

        animator.OrNull()?.SetTrigger("Destroy"); // then it goes by itself
    }

    private void Mark(RackPiece piece, bool isAwaited)
    {
        // The old glow goes first in either case, so marking a piece twice doesn't stack two
        // glows.
        if (_glows.Remove(piece, out var old) && old.Exists()) old.Destroy();
        if (!isAwaited
            || piece.fruit.OrNull()?.SpriteChild.OrNull() is not { } picture
            || Templates.Find("RackArt/RackItem_Selected_Glow")?.Copy(picture) is not { } glow)
            return;
        glow.LocalPosition += _behindPicture;
        _glows[piece] = glow;
    }

    private IEnumerator FruitToBarrel(ContainerFlight flight)
    {
        if (flight.Piece?.fruit.OrNull() is not { } fruit) yield break;
        // TakeOff has to run before the start is read, because it changes the piece's depth.
        var (thing, shadow) = (fruit.Object, TakeOff(fruit));
        var start = thing.LocalPosition;
        // Only a flight without a container on a drag-only level goes to a figure in front of the
        // board; it then keeps the flight depth to its end.
        var isForBasket = flight.Container != null || !rack.isDragOnlyLevel();
        var landing = new Vector3(flight.Container == null ? Host.PlaceOfGoal(rack, flight.Goal, true) : flight.To, 0);
        // The piece ends a little above the landing point, at the rim, while its shadow goes to
        // the landing point itself.
        var end = landing with
        {
            Y = landing.Y + (flight.Container is { isPieceDragger: true } ? RimOfCrate : RimOfBasket),
            Z = isForBasket ? flight.Container?.fruit.OrNull()?.Object.LocalPosition.Z ?? 0 : FlightDepth
        };
        var top = new Vector3((start.X + landing.X) / 2, flight.Height + Math.Max(start.Y, end.Y), isForBasket ? FlightDepth : (start.Z + FlightDepth) / 2);
        // Degrees per second for one full turn: a flight of 2 seconds turns at 180. A piece
        // without a target turns too, and a flight of no length doesn't, which avoids dividing by
        // zero.
        var turn = flight.Seconds > 0 && flight.Piece.RackTarget is not { RotateOnFlyTo: false } ? 360 / flight.Seconds : 0;
        while (flight.IsInTheAir && fruit.Exists())
        {
            var share = flight.Share;
            // In the last tenth the piece drops from the flying order to the lower landing order.
            if (share > BeginsToLand && isForBasket) fruit.SetSortingOrder(FRUIT_LAND_SORT_ORDER);
            // Into a basket the size goes from 1 to 2 and back to 1. Towards a figure it only
            // grows, to about 1.28 halfway and 1.4 at the end.
            var size = isForBasket ? 1 + MathF.Sin(MathF.PI * share) : 1 + 0.4f * MathF.Sin(MathF.PI / 2 * share);
            (thing.LocalPosition, thing.LocalScale) = (MathUtil.GetBezierPoint(start, top, end, share), new Vector3(size, size, 0));
            thing.Turn(Vector3.UnitZ, turn * Time.deltaTime);
            if (shadow.Exists())
            {
                var shrink = 1 - 0.1f * MathF.Sin(MathF.PI * share);
                (shadow.LocalPosition, shadow.LocalScale) = (Vector3.Lerp(start, landing, share), new Vector3(shrink, shrink, 1));
                shadow.Turn(Vector3.UnitZ, turn * Time.deltaTime);
            }

            yield return null;
        }

        // The shadow is an object of its own and must go however the loop ended; the container's
        // animation plays only after a real landing.
        if (shadow.Exists()) shadow.Destroy();
        if (flight.HasLanded) flight.Container?.fruit.OrNull()?.MyAnimator.OrNull()?.SetTrigger("Land");
    }

    /// <summary>
    /// Strips the piece of what shouldn't fly with it and lifts it above the others. The caller
    /// owns the returned shadow, which may be null, and has to destroy it. Drops keep their
    /// counter.
    /// </summary>
    private static SceneObject? TakeOff(Fruit fruit)
    {
        fruit.DestroyShakeEffect();
        var shadow = PiecesInFlight.CreateLaunchedFruitShadow(fruit);
        if (fruit.Piece is { isPieceDrop: false } piece) piece.RemoveCounter();
        fruit.RemovePlumperObject();
        fruit.Object.LocalPosition = fruit.Object.LocalPosition with { Z = StartDepth };
        fruit.SetSortingOrder(FRUIT_FLY_SORT_ORDER);
        return shadow;
    }

    private static void ShowContents(RackPiece container, int foodIndex)
    {
        // Without a picture of the container, or if it yields no contents, nothing is shown.
        if (container.fruit.OrNull()?.AddContents(foodIndex) is not { } contents) return;
        (contents.LocalPosition, contents.LocalScale) = (_insideBasket, new Vector3(SizeOfContents));
        if (contents.GetBelow<SpriteRenderer>(true) is { } sprite) sprite.SortingOrder = 2;
    }
}
