/*
 * Shows a fruit being chosen and carried to its container. EffectToFruit sends the missile, if
 * there is a template for one, and then hangs the glow and the selection animation on the fruit;
 * RemoveSelectionEffects takes these away again. FruitToBarrel lifts the fruit off through
 * TakeOff, moves it and its shadow frame by frame, and ends in Completed. The steps share
 * _fruitPosition and _barrelPosition, and the fruit is checked again after waits because it can
 * vanish meanwhile.
 */
using System.Collections;

namespace CoreRack;

/// <summary>The missile that fetches the piece, the glow on it, and its arc into the basket.</summary>
public sealed partial class RackActionFruitToContainer
{
    /// <summary>
    /// The fruit flies with the first order and changes to the second in the last tenth of its way,
    /// unless it only grows.
    /// </summary>
    private const int FRUIT_FLY_SORT_ORDER = 400;
    private const int FRUIT_LAND_SORT_ORDER = 222;
    private const float MissileTime = 0.6f;

    /// <summary>In front of all that stands on the board.</summary>
    private const float FlightDepth = -10.1f;

    /// <summary>
    /// Static, so the templates are looked up once and serve later actions too. They can be null,
    /// and each use allows for that.
    /// </summary>
    private static Template? _shadowTemplate;
    private static Template? _rackitemSelectedGlowTemplate;
    private static Template? _fruitAnimationTemplate;

    private SceneObject? _glow;
    private SceneObject? _fruitAnimation;
    private SceneObject? _shadow;

    protected override void Setup()
    {
        base.Setup();
        if (rack.DisableGraphics) return;
        _shadowTemplate ??= Templates.Find("RackArt/RackItem_Shadow");
        _rackitemSelectedGlowTemplate ??= Templates.Find("RackItem_Selected_Glow");
        _fruitAnimationTemplate ??= Templates.Find("RackItem_Selected");
    }

    /// <summary>
    /// The second check is needed because the missile takes several frames, in which the fruit or
    /// its sprite may have gone.
    /// </summary>
    private IEnumerator EffectToFruit()
    {
        if (!_fruit.Exists()) yield break;
        if (_template != null) yield return FlyMissile(_template);
        if (!_fruit.Exists() || !_fruit.SpriteChild.Exists()) yield break;
        _glow = _rackitemSelectedGlowTemplate?.Copy(_fruit.SpriteChild);
        // Smaller z lies further in front, so this puts the glow behind the sprite.
        if (_glow.Exists()) _glow.LocalPosition += new Vector3(0, 0, 0.1f);
        if (_fruit.ChildFxList.Exists() && _fruitAnimationTemplate != null) _fruitAnimation = _fruit.ChildFxList.AddTemplateObject(_fruitAnimationTemplate);
    }

    private IEnumerator FlyMissile(Template template)
    {
        if (_fruit!.Piece is { isPieceBarrel: true })
        {
            // Depth follows the row: y = 5 gives z = -0.6. The missile takes its own depth from
            // this value below, so it has to be set first.
            _fruitPosition.Z = _fruitPosition.Y * -0.1f - 0.1f;
            _fruit.Object.LocalPosition = _fruitPosition;
        }

        var missile = template.Copy(_fruit.Object.Parent);
        var start = _barrelPosition with { Z = _fruitPosition.Z };
        var control = FindMissileCurve();
        missile.LocalPosition = start;
        var animator = missile.GetBelow<Animator>(true);
        if (animator.Exists()) animator.SetTrigger("Fire");
        for (var left = MissileTime; left > 0;)
        {
            left -= Time.deltaTime;
            // With 0.15 seconds left t is 0.75. The last frame can push the remaining time below
            // zero, hence the limit of 1.
            var t = Math.Min(1 - left / MissileTime, 1);
            if (missile.Exists())
            {
                missile.LocalPosition = _linear ? Vector3.Lerp(start, _fruitPosition, t) : MathUtil.GetBezierPoint(start, control, _fruitPosition, t);
                SpriteUtil.SetSortingOrder(missile, -1);
            }

            yield return null;
        }

        if (animator.Exists()) animator.SetTrigger("Destroy");
    }

    /// <summary>To the left or to the right, as it comes.</summary>
    private Vector3 FindMissileCurve()
    {
        // The control point lies slightly behind the barrel and a full way's length to one side.
        // For a way of (4, 0, 0) it is the barrel's position plus (-0.4, -4, 0) or (-0.4, 4, 0).
        var way = _fruitPosition - _barrelPosition;
        var aside = Vector3.Cross(way, Vector3.UnitZ);
        // Normalizing a zero vector would give NaN; this happens when both positions share x and
        // y.
        if (aside.LengthSquared() > 0) aside = Vector3.Normalize(aside);
        // This draws from the shared generator and not from the board's RandomInt, so the picture
        // doesn't shift the board's sequence.
        if (Random.Shared.NextSingle() < 0.5f) aside = -aside;
        return _barrelPosition - 0.1f * way + way.Length() * aside;
    }

    private void RemoveSelectionEffects()
    {
        if (_glow.Exists()) _glow.Destroy();
        if (!_fruitAnimation.Exists()) return;
        // The fruit's effect list holds the animation, so it is removed through the list while
        // that exists, and destroyed directly otherwise.
        if (_fruit.Exists() && _fruit.ChildFxList.Exists()) _fruit.ChildFxList.Remove(_fruitAnimation);
        else _fruitAnimation.Destroy();
    }

    private IEnumerator FruitToBarrel()
    {
        if (!_fruit.Exists())
        {
            // Even without a fruit the callback must be called and the action ended, or whoever
            // waits for it would hang.
            Completed();
            yield break;
        }

        // Has to come before the positions are read below, since it sets _fruitPosition anew.
        TakeOff(_fruit);
        float duration = CoreRackSettings.GetSetting(_isDrag ? "Orchel_Dragger_Fly_Duration" : "Orchel_Basket_Fly_Duration");
        float height = CoreRackSettings.GetSetting(_isDrag ? "Orchel_Dragger_Fly_Height" : "Orchel_Basket_Fly_Height");
        var growsOnly = rack.isDragOnlyLevel() && !_barrel.Exists();
        var (start, end) = (_fruitPosition, _barrelPosition);
        var way = end - start;
        // Raised only after the way was taken: the fruit lands a little above the barrel's
        // position, while the shadow runs to the position itself.
        end.Y += _barrel.OrNull()?.Piece is { isPieceDragger: true } ? 0.15f : 0.25f;
        if (growsOnly) end.Z = FlightDepth;
        // Halfway across, and above the higher end: with ends at y = 2 and 5 and a height of 3,
        // the control point is at y = 8.
        var control = new Vector3(start.X + way.X * 0.5f, height + Math.Max(start.Y, end.Y), growsOnly ? (start.Z + FlightDepth) * 0.5f : FlightDepth);
        // One full turn over the flight: 0.5 seconds gives a rate of 720. A piece without a target
        // turns too; only RotateOnFlyTo set to false stops it.
        var turn = duration > 0 && _fruit.Piece?.RackTarget is not { RotateOnFlyTo: false } ? 360 / duration : 0;
        // A duration of zero still gives one pass, with t = 1, so the fruit reaches its end point.
        for (var time = 0f; time <= duration && _fruit.Exists();)
        {
            time += Time.deltaTime;
            var t = duration > 0 ? Math.Min(time / duration, 1) : 1;
            if (t > 0.9f && !growsOnly) _fruit.SetSortingOrder(FRUIT_LAND_SORT_ORDER);
            // Growing only, the fruit ends at 1.4 times its size; otherwise it doubles by the
            // middle and is back to 1 on landing.
            var scale = growsOnly ? 1 + 0.4f * MathF.Sin(MathF.PI / 2 * t) : 1 + MathF.Sin(MathF.PI * t);
            _fruit.Object.LocalPosition = MathUtil.GetBezierPoint(start, control, end, t);
            _fruit.Object.LocalScale = new Vector3(scale, scale, 0);
            _fruit.Object.Turn(Vector3.UnitZ, turn * Time.deltaTime);
            if (_shadow.Exists())
            {
                var shrink = 1 - 0.1f * MathF.Sin(MathF.PI * t);
                _shadow.LocalScale = new Vector3(shrink, shrink, 1);
                _shadow.LocalPosition = start + way * t;
                _shadow.Turn(Vector3.UnitZ, turn * Time.deltaTime);
            }

            yield return null;
        }

        Completed();
    }

    /// <summary>
    /// Frees the fruit from its cell's effects and brings it to the front. Mud, tile capture and
    /// path tiles are skipped for a piece that was already scored, but its sugar is taken either
    /// way.
    /// </summary>
    private void TakeOff(Fruit fruit)
    {
        fruit.IsInFlyingState = true;
        fruit.DestroyShakeEffect();
        _shadow = _shadowTemplate?.Copy(fruit.Object.Parent);
        if (_shadow.Exists())
        {
            _shadow.LocalPosition = _fruitPosition;
            SpriteUtil.SetSortingOrder(_shadow, 0);
            if (_shadow.Get<SpriteRenderer>() is { } sprite) sprite.Picture = fruit.Object.GetBelow<SpriteRenderer>()?.Picture;
        }

        rack.Notifications.RaiseAudio("FruitLaunch");
        if (fruit.Piece is { } piece)
        {
            if (!piece.WasScored)
            {
                rack.PopCellMud(piece.Position);
                RackActionCaptureTile.QueueAction(rack, null, piece.Position);
                RackActionUpdatePathTiles.QueueAction(rack, null, piece);
            }

            TakeSugar(piece);
            if (!piece.isPieceDrop) piece.RemoveCounter();
        }

        fruit.RemovePlumperObject();
        // Read anew from the object, with a fixed depth; this becomes the start of the arc.
        _fruitPosition = fruit.Object.LocalPosition with { Z = -0.2f };
        fruit.Object.LocalPosition = _fruitPosition;
        fruit.SetSortingOrder(FRUIT_FLY_SORT_ORDER);
    }
}
