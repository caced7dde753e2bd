using System.Numerics;
using Xunit;

namespace Stage.Tests;

/// <summary>Films as they are written, and as they are played.</summary>
public class FilmTests : ScreenTest
{
    private const string Film = """
        # A door opens, and somebody comes out.
        film 2

        group house x 100
          0.5-1.5 x 300 by Linear
          picture door size 2
            1 alpha 0
            1.5 alpha 1
          group yard box 200,100 alpha 0
            0.5-1 alpha 1 by Linear
        group sky turn 90
        """;

    [Fact]
    public void EachThingIsWhereTheTextWantsItAtThatMoment()
    {
        var film = Stage.Film.Read(Film);
        Assert.Empty(film.Problems);
        var (house, door, yard, sky) = (film.All[0], film.All[1], film.All[2], film.All[3]);
        Assert.Equal(["house", "sky"], film.Things.Select(static thing => thing.Name));
        foreach (var (time, x, seen, clear) in new[]
        {
            (0f, 100f, 1f, 0f),
            (.5f, 100, 1, 0),
            (.75f, 150, 1, .5f),
            (1, 200, 0, 1),
            (1.5f, 300, 1, 1),
            (9, 300, 1, 1)
        })
            Assert.Equal((time, x, seen, clear), (time, house.PlaceAt(time).X, door.AlphaAt(time), yard.AlphaAt(time)));
        Assert.Equal((new Vector3(2, 2, 1), 90, new Vector2(200, 100)), (door.ScaleAt(0), sky.TurnAt(0), yard.Box));
    }

    [Theory]
    [InlineData("picture door", 1, "begins with")]
    [InlineData("film 5\nchair red", 2, "nothing that can be seen")]
    [InlineData("film 5\n3 x 4", 2, "nothing stands above")]
    [InlineData("film 5\npicture door\n  picture key", 3, "only a group")]
    [InlineData("film 5\npicture door x", 2, "missing behind \"x\"")]
    [InlineData("film 5\npicture door does walk", 2, "has no \"does\"")]
    [InlineData("film 5\npicture door\n  1-3 x 4\n  2-4 x 5", 4, "still changing")]
    [InlineData("film 5\npicture door\n  3-1 x 4", 3, "before it begins")]
    [InlineData("film 5\npicture door\n  1-3 x 4 by Magic", 3, "\"by\" wants")]
    [InlineData("", 1, "write \"film\"")]
    public void ALineThatSaysNothingIsNamed(string text, int line, string problem)
    {
        var (where, what) = Assert.Single(Stage.Film.Read(text).Problems);
        Assert.Equal(line, where);
        Assert.Contains(problem, what);
    }

    [Fact]
    public void ItRunsToItsEndAndRestsMeanwhileWhenItIsTold()
    {
        var player = Root.AddChild("Film").Add<FilmPlayer>();
        var ends = 0;
        player.Prepared += player.Play;
        player.Ended += () => ends++;
        Assert.True(player.Prepare("film 2\ngroup late alpha 0\n  1 alpha 1\ngroup house x 100\n  0.5-1.5 x 300 by Linear"));
        Tick(65);
        var (late, house) = (player.Object.Find("late")!, player.Object.Find("house")!);
        Assert.True(late.IsActive && house.LocalPosition.X is > 195 and < 215);
        Assert.True(late.Get<Panel>()!.Rank < house.Get<Panel>()!.Rank); // whenever it was first seen
        player.Pause();
        var before = house.LocalPosition;
        Tick(60);
        Assert.Equal(before, house.LocalPosition);
        player.Play();
        Tick(70);
        Assert.Equal((1, false, 2), (ends, player.IsPlaying, player.Time));
        player.Stop();
        Tick();
        Assert.True(house.Exists()); // while the screen around it fades
        Assert.False(player.Prepare("film"));
        Tick();
        Assert.False(house.Exists());
    }
}
