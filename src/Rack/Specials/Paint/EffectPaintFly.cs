using System.Collections;

namespace CoreRack;

/// <summary>Throws a drop of paint in a bow onto a cell. What carries the drop is a piece of its colour, which stays hidden.</summary>
public sealed class EffectPaintFly : RackPart
{
    private const string sPaintMissileTemplateName = "RackArt/Effects/RackItem_Paint_Fly";
    private const string kAnimTriggerFire = "Fire";
    private const string kAnimTriggerDestroy = "Destroy";
    private const float TicksPerSecond = 60;
    private const float AboveAll = -10;
    private const float FlightDepth = -0.2f;
    private const int InFront = -1;
    private const int FlyingOrder = 400;
    private const int LandingOrder = 300;
    private const float BeginsToLand = 0.9f;

    private Template? _paintMissileTemplate;

    /// <summary>A drop of the usual kind has the piece's colour.</summary>
    private bool _changeColor = true;

    private Fruit? _fruit;
    private Vector3 _targetPosition;
    private Action<bool, Fruit?, Vector2>? _finishedCallback;

    /// <summary>The callback hears whether it has arrived.</summary>
    public void Initialize(Fruit? fruit, Vector3 targetPosition, Action<bool, Fruit?, Vector2>? finishedCallback, string? flyTemplateName)
    {
        (_fruit, _targetPosition, _finishedCallback) = (fruit, targetPosition, finishedCallback);
        _changeColor = flyTemplateName == null;
        if (!DisableGraphics) _paintMissileTemplate = JXAssetManager.LoadPrefab(flyTemplateName ?? sPaintMissileTemplateName);
        StartRoutine(Fly());
    }

    private IEnumerator Fly()
    {
        var target = new Vector2(_targetPosition.X, _targetPosition.Y);
        if (!_fruit.Exists())
        {
            Finish(false, target);
            yield break;
        }

        var missile = AttachMissile(_fruit);
        _fruit.IsInFlyingState = true;
        var sprite = FindDrawn<SpriteRenderer>(_fruit, missile);
        var mesh = FindDrawn<MeshRenderer>(_fruit, missile);
        var start = _fruit.Object.LocalPosition with { Z = FlightDepth };
        var duration = FindDuration(start);
        if (sprite.Exists()) (sprite.SortingOrder, sprite.IsEnabled) = (FlyingOrder, false);
        if (mesh.Exists()) mesh.IsEnabled = false;
        for (var time = 0f; duration > 0 && time <= duration;)
        {
            if (!_fruit.Exists())
            {
                Finish(false, target);
                yield break;
            }

            time += Time.deltaTime;
            var share = Math.Clamp(time / duration, 0, 1);
            if (share > BeginsToLand && sprite.Exists()) sprite.SortingOrder = LandingOrder;
            PlaceOnBow(_fruit.Object, start, _targetPosition, time, duration, share);
            yield return null;
        }

        if (_fruit.Exists()) Land(_fruit, target);
        if (sprite.Exists()) sprite.SortingOrder = 0;
        if (mesh.Exists()) mesh.IsEnabled = true;
        Release(missile);
        Finish(true, target);
    }

    /// <summary>What draws the piece itself, not what it carries.</summary>
    private static T? FindDrawn<T>(Fruit fruit, SceneObject? missile) where T : Component
    {
        foreach (var child in fruit.Object.Children)
            if (child != missile && child.GetBelow<T>() is { } drawn) return drawn;
        return null;
    }

    private static void PlaceOnBow(SceneObject thing, Vector3 start, Vector3 end, float time, float duration, float share)
    {
        var size = 1 + MathF.Sin(MathF.PI * share);
        thing.LocalPosition = new Vector3(FallingBow.At(start, end, time, duration), AboveAll);
        thing.LocalScale = new Vector3(size, size, 0);
    }

    /// <summary>Drawn from the board's chance, so that a replay takes as long.</summary>
    private float FindDuration(Vector3 start)
    {
        float shortest = JXProtoDatabase.GetSetting("Paint_Fly_Duration_Min"), longest = JXProtoDatabase.GetSetting("Paint_Fly_Duration_Max");
        return (rack.RandomInt((int)(longest - shortest)) + (int)shortest) / TicksPerSecond;
    }

    private SceneObject? AttachMissile(Fruit fruit)
    {
        if (_paintMissileTemplate == null) return null;
        var missile = _paintMissileTemplate.Copy(fruit.Object);
        SpriteUtil.SetSortingOrder(missile, InFront);
        missile.Get<Animator>()?.SetTrigger(kAnimTriggerFire);
        if (_changeColor) PaintedIn.Show(rack, missile, fruit);
        return missile;
    }

    /// <summary>It stays behind, and goes when its animation has ended.</summary>
    private static void Release(SceneObject? missile)
    {
        if (!missile.Exists()) return;
        missile.SetParent(missile.Parent.OrNull()?.Parent, keepWorldPlace: true);
        if (missile.Get<Animator>() is { } animator) animator.SetTrigger(kAnimTriggerDestroy);
        else missile.Destroy();
    }

    private void Land(Fruit fruit, Vector2 target)
    {
        if (fruit.Piece is { FrostCount: > 0 } piece)
        {
            piece.BreakFrostLayer();
            piece.Position = target;
        }
        else
        {
            rack.PopCellMud(target);
        }

        fruit.Object.LocalPosition = _targetPosition;
        fruit.Object.LocalScale = Vector3.One;
    }

    private void Finish(bool hasArrived, Vector2 target)
    {
        _finishedCallback?.Invoke(hasArrived, _fruit.OrNull(), target);
        Object.Destroy();
    }
}
