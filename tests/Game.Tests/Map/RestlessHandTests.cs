using Stage;
using Xunit;

namespace Tests;

/// <summary>A hand that presses whatever it sees, faster than anybody means it: in a level, on the map and at home.</summary>
public class RestlessHandTests : HomeTest
{
    private const int Presses = 1000;

    /// <summary>Longer than anything takes.</summary>
    private const int MostTicksBehindADoor = 60 * 25;

    /// <summary>One can ask for others: FIRST_HAND=100 HANDS=50.</summary>
    public static TheoryData<int> Seeds => [.. Enumerable.Range(Wish("FIRST_HAND", 14), Wish("HANDS", 2))];

    [Theory]
    [MemberData(nameof(Seeds))]
    public void NoDoorStaysClosed(int seed)
    {
        var random = new Random(seed);
        GoHome(17, "socketZone_01");
        var isClosedFor = 0;
        List<string> pressed = [];
        for (var i = 0; i < Presses && !Screen.IsClosing; i++)
        {
            var pause = random.Next(10) == 0 ? random.Next(200) : random.Next(1, 12);
            if (random.Next(12) == 0) PressKey(random.Next(2) == 0 ? Key.Escape : Key.Enter);
            else if (Pick(random) is { } thing)
            {
                pressed.Add($"{thing.Parent?.Name}/{thing.Name} {pause}");
                Press(thing);
            }

            Host.Run(pause);
            var isClosed = TransitionManager.Instance.OrNull() is not { } doors || doors.IsALoadingScreenActive(); // another language loads the game anew
            // On the title, which is one of the doors: nobody waits there.
            var reads = JXGameStateManager.Instance.OrNull() is { CurrentState: MainMenuState } && JXUIManager.Instance.OrNull()?.AnyOpenDialogs() == true;
            isClosedFor = !isClosed ? 0 : reads ? isClosedFor : isClosedFor + pause + 4;
            Assert.True(
                isClosedFor < MostTicksBehindADoor,
                $"The door stays closed. What was pressed, and how many ticks it rested then: {string.Join(", ", pressed.TakeLast(150))}");
        }
    }

    private static int Wish(string name, int usual) => int.TryParse(Environment.GetEnvironmentVariable(name), out var wish) ? wish : usual;

    private static SceneObject? Pick(Random random)
    {
        var buttons = World.All<Button>()
            .FindAll(static button => button.Object.IsActiveInScene && button.Object.Get<HitArea>() is { IsEnabled: true } && IsSeen(button.Object));
        return buttons.Count == 0 ? null : buttons[random.Next(buttons.Count)].Object;
    }

    private static bool IsSeen(SceneObject thing) =>
        Camera.Of(thing.Layer).OrNull()?.WorldToScreen(thing.Position) is { } place
            && place.X > 0
            && place.Y > 0
            && place.X < Screen.Width
            && place.Y < Screen.Height;

    private static void Press(SceneObject thing)
    {
        var place = Camera.Of(thing.Layer)!.WorldToScreen(thing.Position);
        Input.Report(new(InputEventKind.Press, 0, new(place.X, place.Y)));
        Host.Run(2);
        Input.Report(new(InputEventKind.Release, 0, new(place.X, place.Y)));
        Host.Run(2);
    }

    private static void PressKey(Key key)
    {
        Input.Report(new(InputEventKind.KeyDown, Key: key));
        Host.Run(2);
        Input.Report(new(InputEventKind.KeyUp, Key: key));
    }
}
