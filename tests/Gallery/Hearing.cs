using Stage;
using static Stage.Ui;

namespace Gallery;

/// <summary>Every sound behind a button; the music with its layers.</summary>
[TemplateBook]
internal static class Hearing
{
    private static readonly string[] _effects =
    [
        "acorn", "button", "coin", "dialog-in", "dialog-out", "five-moves", "furnish", "goal-count", "goal-done", "ice-crack", "ice-gone", "land", "level-start",
        "life", "match-1", "match-2", "match-3", "match-4", "match-5", "match-6", "match-7", "match-8", "mud", "reward", "seeker-hit", "seeker-start", "select",
        "shuffle", "special-bomb", "special-color", "special-line", "special-made", "star", "stone-broken", "stone-hit", "swap", "swap-refused", "toggle-off", "toggle-on",
    ];

    public static void Register() => Scenes.Add("Sounds", Build);

    private static void Build()
    {
        var root = UiRoot.Create();
        root.Object.GetBelow<Camera>()!.Background = Color.Hex("EBDEC3");
        var music = new SceneObject("music").Add<Voice>();
        music.Loops = true;
        Column(
            24,
            Row(16, [.. ((string[])["room", "level", "last-moves"]).Select(piece => Button("blue", piece, 180).OnClick(() => Play(music, "music/" + piece))),
                Button("red", "Silence", 150).OnClick(music.Stop)]),
            Row(16, [.. ((string[])["room-3-warmth", "last-moves-1-pulse", "last-moves-2-song"]).Select(layer =>
                Button("amber", layer, 260).OnClick(() => music.FadeLayer(layer, 1, 2)))]),
            Grid(7, 8, [.. _effects.Select(name => Button("green", name, 160, 46).OnClick(() => Play(new SceneObject(name).Add<Voice>(), "effects/" + name)))]))
            .Build(root.Object);
        Play(music, "music/level");
    }

    private static void Play(Voice voice, string sound)
    {
        voice.Clip = Sounds.Find(sound);
        voice.Play();
        if (!voice.Loops) voice.Object.DestroyAfter(3);
    }
}
