using Orvane.Serving;
using Xunit;

namespace Tests;

public class CrowdTests
{
    [Fact]
    public async Task TwoHundredPlayersTalkAndScoreAtOnce()
    {
        var folder = Directory.CreateTempSubdirectory().FullName;
        var port = Crowd.FindPort();
        await using (var server = new PublisherServer(ServerOptions.Read(["--serve", $"{port}", "--folder", folder])))
        {
            await server.Start();
            using var crowd = new Crowd(port);
            await crowd.Gather();
            await crowd.Play(static round => round < 5, TimeSpan.Zero);
            Assert.Null(await crowd.FindLoss());
        }
        Directory.Delete(folder, true);
    }
}
