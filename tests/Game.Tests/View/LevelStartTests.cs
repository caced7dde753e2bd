using System.Numerics;
using Stage;
using Xunit;
using BoostType = CoreRack.RackBonuses.BoostType;

namespace CoreRack.Tests;

/// <summary>What the player brings along lands on the board.</summary>
public class LevelStartTests : ViewTest
{
    private const string Rows = "RRRRRR RRRRRR RRRRRR RRRRRR RRRRRR RRRRRR";

    private readonly List<int> _moves = [];
    private bool _isDone;

    [Theory]
    [InlineData("prized", "@")]
    [InlineData("powerup_bubble_streak", "@")]
    [InlineData("powerup_barrel_streak", "#")]
    [InlineData("powerup_rocket_streak", "^")]
    [InlineData("powerup_crossbeam", "+")]
    [InlineData("smBomb", "s")]
    [InlineData("powerup_surprisebox", "?")]
    [InlineData("powerup_unheard_of", "")]
    public void EachBoostBringsItsPiece(string id, string sign)
    {
        Begin(parameters => parameters.SetLevelLoadBoosts(BoostType.PrelevelBoost, [Boost(id)]));
        WaitForToss();
        Assert.Equal(sign, Specials());
        Assert.Equal(36, Rack.PieceManager.RackPieceCount);
        Assert.False(GameBusyLockManager.isLocked);
    }

    [Fact]
    public void TheyLandInTheOrderOfTheirListsOnCellsThatFollowFromTheSeed()
    {
        var first = Toss();
        StartAfreshWithData();
        Assert.Equal(first, Toss());
        Assert.Equal([3, 3], _moves);

        string Toss()
        {
            Begin(static parameters =>
            {
                parameters.SetLevelLoadBoosts(
                    BoostType.PrelevelBoost,
                    [Boost("powerup_barrel_streak"), new() { ProtoId = "powerup_prelevel_plus3", Position = new(-1, -1), AddMoves = 3 }]);
                parameters.SetLevelLoadBoosts(BoostType.FriendBoost, [Boost("powerup_rocket_streak")]);
            });
            var landed = "";
            Until(() =>
            {
                var now = Specials();
                if (!landed.EndsWith(now, StringComparison.Ordinal)) landed += " " + now;
                return _isDone;
            });

            return landed + string.Join(' ', Pieces.Where(static piece => !piece.isPieceFruitOnly).Select(static piece => piece.Position));
        }
    }

    /// <summary>Two cells, three boosts: the last one is lost, and the level is played all the same.</summary>
    [Fact]
    public void ALandingIsSeenForAMoment()
    {
        Begin(static parameters => parameters.SetLevelLoadBoosts(BoostType.WinStreakBoost, [Boost("prized")]));
        Until(static () => Landing != null);
        Tick(30);
        Assert.NotNull(Landing);
        Tick(180);
        Assert.Null(Landing);
    }

    [Fact]
    public void ABoostWithoutRoomIsLeftOut()
    {
        Begin(static parameters => parameters.SetLevelLoadBoosts(BoostType.WinStreakBoost, [Boost("prized"), Boost("prized"), Boost("prized")]), "RR");
        WaitForToss();
        Assert.Equal("@@", Specials());
    }

    [Fact]
    public void TheSurpriseBoxOpens()
    {
        Begin(static parameters => parameters.SetLevelLoadBoosts(BoostType.PrelevelBoost, [Boost("powerup_surprisebox")]));
        WaitForToss();
        Tick(600);
        Assert.Contains(Specials(), (string[])["#", "~", "^"]);
        Assert.Equal(36, Rack.PieceManager.RackPieceCount);
        Assert.All(Pieces, static piece => Assert.True(piece.IsVisibleFruit));
    }

    /// <summary>Nobody may be locked out of the next level.</summary>
    [Fact]
    public void ALevelCanBeLeftBeforeTheyHaveLanded()
    {
        Begin(static parameters => parameters.SetLevelLoadBoosts(BoostType.PrelevelBoost, [Boost("prized")]));
        Tick(30);
        Assert.True(GameBusyLockManager.isLocked);
        Rack.Object.Destroy();
        Tick();
        Assert.False(GameBusyLockManager.isLocked);
    }

    private static SceneObject? Landing => View._root.Child("StreakBoost(Clone)").OrNull();

    private static RackBonuses.LevelLoadBoost Boost(string id) => new() { ProtoId = id, Position = new Vector2(-1, -1) };

    private void StartAfreshWithData()
    {
        StartAfresh();
        new SceneObject("Clock").Add<RackRoutines>();
        TestData.FillFromContent();
    }

    private void Begin(Action<LevelLoadParameters> prepare, string rows = Rows)
    {
        RackNotifications.Shown.PreLevelAddMoves += _moves.Add;
        RackNotifications.Shown.OnLevelLoadBoostsDone += () => _isDone = true;
        _isDone = false;
        Open(rows, prepare: prepare);
    }

    private void WaitForToss() => Until(() => _isDone);

    private static string Specials() => string.Concat(Pieces.Select(static piece => piece switch
    {
        { isPieceFruitOnly: true, HasSplitter: false } => "",
        { HasSplitter: true } => "+",
        { isPiecePrizedFruit: true } => "@",
        { isPieceSeeker: true } => "^",
        { isPieceBarrel: true } => "#",
        { isPiecePaintFruit: true } => "~",
        RackPieceMarzelSurprise => "?",
        _ => "s",
    }));
}
