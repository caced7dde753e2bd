using System.Collections;

namespace CoreRack;

/// <summary>The last leap of who has run along a way, through the door, which closes behind him.</summary>
[ShownOnBoard(typeof(RackFeaturePaths))]
public sealed class RunnerAtHome : RackPicture
{
    private const string Idle = "idle";
    private const string Close = "close";
    private const float Hop = 0.6f;

    protected override void OnCreated() => rack.Signs.RunnerCameHome += (runner, house) => StartRoutine(Enter(runner, house));

    private IEnumerator Enter(RackPiece runner, RackPiece house)
    {
        if (runner.fruit.OrNull() is not { } visual) yield break;
        runner.SetAnimationTrigger(Idle);
        yield return HopIn(visual.Object, house.Position);
        house.SetAnimationTrigger(Close);
        Notifications.RaiseRackAudioEvent(RackNotifications.RackAudioEventType.PathEvent, "pathEndClose");
    }

    private static IEnumerator HopIn(SceneObject runner, Vector2 door)
    {
        var start = runner.LocalPosition;
        for (var time = 0f; time < Hop && runner.Exists(); time += Time.deltaTime)
        {
            var way = time / Hop;
            runner.LocalPosition = new Vector3(Vector2.Lerp(new Vector2(start.X, start.Y), door, way) + new Vector2(0, MathF.Sin(MathF.PI * way) / 2), start.Z);
            var scale = Math.Clamp(2 * (1 - way), 0, 1);
            runner.LocalScale = new Vector3(scale, scale, 1);
            yield return null;
        }

        if (runner.Exists()) runner.LocalScale = Vector3.Zero;
    }
}
