using Stage;
using Xunit;

namespace Tests;

public class TermsTests : DialogTest
{
    private readonly FixedTime _time = new() { Now = DateTimeOffset.FromUnixTimeSeconds(1000) };
    private readonly TosManager _terms;
    private int _calls;

    public TermsTests()
    {
        Orvane.Core.Util.WallClock.Provider = _time;
        Preferences.Set(TosManager.SeenHere, 1);
        _terms = Managers.Add<TosManager>();
    }

    /// <summary>The new terms hold from 2000 on.</summary>
    [Fact]
    public void WhoHasAgreedIsAskedAnewWhenTheTermsChange()
    {
        Assert.False(_terms.ShouldShowTOS);
        JXQRuntime.Load("""{"TOS_TimeStamp":"2000"}""");
        Assert.False(_terms.ShouldShowTOS);
        _time.Now += TimeSpan.FromSeconds(1000);
        _terms.ShowTos(() => _calls++);
        Rest();
        Assert.Equal(0, _calls);
        ClickOn(ButtonOf(World.Get<TOSAgreementDialog>()!.Object, "Agreed"));
        Rest();
        Assert.Equal((1, false), (_calls, _terms.ShouldShowTOS));
        var again = new JsonMap { ["lastTimestamp"] = 1999L };
        _terms.RestoreFromBlobData(again);
        Assert.True(_terms.ShouldShowTOS);
    }

    [Theory]
    [InlineData(999, 1)]
    [InlineData(1000, 0)]
    [InlineData(1500, 0)]
    [InlineData(1501, 1)]
    public void TheNewPolicyIsToldOnceAndInItsTime(long now, int calls)
    {
        JXQRuntime.Load("""{"PP_Migration_Start_Timestamp":"1000","PP_Migration_End_Timestamp":"1500"}""");
        _time.Now = DateTimeOffset.FromUnixTimeSeconds(now);
        _terms.ShowPrivacyPolicyMigration(() => _calls++);
        Rest();
        Assert.Equal(calls, _calls);
        if (calls > 0) return;
        var notice = World.Get<PrivacyPolicyMigrationDialog>()!.Object;
        ClickOn(ButtonOf(notice, "Read it")); // the publisher names no page of his own
        Rest();
        World.Get<WebViewDialog>()!.OnTap_Close();
        Rest();
        ClickOn(ButtonOf(notice, "OK"));
        Rest();
        _terms.RestoreFromBlobData([]);
        Assert.Equal((1, false), (_calls, _terms.ShouldShowPrivacyPolicyMigration));
    }
}
