using Xunit;

namespace Tests;

public class EnvTests
{
    private readonly Env _env = ParseEnv.ParseText(
        "# a level\r\nmoves = 20 # enough\n\nnonsense\ngoal = red=5\ngoal=blue\ngoal =\ntwister.A.start = 3\ntwister.A.moves = 1,x, 2\ntwister.B.start = 4\nSpeed=1.5\nbig=TRUE\n");

    [Fact]
    public void ValuesAreReadByTheirKeys()
    {
        Assert.Equal(20, _env.GetInt("moves", 1));
        Assert.Equal(1.5f, _env.GetFloat("Speed", 0));
        Assert.Equal(0f, _env.GetFloat("speed", 0)); // another key
        Assert.True(_env.GetBool("big"));
        Assert.False(_env.GetBool("moves", true));
        Assert.True(_env.GetBool("missing", true));
        Assert.Equal("none", _env.Get("nonsense", "none"));
        Assert.Equal([1, 2], _env.GetIntList("twister.A.moves", ',')!);
        Assert.Null(_env.GetIntList("goal", ','));
    }

    [Fact]
    public void ARepeatedKeyKeepsAllItsValues()
    {
        Assert.Equal(["red=5", "blue", ""], _env.GetList("goal"));
        Assert.Equal("", _env.Get("goal", "none")); // the newest
        Assert.Equal("blue", _env.GetIndex("goal", 1));
        Assert.Equal("20", _env.GetIndex("moves", 0));
        Assert.Equal([3, 1, 0], new[] { "goal", "moves", "missing" }.Select(_env.GetCount));
        Assert.Empty(_env.GetList("missing"));
    }

    [Fact]
    public void GroupsKeepTheOrderOfTheScript()
    {
        Assert.Equal(["A", "B"], _env.GetFields("twister"));
        Assert.Equal(["start", "moves"], _env.GetGroup("twister.A")!.Pairs.Select(p => p.Key));
        Assert.Null(_env.GetGroup("twist"));
        var repeated = ParseEnv.ParseText("a.x=1\na.x=2\na.x=3").GetGroup("a")!;
        Assert.Equal(["1", "2", "3"], repeated.GetList("x"));
    }
}
