using System.Collections;

namespace CoreRack;

/// <summary>The bugs that sit on fruit and fly on.</summary>
[ShownOnBoard(typeof(RackFeatureJitterbugs))]
public sealed class BugsOnFruit : RackPicture
{
    private const string BugPath = "RackArt/RackItem_Jitterbug";
    private const float Depth = -14;
    private const float FallSeconds = 2;
    private const float FallSpeed = 25;

    private readonly Dictionary<Vector2, SceneObject> _bugs = [];
    private SceneObject _ground = null!;

    public override void UpdateVisibleTiles(int bottomRow, int topRow, int leftColumn, int rightColumn) =>
        CoreRackUtilityLibrary.UpdateVisibleTiles(_bugs, bottomRow, topRow, leftColumn, rightColumn);

    protected override void OnCreated()
    {
        _ground = View!.BackgroundObject.AddChild("Jitterbugs");
        rack.Signs.BugCame += Come;
        rack.Signs.BugsMoved += Move;
        rack.Signs.BugDied += Die;
    }

    private void Come(Vector2 start, Vector2 cell, float delay)
    {
        var bug = Templates.Find(BugPath)!.Copy(_ground);
        bug.LocalPosition = new Vector3(start, Depth);
        _bugs[cell] = bug;
        if (start != cell) StartRoutine(Fly(bug, start, cell, delay));
    }

    private void Move(List<(Vector2 From, Vector2 To)> moves, float interval)
    {
        var flying = moves.ConvertAll(move => _bugs.Remove(move.From, out var bug) ? bug : null);
        for (var i = 0; i < moves.Count; i++)
        {
            if (flying[i].OrNull() is not { } bug) continue;
            _bugs[moves[i].To] = bug;
            StartRoutine(Fly(bug, moves[i].From, moves[i].To, i * interval));
        }
    }

    private void Die(Vector2 cell)
    {
        if (_bugs.Remove(cell, out var bug)) StartRoutine(FallDie(bug));
    }

    /// <summary>Out and in again along a spiral.</summary>
    private static IEnumerator Fly(SceneObject bug, Vector2 start, Vector2 end, float delay)
    {
        if (delay > 0) yield return new WaitForSeconds(delay);
        SetTrigger(bug, "fly");
        var way = start - end;
        var startAngle = MathF.Atan2(way.Y, way.X);
        for (var time = 0f; time < RackFeatureJitterbugs.FlightSeconds && bug.Exists(); time += Time.deltaTime)
        {
            var left = 1 - time / RackFeatureJitterbugs.FlightSeconds;
            var angle = startAngle + MathF.Tau * (1 - left * left);
            bug.LocalPosition = new Vector3(end + way.Length() * left * left * new Vector2(MathF.Cos(angle), MathF.Sin(angle)), Depth);
            yield return null;
        }

        if (!bug.Exists()) yield break;
        bug.LocalPosition = new Vector3(end, Depth);
        SetTrigger(bug, "land");
    }

    private static IEnumerator FallDie(SceneObject bug)
    {
        SetTrigger(bug, "die");
        var velocity = new Vector2(Random.Shared.NextSingle() * 10 - 5, 10);
        for (var time = 0f; time < FallSeconds && bug.Exists(); time += Time.deltaTime)
        {
            velocity.Y -= FallSpeed * Time.deltaTime;
            bug.LocalPosition += new Vector3(velocity * Time.deltaTime, 0);
            yield return null;
        }

        if (bug.Exists()) bug.Destroy();
    }

    private static void SetTrigger(SceneObject bug, string trigger)
    {
        if (bug.Get<Animator>() is { } animator) animator.SetTrigger(trigger);
    }
}
