using System.Collections;

namespace CoreRack;

/// <summary>Somebody brings a seeker onto its cell.</summary>
public sealed record SeekerRide(RackPiece Seeker);

/// <summary>Who brings seekers. They stand on their cells from the first moment; only their pictures fly.</summary>
[ShownOnBoard]
public sealed class SeekerRides : RackPicture
{
    private const float InFront = -10.1f;
    private const float LongestFlight = 2.5f;

    protected override void OnCreated() => rack.Signs.Plays<SeekerRide>(Bring);

    private IEnumerator Bring(SeekerRide ride)
    {
        if (ride.Seeker.fruit.OrNull() is not { } fruit
            || View.OrNull() is not { } view
            || JXAssetManager.LoadPrefab(CoreRackSettings.GetSetting("BalloonDrop_AddSeekers_PrefabName"))?.Copy(view.FruitRootTransform) is not { } bringer)
            yield break;
        var cell = ride.Seeker.Position;
        bringer.LocalPosition = new Vector3(cell, InFront);
        fruit.Object.SetParent(bringer.Children[0], false);
        fruit.Object.LocalPosition = Vector3.Zero;
        var animator = bringer.GetBelow<Animator>();
        if (animator.Exists()) animator.SetTrigger((int)cell.X > rack.Width / 2 ? "spawn_left" : "spawn_right");
        for (var time = 0f; animator.Exists() && animator.StateName != "anim_end" && time < LongestFlight; time += Time.deltaTime) yield return null;
        if (fruit.Exists())
        {
            fruit.Object.SetParent(view.FruitRootTransform, false);
            fruit.Object.LocalPosition = new Vector3(cell, 0);
        }

        if (bringer.Exists()) bringer.Destroy();
    }
}
