using Orvane.Publishing;
using Xunit;

namespace Tests;

public class AccountsTests : PublisherTest
{
    [Fact]
    public void ADeviceGetsAnAccountAndComesBackToIt()
    {
        var (id, _) = Register("a password");
        Assert.Equal("2000000", id);
        Assert.Equal("2000001", Register().Id);

        Assert.Equal(200, IssueToken(id, "a password").Status);
        var refused = IssueToken(id, "another one");
        Assert.Equal((403, "auth.invalidPassword"), (refused.Status, refused.Headers["ERROR-CATEGORY"]));
    }

    [Fact]
    public void AnAccountThatThePublisherLostComesBackFromItsDevice()
    {
        Assert.Equal(200, IssueToken("2000007", "a password").Status);
        Assert.Equal(403, IssueToken("2000007", "another one").Status);
        Assert.Equal("2000008", Register().Id);
    }

    [Theory]
    [InlineData("7")]
    [InlineData("-3")]
    [InlineData("1 OR 1")]
    [InlineData("9223372036854775807")] // there would be none left for the next player
    public void AnIdThatWasNeverGivenOutIsRefused(string id) => Assert.Equal(403, IssueToken(id, "a password").Status);

    private PublisherReply IssueToken(string id, string password) =>
        Ask("POST", "auth/issueToken", new JsonMap { ["appId"] = "1", ["password"] = password, ["userId"] = "u" + id, ["qid"] = id });
}
