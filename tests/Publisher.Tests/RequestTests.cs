using Orvane.Publishing;
using Xunit;

namespace Tests;

public class RequestTests : PublisherTest
{
    [Fact]
    public void ANetworkSignsInSoOftenAMinute()
    {
        Assert.Equal((400, 400), (Count("10.0.0.5"), Count("10.1.0.5")));
        Clock = Clock.AddMinutes(1);
        Assert.Equal(400, Count("10.0.0.5"));

        int Count(string address) => Enumerable.Range(0, 1000).TakeWhile(_ => Ask("POST", "auth/nobody", address: address).Status != 429).Count();
    }

    [Fact]
    public void EveryAnswerTellsTheTime()
    {
        Assert.Equal("1777636800", Ask("GET", "/?t=1").Headers["x-timestamp"]);
        Assert.Equal("1777636800", Ask("GET", "/nothing/here").Headers["x-timestamp"]);
    }

    [Fact]
    public void PathAndQueryAreReadAsTheyWereMeant()
    {
        var request = new PublisherRequest("get", "/blob/a%2Fb/user/7?name=x+y%26z&flag");
        Assert.Equal(["blob", "a/b", "user", "7"], request.Path);
        Assert.Equal(("x y&z", ""), (request.Query["name"], request.Query["flag"]));
    }
}
