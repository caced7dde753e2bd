/*
 * Builds one still scene out of four independent demonstrations, all started in Build and then
 * left to run by themselves. The dots, the walker and the box are driven by tweens on their
 * objects; the ball is driven by a clip through an Animator. Nothing is shared between them but
 * the camera, which is made first.
 */
using System.Numerics;
using Stage;

namespace Gallery;

/// <summary>All eases side by side, a thing on a smooth path, a sequence that goes on for ever, and a clip that squashes, turns and fades.</summary>
[TemplateBook]
internal static class Motion
{
    public static void Register() => Scenes.Add("Motion", Build);

    private static void Build()
    {
        Paint.Camera();
        foreach (var ease in Enum.GetValues<Ease>())
        {
            // The ease's number gives both row and colour: number 10 sits at 4.6 - 3 = 1.6 and, as
            // 10 % 3 is 1, takes C0392B.
            var dot = Paint.Sprite(
                Paint.Spot, -8, 4.6f - (int)ease * .3f, 0, Color.Hex((int)ease % 3 == 1 ? "C0392B" : (int)ease % 3 == 2 ? "2980B9" : "27AE60"));
            dot.Object.LocalScale = new(.3f);
            dot.Object.MoveTo(new Vector2(-3, dot.Object.LocalPosition.Y), 2).With(ease).Repeat(toAndFro: true);
        }

        var walker = Paint.Sprite(Paint.Arrow, 0, 3, 0, Color.Hex("8E44AD")).Object;
        // The last point is where the walker starts, (0, 3), so a repeat begins without a jump.
        Vector3[] points = [new(3, 4.5f, 0), new(6, 2, 0), new(3, 1, 0), new(0, 3, 0)];
        walker.MoveAlong(points, 3).With(Ease.Linear).Repeat();
        foreach (var point in points) Paint.Sprite(Paint.Spot, point.X, point.Y, 1, Color.Hex("D7BDE2")).Object.LocalScale = new(.4f);

        var box = Paint.Sprite(Paint.Frame, 0, -2, 0, Color.Hex("E67E22")).Object;
        // Join runs the turn together with the move before it, while Append waits for what came
        // earlier. The box ends at (0, -2) after a full turn, just as it began, so the repeat is
        // seamless.
        new Sequence(box).Append(box.MoveTo(new Vector2(5, -2), .6f).With(Ease.OutBack)).Join(box.TurnBy(-360, .6f)).Append(box.Punch(.4f, .5f))
            .Append(box.MoveTo(new Vector2(0, -2), .6f).With(Ease.InOutCubic)).Rest(.3f).Repeat();

        var ball = new SceneObject("ball") { LocalPosition = new(2.5f, -4.5f, 0) };
        ball.AddChild("paint").Add<SpriteRenderer>(s => (s.Picture, s.Color, s.PerUnit) = (Paint.Spot, Color.Hex("16A085"), 64));
        // The clip finds its target by the child's name, "paint", and moves that child while the
        // ball keeps its place. The scale is the same at 0 and 1, so the loop closes.
        var bounce = new Clip("Bounce", 1, loops: true)
            .Between(Ease.OutQuad).Move("paint", (0, 0, 0), (.45f, 0, 1.6f)).Between(Ease.InQuad).Move("paint", (.45f, 0, 1.6f), (.9f, 0, 0))
            .Between(Ease.InOutSine)
            .Scale("paint", (0, 1.2f, .8f), (.2f, .9f, 1.1f), (.85f, .95f, 1.05f), (1, 1.2f, .8f))
            .Fade("paint", (0, 1), (.45f, .5f), (.9f, 1));
        ball.Add<Animator>(animator => animator.Table = new AnimatorTable(new AnimatorState("Bouncing", bounce)));
    }
}
