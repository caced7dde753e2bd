/*
 * Registers figures and effects under template paths, each with an animator that answers named
 * triggers. Most figures go through Build, which makes them rise from below, perform a move and
 * sink again. FriendsBeside copies such a template, fires its trigger, sets "hold" and waits until
 * a Done behaviour clears it. For the wizard it waits for the WizardExit event instead. Painters,
 * Push, Ride and Roar are put together separately.
 */
namespace CoreRack;

/// <summary>Friends who come in front of the board, do what they are good at, and say by their flag when that is done.</summary>
[TemplateBook]
internal static class FriendTemplates
{
    public const string Folder = "RackArt/Friends/";

    /// <summary>
    /// FriendsBeside fires a trigger of this same name, so the two strings must stay equal.
    /// </summary>
    public const string Trigger = "trigger";

    private const float DoneAfter = 1;

    /// <summary>The first time he enjoys it; after that nobody wants to wait for him.</summary>
    private const float LongSplash = 1.6f, ShortSplash = .4f;

    /// <summary>Also under a low board.</summary>
    private const float BelowScreen = 4;

    private const int InFront = 600;

    /// <summary>
    /// Name forms the template path, while Figure picks the puppet, so two friends can share one:
    /// Maneth and Gubbert both use "maneth", with different moves and the same height.
    /// </summary>
    private static readonly (string Name, string Figure, string Move, float Height)[] _friends =
    [
        ("Strawick", "strawick", "point", 3.6f), ("Ferrick", "ferrick", "work", 3.9f), ("Maneth", "maneth", "cheer", 4.6f), ("Lumara", "lumara", "cheer", 5),
        ("Gubbert", "maneth", "work", 4.6f), ("Quilla", "lumara", "point", 5), ("Tamsin", "marzel", "point", 3.6f), ("Thrower", "ferrick", "point", 3.9f),
    ];

    public static void Register()
    {
        foreach (var (name, figure, move, height) in _friends) Templates.Add(Folder + name, root => Build(root, figure, height, DoneAfter, (Trigger, move)));
        Templates.Add("VignettePrefabs/chr_pipkin_hollin_color_splash_gb", static root => Build(root, "pipkin", 2.6f, LongSplash, (Trigger, "cheer")));
        Templates.Add("VignettePrefabs/chr_pipkin_hollin_medallion_gb", static root => Build(root, "pipkin", 1.9f, ShortSplash, (Trigger, "point")));
        // The wizard answers two calls, each with a state and a move of its own.
        Templates.Add(Folder + "Wizard", static root =>
            Build(root, "lumara", 5, DoneAfter, (Game3DAnimationController.WizardGood, "cheer"), (Game3DAnimationController.WizardBad, "work"))
                .Add<Game3DAnimationController>());
        Templates.Add(Folder + "Witch", static root => Build(root, "ferrick", 3.9f, DoneAfter, (Trigger, "work")));
        Templates.Add(BrindlecrewPopup.TemplatePath, BuildPainters);
        Templates.Add(Folder + "Roar", static root => root.Ring(9, .5f, EffectPaintbox.Gold).Puffs(14, 6, .6f).LocalPosition = new(1.4f, 1.4f, -5));
        // The wind stays still until the trigger, blows for half a second and moves to Over, where
        // Done clears "hold" and so ends the wait.
        Templates.Add(Folder + "Push", static root =>
            root.AddChild("Wind", static wind => wind.Add<Animator>(static animator => animator.Table = new AnimatorTable(
                    new AnimatorState("Still"), new AnimatorState("Blows", new Clip("Blows", .5f), "Over"), new AnimatorState("Over", Behaviors: [new Done()]))
                .On(Trigger, "Blows").Knows("hold"))));
        Templates.Add(Folder + "Ride", static root =>
        {
            root.AddChild("Seat");
            // The trigger names and the states are crossed: spawn_left plays FromRight, which
            // starts at x = 8, and spawn_right plays FromLeft, which starts at x = -8.
            root.Add<Animator>(static animator => animator.Table = new AnimatorTable(
                    new AnimatorState("Waits"),
                    new AnimatorState("FromLeft", Ride(-1), "anim_end"),
                    new AnimatorState("FromRight", Ride(1), "anim_end"),
                    new AnimatorState("anim_end"))
                .On("spawn_left", "FromRight").On("spawn_right", "FromLeft"));
        });
    }

    /// <summary>
    /// Keys hold time, x and y. With side -1 the seat goes from (-8, 5) through (-2, 2.4) at 0.3
    /// seconds to (0, 0) at 0.55.
    /// </summary>
    private static Clip Ride(float side) => new Clip("Ride", .55f).Between(Ease.OutQuad).Move("Seat", (0, side * 8, 5), (.3f, side * 2, 2.4f), (.55f, 0, 0));

    /// <summary>Three of them, one behind the other, from one side of the board to the other.</summary>
    private static void BuildPainters(SceneObject root)
    {
        const float below = -1.75f, height = 1.35f;
        var crew = root.AddChild("Crew");
        for (var i = 0; i < 3; i++)
        {
            var painter = crew.AddChild("Painter");
            // The crew moves to the right, so each further painter trails by 1.2: they stand at 0,
            // -1.2 and -2.4.
            painter.LocalPosition = new(-1.2f * i, 0, 0);
            painter.Add<FigureRenderer>(renderer =>
            {
                (renderer.Figure, renderer.SortingOrder) = ("pipkin", InFront);
                if (renderer.Puppet is not { } puppet) return;
                // Dividing the puppet's height by the wanted height makes puppets of different
                // sizes fit: 270 high for 1.35 gives 200 per unit.
                renderer.PerUnit = puppet.Height / height;
                puppet.Play("walk");
            });
        }

        // The crew ends at 13.5 so that the last painter, 2.4 behind, gets as far as 11.1.
        var run = new Clip("Run", BrindlecrewPopup.Seconds).Move("Crew", (0, -2, below), (BrindlecrewPopup.Seconds, 13.5f, below));
        // Both orientations start the same run.
        root.Add<Animator>(animator =>
            animator.Table = new AnimatorTable(new AnimatorState("Runs", run)).On(BrindlecrewPopup.Landscape, "Runs").On(BrindlecrewPopup.Portrait, "Runs"));
    }

    /// <summary>
    /// Builds a "Friend" child whose animator goes from a called state to Goes and then Away. For a
    /// height of 3.6, the figure waits at y = -7.6, rises to -1.2 and sinks back within half a
    /// second. The rise takes at most 0.3 seconds of the given time and the rest is spent standing:
    /// 0.7 seconds of 1, or 0.1 of 0.4.
    /// </summary>
    private static SceneObject Build(SceneObject root, string figure, float height, float seconds, params (string Call, string Move)[] calls) => root.AddChild(
        "Friend",
        friend =>
        {
            friend.Add<Animator>(animator =>
            {
                animator.Table = new AnimatorTable(
                [
                    new AnimatorState("Away", new Clip("Away", .01f).Move("Figure", (0, 1.4f, -height - BelowScreen))),
                    new AnimatorState(
                        "Goes", new Clip("Goes", .5f).Between(Ease.InQuad).Move("Figure", (0, 1.4f, -1.2f), (.5f, 1.4f, -height - BelowScreen)),
                        "Away", Behaviors: [new Done()]),
                    .. calls.Select(call =>
                        new AnimatorState(
                            call.Call,
                            new Clip("Comes", seconds)
                                .Between(Ease.OutBack)
                                .Move("Figure", (0, 1.4f, -height - BelowScreen), (Math.Min(.3f, seconds), 1.4f, -1.2f)),
                            "Goes",
                            Behaviors: [new Does(call.Move), new AnimationStateBehavior { exitEvents = [AnimationStateBehavior.EventIdentifier.WizardExit] }])),
                ]).Knows("hold");
                // Trigger and state share one name, so each call leads straight to its own state.
                foreach (var (call, _) in calls) animator.Table.On(call, call);
            });
            // FriendsBeside moves the root and switches its first child on and off, so the offset
            // and the figure belong on this child.
            friend.LocalPosition = new(0, 0, -2);
            friend.AddChild("Figure").Add<FigureRenderer>(renderer =>
            {
                (renderer.Figure, renderer.SortingOrder) = (figure, InFront);
                if (renderer.Puppet is { } puppet) renderer.PerUnit = puppet.Height / height;
            });
        });

    /// <summary>
    /// Starts the puppet's move as its state is entered, while the figure is still rising. Without
    /// a puppet nothing is played.
    /// </summary>
    private sealed class Does(string move) : StateBehavior
    {
        protected override void OnEntered(Animator animator) => animator.Object.GetBelow<FigureRenderer>()?.Puppet?.Play(move);
    }

    /// <summary>
    /// Clears "hold" on entering its state. In Goes this happens when the friend starts to sink,
    /// not when he is gone. Without it, FriendsBeside would wait for its full limit of six seconds.
    /// </summary>
    private sealed class Done : StateBehavior
    {
        protected override void OnEntered(Animator animator) => animator.SetBool("hold", false);
    }
}
