namespace MarzelMatch.Composer;

/// <summary>
/// What is heard with a film: as long as the film, and made for its moments. "six-chairs" is the home theme, to which one more neighbour brings his instrument
/// with each of the first bars; then all sit down on the same beat.
/// </summary>
internal static class FilmMusic
{
    private static readonly Feel Warm = new() { Level = .56, Stress = [.05, -.03, 0], Arc = "1:.86 4:1 5:.9 8:1.08 11:.92 12:.84" };

    public static IEnumerable<Piece> All => [SixChairs];

    private static Piece SixChairs
    {
        get
        {
            var m = new Meter(36000, 3, 12); // 2.25 seconds to a bar
            return new("six-chairs", m, -20, 27, new Layer("six-chairs", "once", () => Play(m).Add(SitDown(), Player.Lead + 6 * 3 * m.Beat + .12, -9))) { Ending = .12 };
        }
    }

    /// <summary>Five of them, on old wood.</summary>
    private static Clip SitDown() => Materials.Crumbs(5, .12, 31, static (i, _) => Materials.Wood(196 + 22 * i, .14, .35).Low(1400).Add(Materials.Felt(98 + 6 * i, .16), 0, -3));

    private static Clip Play(Meter m)
    {
        var chart = Chord.Chart("Fadd9 | Dm7 | Gm9 | C9sus | Fadd9 | Am7 | Bbadd9 | F/C | Gm9:2 C7:1 | Fadd9 | Bbadd9 | F69", 3);
        const string call = "F4:1 G4 C5 | A4:3 | G4:1 A4 D5 | C5:2 A4:1 |";
        const string home = "F4:1 G4 C5 | A4:2 C5:1 | Bb4:1 C5 F5 | C5:2 A4:1 | Bb4:1 A4:.5 G4:.5 E4:1 | F4:3 | D5:1 C5 A4 | F4:3";
        var song = Line.Read(call + home, 3);
        var hands = Chord.Voice(chart, 4, 48, 62, song);
        return m.Guitar(Patterns.Broken(chart, hands, m, "1:1 2 3 4 3 2 1 3 2 4 . 3 / 5:1 2 3 4 3 2 1 2 4 3 2 3 / 10:1 . 2 3 4 . / 12:1234 . . . . ."), Warm with { Level = .48, Ring = .8, Seed = 71, Db = -5 })
            .Add(m.Bass(Line.Read("F2:3 | D2 | G2 | C3 | F2 | A2 | Bb2 | C3 | G2:2 C3:1 | F2:3 | Bb2 | F2", 3), Warm with { Level = .5, Seed = 72, Db = -7 }))
            .Add(m.Recorder(song.Bars(m, 1, 5), Warm with { Level = .55, Seed = 73, Db = -4 }))
            .Add(m.Cello(Line.Read("r:3 | F3:1 A3:2 | Bb3:2 G3:1 | G3:3 | F3 | r:1 C4 A3 | Bb3:3 | A3:2 F3_:1 | G3:2 E3_:1 | A3:3 | D4:2 Bb3:1 | A3:3", 3), Warm with { Level = .5, Seed = 74, Db = -6 }))
            .Add(m.Pizzicato(Line.Read("r:6 | r:1 D4 Bb3 | r:1 C4 G3 | F3:1 C4 A3 | r:1 C4 E4 | r:1 D4 F4 | r:1 C4 A3 | r:1 Bb3 G3 | F3:3"), Warm with { Seed = 75, Db = -8 }))
            .Add(m.FeltPiano(song.Bars(m, 5, 13), Warm with { Level = .66, Ring = 1, Seed = 76, Db = -1 }))
            .Add(m.Vibes(song.Bars(m, 5, 10), Warm with { Ring = .8, Seed = 77, Db = -6 }, -.1))
            .Add(m.Strings(Patterns.Held(chart, Chord.Voice(chart, 3, 53, 68, song)).Where(static note => note.Beat >= 12).ToList(), Warm with { Level = .44, Seed = 78, Db = -9 }))
            .Add(m.Celesta(Line.Read("r:28 F5:1 G5 | C6:1 A5:2 | r:1 A5:.5 C6 F6:2"), Warm with { Level = .42, Ring = 2, Seed = 79, Db = -9 }));
    }
}
