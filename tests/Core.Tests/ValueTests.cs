using System.Numerics;
using Xunit;

namespace Tests;

public class ValueTests
{
    [Fact]
    public void AResultCarriesAValueOrItsReasons()
    {
        var good = Result<int, DayOfWeek>.Success(4);
        Assert.Equal(8, good.Map(v => v * 2).SuccessValue);
        var bad = Result<int, DayOfWeek>.Error(DayOfWeek.Friday, "late", new ErrorInfo("net"));
        var passedOn = bad.Map(v => v.ToString());
        Assert.False(passedOn.IsSuccessful);
        Assert.Equal(DayOfWeek.Friday, passedOn.ErrorValue);
        Assert.Equal("Error: Friday, Message: late, InnerError: (Error: net)", passedOn.ErrorInfo!.ToString());
        Assert.Equal(0, bad.SuccessValue);
    }

    [Fact]
    public void ChecksNameWhatFailed()
    {
        string? heard = null;
        Preconditions.EnablePreconditionFailCallback(text => heard = text);
        Assert.False(Preconditions.True(false, "unable to parse '{0}' as long", "x"));
        Preconditions.EnablePreconditionFailCallback(null);
        Assert.Equal("Precondition Failed! Statement is not true. unable to parse 'x' as long", heard);
        Assert.Null(Preconditions.NotNullOrEmpty("x").ErrorMessage);

        var checks = new MultiPreconditions();
        Assert.Equal("", checks.ErrorMessage);
        checks.NotNull(null, "item");
        checks.True(false, new string('x', 9000));
        for (var i = 0; i < 17; i++) checks.False(true);
        var lines = checks.ErrorMessage.Split(";\n");
        Assert.Equal("Precondition Failed! Object is null when it's supposed to be not null. item", lines[0]);
        Assert.Equal(8192, lines[1].Length);
        Assert.EndsWith("x...", lines[1]);
        Assert.Equal("3 additional error messages not included", lines[16]);
    }

    [Fact]
    public void SmallValuesCompareByWhatTheyHold()
    {
        Assert.Equal(Option<string>.None, Option<string>.Create(null));
        Assert.Equal(3, Option<string>.Some("abc").Map(s => s.Length).ValueOrElse(0));
        Assert.Equal(1, new[] { 3, 1, 2 }.FirstOption().Map(_ => 1).Value);
        Assert.Equal("text 3", Either<string, byte[]>.Right(new byte[3]).Match(t => t, b => "text " + b.Length));
        var box = new Ref<string?>();
        Assert.False(box.IsSet);
        box.Value = null;
        Assert.True(box.IsSet);
    }

    [Fact]
    public void ClocksCountInWholeSeconds()
    {
        Assert.Equal(1, OrvaneUtil.ToUnixTime(DateTime.UnixEpoch.AddSeconds(0.6)));
        Assert.Equal(1.5, (TimeUtil.TimestampToDateTime(1.5) - DateTime.UnixEpoch).TotalSeconds);
        Assert.Equal(DateTime.MaxValue.Year, TimeUtil.TimestampToDateTime(long.MaxValue).Year);
        OrvaneUtil.AdvanceCurrentTimeOffset(1, 0, 0, 1);
        Assert.InRange(OrvaneUtil.CurrentUnix - TimeUtil.CurrentTimestamp, 86400, 86402);
        OrvaneUtil.CurrentTimeOffset = 0;
    }

    [Fact]
    public void CurvesAndNumbersFollowTheirFormulas()
    {
        Assert.Equal(new Vector2(2, 0), MathUtil.GetBezierPoint(Vector2.Zero, Vector2.UnitX, new Vector2(2, 0), 1));
        Assert.Equal(0.5f, MathUtil.InverseLerp01(3, 2, 4));
        Assert.Equal(0f, MathUtil.InverseLerp01(3, 2, 2));
        var curve = new CRSpline(Vector3.Zero, Vector3.UnitX, 2 * Vector3.UnitX, 3 * Vector3.UnitX, 4 * Vector3.UnitX);
        Assert.Equal([1f, 2f, 3f], new[] { 0f, 0.5f, 1f }.Select(t => curve.Interp(t).X));
        Assert.Equal(1500f, StringUtil.ParseFloat(" 1,500.0 ", 0));
        Assert.Equal(7, StringUtil.ParseInt("1.5", 7));
        Assert.Equal(DayOfWeek.Monday, EnumUtil.ParseEnum("monday", DayOfWeek.Friday));
        Assert.Equal(DayOfWeek.Friday, EnumUtil.ParseEnum("1", DayOfWeek.Friday));
    }

    [Fact]
    public void AGraphFindsItsCycles()
    {
        var graph = new Digraph<string>();
        foreach (var edge in new[] { "ab", "bc", "ca", "cd", "ee" }) graph.AddEdge(edge[..1], edge[1..]);
        Assert.Equal(["d", "abc", "e"], graph.GetStronglyConnectedComponents().Select(c => string.Concat(c.Order())));
    }

    [Fact]
    public void ACommandTellsHowItEnded()
    {
        var listed = CommandLine.Run("dotnet", "--list-sdks");
        Assert.Equal(0, listed.ExitCode);
        Assert.NotEqual("", listed.CombinedOutput);
        Assert.NotNull(CommandLine.Run("no-such-command-here").Exception);
    }
}
