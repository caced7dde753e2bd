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
}
