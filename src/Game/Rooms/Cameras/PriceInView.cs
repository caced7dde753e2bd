using System.Collections;
using static SocketObject.EVisibleState;

/// <summary>
/// A narrow window shows only a part of the room. When a spot gets its price where the player wouldn't see it, the view goes there, once nobody else
/// wants anything from him.
/// </summary>
public sealed class PriceInView : Component
{
    private const float Pause = .4f;

    /// <summary>Half a price, as a share of the screen's width.</summary>
    private const float Margin = .13f;

    private SocketObject? _priced;

    protected override void OnCreated() => SocketManager.SocketObjectVisualChanged += OnVisualChanged;

    protected override void OnFirstRun() => StartRoutine(Watch());

    protected override void OnDestroyed() => SocketManager.SocketObjectVisualChanged -= OnVisualChanged;

    private void OnVisualChanged(SocketObject spot, SocketObject.EVisibleState state, bool onStart, bool isMoment)
    {
        if (state is Unlocked_CannotAfford or Unlocked_CanAfford) _priced = spot;
    }

    private IEnumerator Watch()
    {
        var pause = Wait.Seconds(Pause);
        while (true)
        {
            yield return pause;
            if (!_priced.Exists() || !ZoneEnd.IsQuiet()) continue;
            if (JXRtsCameraController.Instance.OrNull() is { } player && RoomCameraManager.Instance.OrNull()?.MyCamera.OrNull() is { } view)
            {
                var price = (_priced.PriceAnchor.OrNull() ?? _priced.Object).Position;
                if (view.WorldToViewport(price).X is < Margin or > 1 - Margin) player.FocusAtLocation(price with { Y = player.Object.Position.Y });
            }

            _priced = null;
        }
    }
}
