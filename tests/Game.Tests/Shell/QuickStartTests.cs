using System.Numerics;
using CoreRack;
using Orvane.Qkit.QLocalization;
using Stage;
using Xunit;

namespace Tests;

/// <summary>A tick is a sixtieth of a second on every machine.</summary>
public class QuickStartTests : GameTest
{
    private int _start;

    /// <summary>Whoever has just read what is needed isn't told again.</summary>
    [Fact]
    public void TheBoardIsSeenInHalfASecondAndPlayedInOne()
    {
        StartGame();
        Click("Play");
        Until(() => World.Get<PreLevelDialog>() is { Level: not null } dialog && dialog.PlayButton.Object.IsActiveInScene);
        Host.Run(40);
        var play = World.Get<PreLevelDialog>()!.PlayButton.Object;
        var button = Camera.Of(play.Layer)!.WorldToScreen(play.Position);
        Input.Report(new(InputEventKind.Press, 0, new(button.X, button.Y)));
        Host.Run(4);
        _start = StageClock.Ticks;
        Input.Report(new(InputEventKind.Release, 0, new(button.X, button.Y)));

        Until(() => GameSession.Rack is { IsLevelLoaded: true } && IsHalfOpen(TransitionManager.Instance!.StaticLoadingTransition!));
        Assert.InRange(Passed, 1, 30);
        Until(() => WaitRackSettled.IsSettled);
        Swap();
        Until(() => GameSession.Rack!.MoveCount == 1);
        Assert.InRange(Passed, 1, 60);
    }

    private int Passed => StageClock.Ticks - _start;

    private static bool IsHalfOpen(SceneObject door) => door.Child("Wings/Right")!.LocalPosition.X - door.Child("Wings/Left")!.LocalPosition.X > 1280;

    private static void Swap()
    {
        var moves = new RackAnalyze(GameSession.Rack!);
        moves.FindAllPotentialMovesOnRack(0, GameSession.Rack!.RackDef.CurrentPanel);
        var way = moves.PotentialMoves!.First(static move => move._motion.Count == 2)._motion;
        for (var step = 0; step <= 4; step++)
            Touch(step == 0 ? InputEventKind.Press : InputEventKind.Move, Vector2.Lerp(way[0], way[1], step / 4f));
        Touch(InputEventKind.Release, way[1]);
    }

    private static void Touch(InputEventKind kind, Vector2 cell)
    {
        var place = GameSession.RackView!.ConvertRackCoordToViewport(cell);
        Input.Report(new(kind, 0, new(place.X * Screen.Width, place.Y * Screen.Height)));
        Host.Run(2);
    }
}
