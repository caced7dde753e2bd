using MarzelMatch.Composer;
using Xunit;

public class SoundTests
{
    private static readonly string _folder = ProjectFolder.At("content/sounds");

    [Fact]
    public void EveryEffectCanBeHeard()
    {
        Parallel.ForEach(Effect.All, effect =>
        {
            var sound = Tools.Load($"{_folder}/effects/{effect.Name}.ogg");
            Assert.InRange(sound.Seconds, .1, effect.Longest + .05);
            Assert.True(sound.Peak > .02, $"{effect.Name} is silent");
        });
    }

    [Fact]
    public void LayersOfAPieceAreAsLongAsItsLoop()
    {
        var loops = File.ReadLines($"{_folder}/music.txt").Where(line => line[0] != '#').Select(line => line.Split(' ')).ToDictionary(words => words[0]);
        Parallel.ForEach(Piece.All.SelectMany(piece => piece.Layers.Select(layer => (piece, layer.Name))), music =>
        {
            var sound = Tools.Load($"{_folder}/music/{music.Name}.ogg");
            Assert.True(sound.Peak > .02, $"{music.Name} is silent");
            Assert.Equal(music.piece.Loops, loops.ContainsKey(music.Name));
            if (music.piece.Loops)
                Assert.Equal(int.Parse(loops[music.Name][1]), sound.Length);
        });
    }

    [Fact]
    public void TheInstrumentsLicenceGoesWithTheSounds() =>
        Assert.Contains("Frank Wen", File.ReadAllText($"{_folder}/instruments-licence.txt"));
}
