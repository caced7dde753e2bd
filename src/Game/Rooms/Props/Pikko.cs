/// <summary>The little bird looks in at the window of every room, and has something to sing when somebody taps at it.</summary>
internal static class Pikko
{
    private const float Size = .95f;

    private const string Looking = "Pikko", Blinking = "Pikko_Blinking", Singing = "Pikko_Singing";

    private static AnimatorTable Moods => new AnimatorTable(
            new("Sitting", new Clip("Sitting", .1f).Show("Body/Picture", (0, Looking))), // still, so that the picture needn't be drawn for him
            new("Blink", new Clip("Blink", .5f).Show("Body/Picture", (0, Blinking), (.14f, Looking), (.3f, Blinking), (.42f, Looking)), "Sitting"),
            new("Hop", new Clip("Hop", .7f).Scale("Body", (0, 1, 1), (.1f, 1.08f, .88f), (.25f, .95f, 1.06f), (.45f, 1.08f, .9f), (.7f, 1, 1))
                .Move("Body", (0, 0, 0), (.1f, 0, 0), (.27f, 0, .16f), (.43f, 0, 0)), "Sitting"),
            new(
                "Tilt",
                new Clip("Tilt", 1.6f)
                    .Turn("Body", (0, 0), (.2f, 11), (1.3f, 11), (1.6f, 0))
                    .Show("Body/Picture", (0, Looking), (.7f, Blinking), (.82f, Looking)),
                "Sitting"),
            new(
                "Sing",
                new Clip("Sing", 1.1f).Show("Body/Picture", (0, Singing), (.12f, Looking), (.16f, Singing), (.37f, Looking), (.42f, Singing), (.85f, Looking))
                .Scale(
                    "Body", (0, 1, 1), (.06f, .94f, 1.1f), (.14f, 1, 1), (.22f, .94f, 1.1f), (.38f, 1, 1), (.5f, .92f, 1.12f), (.8f, .95f, 1.08f),
                    (1.1f, 1, 1)),
                "Sitting",
                Behaviors: [new PlaySoundBehavior { SoundId = "PikkoSings" }]))
        .On("Blink", "Blink").On("Hop", "Hop").On("Tilt", "Tilt").On("Sing", "Sing").On("emoji_tap", "Sing");

    public static void Build(SceneObject zone, RoomPlan plan) => zone.AddChild("Pikko", bird =>
    {
        (bird.LocalPosition, bird.Layer) = (RoomSpace.At(plan.Perch.X, plan.Perch.Y), Layers.Index("Sockets"));
        bird.AddChild("Body", static body => body.AddChild("Picture", static picture =>
        {
            picture.LocalPosition = new(0, Size * .4f, 0);
            // Before what hangs at his window, behind what stands in the room.
            picture.Add<SpriteRenderer>(static sprite =>
                (sprite.Picture, sprite.Size, sprite.SortingOrder) = (PictureAtlas.Find(Looking), new(Size), RoomSpace.ThingOrder));
        }));
        bird.Add<HitArea>(static area => (area.Center, area.Size) = (new(0, Size * .4f, 0), new(Size * .8f, Size, .0001f)));
        bird.Add<Animator>(static animator => animator.Table = Moods);
        // Before what moves him: a tap belongs to the first who takes it.
        bird.Add<EmojiTapTrigger>(tap => (tap.EmojiConfig, tap.BubbleAttach) = (
            PeopleTemplates.WordsOf("Pikko"), bird.AddChild("Words", static head => head.LocalPosition = new(0, Size * .9f, 0))));
        bird.Add<RoomObject>(static prop =>
            (prop.IdleAnimTriggers, prop.TouchAnimTriggers, prop.RandomWaitTimeMinSec, prop.RandomWaitTimeMaxSec) = (
                ["Blink", "Blink", "Hop", "Tilt"], ["Sing"], 2, 5));
    });
}
