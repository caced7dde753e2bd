using Stage;
using Stage.Tests;
using Xunit;

namespace CoreRack.Tests;

/// <summary>Levels also come from elsewhere. One that means ill is refused with a word about why, or is played like any other.</summary>
public class HostileLevelTests : StageTest
{
    private const string Board = "row = RRRRRR\nrow = RRRRRR\nrow = RRRRRR\nrow = RRRRRR\nrow = RRRRRR\nrow = RRRRRR\n";
    private const string Rules = "win = Score 9999999\nlose = Moves 9\nstar = 1\n";

    private readonly GameTuningManager _levels;
    private readonly LevelPlayer _player;

    public HostileLevelTests()
    {
        TestData.FillFromContent();
        _levels = new SceneObject("Managers").Add<GameTuningManager>();
        JXGlobals.Register(_levels.Object);
        _player = new LevelPlayer(new MovesB()) { MostMoves = 5 };
    }

    /// <summary>A level, and what the game says of it.</summary>
    public static TheoryData<string, string> All => new()
    {
        { Board + Rules + "new = r", "is ended" }, // lines without end
        { Board + Rules + "new = rbyg\nweights = 2147483647 2147483647 0 -5", "is ended" },
        { Board + "new = rbyg\nlose = Moves 2147483647", LevelPlayer.StillPlaying }, // no goal, and moves without end
        { Board + "new = rbyg\nwin = Score 9", "the level has no end" },
        { Board + Rules + "new = rbyg\npanelsNum = 2147483647", "at most 99" },
        { Board + "win0 = Score 9\nwin1 = Score 9\nlose0 = Moves 9\nnew0 = rbyg\nnew1 = rbyg\npanelsNum = 2", "write panelSize = 3" },
        { Board + Rules + "new = rbyg\npanelDirection = 7", "up, right, down or left" },
        { Board + Rules + "new = rbyg\nscroll_direction = 7", "down, up, left or right" },
        { Board + "new = rbyg\nlose = Moves 9\nwin = Collect\ntarget.red.color = r\ntarget.red.type = FlyTo", "target.red.goal = 20" }, // nobody could ever win
        { Board + "new = rbyg\nlose = Moves 9\nwin = Collect\ntarget.red.color = r\ntarget.red.goal = 9", "target.red.type = FlyTo" },
        { Board + Rules + "new = rbyg\nhourglass_moves = 3", "hourglass_time = 10" },
        { string.Concat(Enumerable.Repeat($"row = {new string('R', 3000)}\n", 3000)) + Rules + "new = rbyg", LevelPlayer.StillPlaying },
        {
            Board + Rules
                + "new = rbyg\ntarget.grass.avatar = grass\ntarget.grass.color = b\ntarget.grass.goal = 5\ntarget.grass.position = 0, 0\ntarget.grass.size = 9999999, 9999999",
            "not beyond it" },
    };

    [Theory]
    [MemberData(nameof(All))]
    public void ItIsRefusedOrPlayed(string script, string expected)
    {
        _levels.SetLevel("hostile", script);
        var game = "";
        var refusal = Record.Exception(() => game = _player.Play(new ProtoArcadeLevel { name = "hostile", scriptName = "hostile" }, 3).Error);
        Assert.Contains(expected,
            Assert.Single((string[])[.. TakeErrors().Append(refusal?.Message ?? "").Append(game).Where(static said => said != "")]),
            StringComparison.Ordinal);
    }
}
