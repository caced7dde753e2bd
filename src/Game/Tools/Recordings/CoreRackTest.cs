/// <summary>A level, moves, and what should come of them.</summary>
/// <param name="InputMovesString">A line for each, as <see cref="Playback"/> reads them.</param>
public sealed record CoreRackTest(string TestName, string InputLevelDataString, string InputMovesString, CoreRackTestResult? ExpectedResult)
{
    public CoreRackTest(string testName, string inputLevelDataString, string inputMovesString, string expected)
        : this(testName, inputLevelDataString, inputMovesString, new CoreRackTestResult(expected))
    {
    }

    public CoreRackTestResult? ActualResult { get; private set; }

    public void SetActualResults(CoreRackTestResult? actualResult) => ActualResult = actualResult;

    /// <summary>The expected picture may end early: what it doesn't show doesn't matter.</summary>
    public bool CheckResults() =>
        ExpectedResult is { } expected
            && ActualResult is { } actual
            && actual.RackStateStr.StartsWith(expected.RackStateStr, StringComparison.Ordinal)
            && CheckMovesLeft();

    public bool CheckMovesLeft() => ExpectedResult is { MovesLeft: < 0 } || ExpectedResult?.MovesLeft == ActualResult?.MovesLeft;
}
