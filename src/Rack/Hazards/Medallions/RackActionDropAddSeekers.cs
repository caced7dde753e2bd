using System.Collections;

namespace CoreRack;

/// <summary>Rockets come in from the sides and take the places of fruit of their colour.</summary>
public sealed class RackActionDropAddSeekers : RackActionDropChange
{
    private const float LongestFlight = 2.5f;
    private const float LongestWait = 3;
    private const float ShrinkTime = 0.3f;
    private const float InFront = -10.1f;

    private int _activeSpawns;

    protected override string? Friend => null;
    protected override float SecondsBetween => 0.15f;

    public static RackAction? QueueAction(Rack rack, RackAction? parent, RackFeatureBalloonDrops.DropInfo info) =>
        rack.OrNull()?.ActionManager.QueueAction<RackActionDropAddSeekers>(parent, info);

    protected override IEnumerator End()
    {
        for (var waited = 0f; _activeSpawns > 0 && waited < LongestWait; waited += Time.deltaTime) yield return null;
    }

    protected override void Change(RackPiece piece, RackView view)
    {
        var (cell, color) = (piece.Position, piece.FoodIndex);
        StartRoutine(ShrinkAndDestroyFruit(piece.fruit, ShrinkTime, false, false));
        var level = _target!.BalloonLevelMin + rack.RandomInt(_target.BalloonLevelMax - _target.BalloonLevelMin + 1);
        if (rack.MakeRackPiece(cell, null, "", level, true, RackPiece.SpecialType.Seeker, color, 0) is not { } seeker || rack.Show(seeker) is not { } fruit) return;
        if (!rack.DisableGraphics && JXAssetManager.LoadPrefab(CoreRackSettings.GetSetting("BalloonDrop_AddSeekers_PrefabName"))?.Copy(view.FruitRootTransform) is { } ride)
            StartRoutine(Ride(fruit, cell, ride, view));
    }

    /// <summary>The piece stands on its cell from the first moment; only its picture flies.</summary>
    private IEnumerator Ride(Fruit fruit, Vector2 cell, SceneObject ride, RackView view)
    {
        _activeSpawns++;
        ride.LocalPosition = new Vector3(cell, InFront);
        fruit.IsInFlyingState = true;
        fruit.Object.SetParent(ride.Children[0], false);
        fruit.Object.LocalPosition = Vector3.Zero;
        var animator = ride.GetBelow<Animator>();
        if (animator.Exists()) animator.SetTrigger((int)cell.X > rack.Width / 2 ? "spawn_left" : "spawn_right");
        for (var time = 0f; animator.Exists() && animator.StateName != "anim_end" && time < LongestFlight; time += Time.deltaTime) yield return null;
        if (fruit.Exists())
        {
            fruit.Object.SetParent(view.FruitRootTransform, false);
            fruit.Object.LocalPosition = new Vector3(cell, 0);
            fruit.IsInFlyingState = false;
        }

        if (ride.Exists()) ride.Destroy();
        _activeSpawns--;
    }
}
