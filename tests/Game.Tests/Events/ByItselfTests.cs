using Stage;
using Xunit;

namespace Tests;

/// <summary>What comes to a player at home who hasn't asked for anything.</summary>
public class ByItselfTests : HomeTest
{
    private readonly List<string> _came = [];

    /// <summary>One after each level: what has ended, what is there today, what is new, and last what begins. Who has just been invited isn't again for a while.</summary>
    [Fact]
    public void TheMostImportantComesFirst()
    {
        GoHome(12, SocketManager.SOCKET_ZONE_1);
        ByItself.Invite("kites", Came("kites"), static () => true);
        ByItself.Offer("letter", Came("letter"));
        ByItself.OfferToday("chest", Came("chest"), static () => true);
        foreach (var end in (string[])["cup", "crate", "spoon"]) ByItself.OfferEnd(end, Came(end), static () => true);
        Host.Run(600);
        Assert.Equal(["cup", "crate"], _came); // although something has come already
        for (var level = 1; level <= 7; level++)
        {
            HavePlayed();
            ByItself.Invite("jam", Came($"jam after {level}"), static () => true);
            Host.Run(240);
        }

        Assert.Equal(["cup", "crate", "spoon", "chest", "letter", "kites", "jam after 7"], _came);
    }

    private Action Came(string what) => () => _came.Add(what);
}
