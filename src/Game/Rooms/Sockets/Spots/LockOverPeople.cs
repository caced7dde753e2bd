using System.Collections;

/// <summary>A lock lies over the whole room. It isn't seen while somebody stands before its drawing: else it would hang on his face.</summary>
internal sealed class LockOverPeople : Component
{
    private const float Pause = .1f, FadeSeconds = .15f, Size = 36;

    protected override void OnEnabled() => StartRoutine(Watch());

    private IEnumerator Watch()
    {
        var (panel, pause) = (Get<Panel>()!, Wait.Seconds(Pause));
        panel.Alpha = 1;
        for (var isSeen = true; ;)
        {
            yield return pause;
            var isFree = RoomCameraManager.Instance.OrNull()?.MyCamera.OrNull() is not { } room
                || !WalkerFigure.IsAnybodyAt(Rect.Around(InSight.On(room, Object.Position), new(Size)));
            if (isFree != isSeen) panel.FadeTo((isSeen = isFree) ? 1 : 0, FadeSeconds);
        }
    }
}
