using Stage;
using Xunit;

namespace CoreRack.Tests;

/// <summary>What Marzel says before the first move.</summary>
public class LevelNewsTests : PlayTest
{
    /// <summary>Nobody understands a thing that he can't see. Lumara's brushes come with her, and there is no Lumara here.</summary>
    [Fact]
    public void WhatHeSpeaksOfLiesOnTheBoard()
    {
        var unseen = new List<string>();
        var count = 0;
        foreach (var file in Directory.GetFiles(ContentFolder.At("levels"), "level_*.txt").Order())
        {
            var script = File.ReadAllText(file);
            if (!script.Contains("\nnews = ", StringComparison.Ordinal) || script.Contains("news = brush", StringComparison.Ordinal)) continue;
            World.Close();
            StartAfresh();
            TestData.FillFromContent();
            new SceneObject("Clock").Add<RackRoutines>();
            PlayScript(script, 3);
            count++;
            var cells = BoardCells.Parse(Rack.RackDef.NewsAbout);
            if (cells.Count == 0 || cells.Exists(static cell => !Rack.IsCoordPlayable(cell))) unseen.Add($"{Path.GetFileName(file)}: {Rack.RackDef.NewsAbout}");
        }

        Assert.True(count > 30, "The levels are missing.");
        Assert.Empty(unseen);
    }

    /// <summary>Boards differ, and his sentence doesn't: whoever follows the paw gets the piece that he has just been told about.</summary>
    [Theory]
    [InlineData(2, nameof(RackPiece.HasSplitter))]
    [InlineData(3, nameof(RackPiece.isPiecePrizedFruit))]
    [InlineData(4, nameof(RackPiece.isPieceBarrel))]
    [InlineData(5, nameof(RackPiece.isPieceSeeker))]
    public void TheMoveThatHeShowsMakesWhatHeSpeaksOf(int level, string kind)
    {
        var script = File.ReadAllText(Path.Combine(ContentFolder.At("levels"), $"level_{level:000}.txt"));
        var isMeant = typeof(RackPiece).GetProperty(kind)!;
        var missing = new List<int>();
        for (var seed = 1; seed <= 20; seed++)
        {
            World.Close();
            StartAfresh();
            TestData.FillFromContent();
            new SceneObject("Clock").Add<RackRoutines>();
            PlayScript(script, seed);
            Touch([.. BoardCells.Parse(Rack.RackDef.NewsAbout)]);
            var isMade = false;
            for (var tick = 0; tick < 120 && !isMade; tick++)
            {
                Tick();
                isMade = Rack.PieceManager.RackPiecesList.OfType<RackPiece>().Any(piece => (bool)isMeant.GetValue(piece)!);
            }

            if (!isMade) missing.Add(seed);
        }

        Assert.Empty(missing);
    }
}
