using System.Collections;
using static SocketObject.EVisibleState;

/// <summary>
/// A narrow window shows only a part of the room. When a spot gets its price where the player wouldn't see it, or Marzel beside it, the view goes there,
/// once nobody else wants anything from him.
/// </summary>
public sealed class PriceInView : Component
{
    private const float Pause = .4f;

    /// <summary>The buttons at the side and half a price, as a share of the screen's width.</summary>
    private const float Margin = .17f;

    /// <summary>Below Marzel, as a share of the screen's height.</summary>
    private const float Foot = .015f;

    /// <summary>Behind a price that was closed the view goes back to the middle of the room.</summary>
    private const float WayBack = 1;

    /// <summary>What has just been coloured in is looked at first.</summary>
    private const float Look = 5;

    /// <summary>For less the view doesn't move.</summary>
    private const float Least = .05f;

    private SocketObject? _priced;
    private bool _isToBeSeen;
    private float _looksUntil;

    /// <summary>Who looks at a price from near sees Marzel beside it, too.</summary>
    public static void Aim(Camera close, SocketObject spot)
    {
        RoomEdges.KeepInside(close);
        close.Object.Position += new Vector3(FindShift(close, spot), FindDrop(close, spot), 0);
    }

    /// <summary>Where the player's own camera looks when he comes to a spot: a lesson about it may begin at once, and nothing moves then.</summary>
    public static Vector3 FocusOn(Camera own, SocketObject spot)
    {
        var point = spot.Object.Position + spot.kStarFocusOffset;
        own.Object.Position = own.Object.Position with { X = point.X };
        Aim(own, spot);
        return point with { X = own.Object.Position.X };
    }

    protected override void OnCreated()
    {
        SocketManager.SocketObjectVisualChanged += OnVisualChanged;
        Screen.Resized += OnResized;
    }

    protected override void OnFirstRun() => StartRoutine(Watch());

    protected override void OnDestroyed()
    {
        SocketManager.SocketObjectVisualChanged -= OnVisualChanged;
        Screen.Resized -= OnResized;
    }

    private void OnResized() => _isToBeSeen = true;

    private void OnVisualChanged(SocketObject spot, SocketObject.EVisibleState state, bool onStart, bool isMoment)
    {
        if (HasPrice(state)) (_priced, _isToBeSeen) = (spot, true);
    }

    private static bool HasPrice(SocketObject.EVisibleState state) => state is Unlocked_CannotAfford or Unlocked_CanAfford;

    /// <summary>Marzel is to be seen, too, as far as the price stays in sight.</summary>
    private static float FindShift(Camera view, SocketObject spot)
    {
        var price = PlaceOf(spot);
        var (at, unit) = (view.WorldToViewport(price).X, view.WorldToViewport(price + Vector3.UnitX).X - view.WorldToViewport(price).X);
        var shift = at is < Margin or > 1 - Margin ? price.X - view.Object.Position.X : 0;
        if (WalkPlans.BesideNext(spot.SocketId) is { } marzel) shift += SeenWhole.FindShift(view, marzel, shift);
        return Math.Clamp(shift, (at - 1 + Margin) / unit, (at - Margin) / unit);
    }

    /// <summary>What hangs high on the wall doesn't leave his feet below the window.</summary>
    private static float FindDrop(Camera view, SocketObject spot)
    {
        if (WalkPlans.BesideNext(spot.SocketId) is not { } marzel) return 0;
        var at = view.WorldToViewport(marzel).Y;
        return MathF.Min(0, (at - Foot) / (view.WorldToViewport(marzel + Vector3.UnitY).Y - at));
    }

    private static Vector3 PlaceOf(SocketObject spot) => (spot.PriceAnchor.OrNull() ?? spot.Object).Position;

    private IEnumerator Watch()
    {
        var pause = Wait.Seconds(Pause);
        while (true)
        {
            yield return pause;
            if (World.Get<SocketUnlockDialog>().Exists())
            {
                while (World.Get<SocketUnlockDialog>().Exists()) yield return pause;
                yield return Wait.Seconds(WayBack);
                _isToBeSeen = true;
            }

            if (World.Get<SocketDialog>().Exists()) _looksUntil = StageClock.Now + Look;
            if (!_isToBeSeen || StageClock.Now < _looksUntil || !ZoneEnd.IsQuiet()) continue;
            _isToBeSeen = false;
            if (_priced.Exists()
                && HasPrice(_priced.VisibleState)
                && JXRtsCameraController.Instance.OrNull() is { } player
                && RoomCameraManager.Instance.OrNull()?.MyCamera.OrNull() is { } view)
            {
                var shift = FindShift(view, _priced);
                if (MathF.Abs(shift) > Least) player.FocusAtLocation(new(view.Object.Position.X + shift, player.Object.Position.Y, PlaceOf(_priced).Z));
            }
        }
    }
}
