namespace CoreRack;

/// <summary>The ground of a goal to which the player drags the pieces himself.</summary>
[ShownOnBoard]
public sealed class GoalPens : RackPicture
{
    private const float OnGround = .04f;

    protected override void OnFirstRun()
    {
        foreach (var goal in rack.Targets ?? [])
        {
            if (!goal.HasPen) continue;
            var area = goal.PenRect;
            Object.AddChild("Pen", pen =>
            {
                pen.LocalPosition = new(area.Center, OnGround);
                pen.Add<SpriteRenderer>(ground =>
                    (ground.Picture, ground.Kind, ground.Size, ground.Color) = (PictureAtlas.Find("well"), SpriteKind.Sliced, area.Size,
                        Color.White.Fade(.6f)));
            });
        }
    }
}
