/*
 * Registers the bomb under the path by which RackActionDBSuperBlast shows it: a mark and a set of
 * particles hang under one root, and an Animator leads from Falls to Bursts, where PlaysParticles
 * is attached.
 */
namespace CoreRack;

/// <summary>The bomb that comes with a purchase of moves: it falls onto the middle of the board, shivers, and bursts.</summary>
[TemplateBook]
internal static class SuperBlastTemplates
{
    private const float Size = 2.6f;

    public static void Register() => Templates.Add(RackActionDBSuperBlast.Bomb, static root =>
    {
        root.AddMark("Bomb", "RackItem_Bomb", scale: Size).SortingLayer = SortingLayers.Index("GameBoardFx");
        root.AddChild("Burst").Flash(12, .5f, EffectPaintbox.Gold).Ring(8, .5f).Puffs(18, 7, 1.4f).Sparks(26, 12, .6f);
        foreach (var particles in root.AllBelow<ParticleSystem>(true)) particles.SortingLayer = SortingLayers.Index("GameBoardFx");
        // Falls takes 2 seconds, the action's UntilBurst, and Bursts 0.2, so both fit into its
        // BombTime of 2.5. Bursts starts at the scale of 1.3 where Falls ends, so the bomb doesn't
        // jump in size.
        root.Add<Animator>(static animator => animator.Table = new AnimatorTable(
                new("Away", new Clip("Away", 0).Fade("Bomb", (0, 0))),
                new("Falls", new Clip("Falls", 2).Fade("Bomb", (0, 1)).Move("Bomb", (0, 0, 9), (.5f, 0, 0), (.65f, 0, .5f), (.8f, 0, 0))
                    .Scale("Bomb", (0, 1, 1), (.5f, 1.15f, .8f), (.65f, 1, 1), (1.2f, 1, 1), (2, 1.3f, 1.3f))
                    .Turn(
                        "Bomb", (.9f, 0), (1, 6), (1.1f, -6), (1.2f, 8), (1.3f, -8), (1.4f, 10), (1.5f, -10), (1.6f, 12), (1.7f, -12), (1.8f, 12),
                        (1.9f, -12), (2, 0)),
                    "Bursts"),
                new("Bursts", new Clip("Bursts", .2f).Fade("Bomb", (0, 1), (.1f, 0)).Scale("Bomb", (0, 1.3f), (.2f, 2)), Behaviors: [new PlaysParticles()]))
            .On("start", "Falls"));
    });
}
