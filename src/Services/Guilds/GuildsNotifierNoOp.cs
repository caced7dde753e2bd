namespace Orvane.Qkit.Services.Guilds;

/// <summary>For a game without a line to the publisher: it hears of nothing.</summary>
public sealed class GuildsNotifierNoOp : GuildsNotifierCommon
{
    protected override void Dispose(bool disposing)
    {
    }
}
