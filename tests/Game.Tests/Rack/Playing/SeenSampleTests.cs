using Stage;
using Xunit;

namespace CoreRack.Tests;

/// <summary>The samples with all that is to be seen of them, which the simulator leaves out.</summary>
public class SeenSampleTests : PlayTest
{
    private const int Moves = 4;

    [Theory]
    [MemberData(nameof(SampleTests.All), MemberType = typeof(SampleTests))]
    public void ItIsPlayedAsAPersonSeesIt(string name)
    {
        try
        {
            PlayScript(File.ReadAllText(Path.Combine(AppContext.BaseDirectory, "Rack", "Samples", name + ".txt")));
        }
        catch (NotSupportedException missing)
        {
            Assert.Skip(missing.Message);
        }

        for (var i = 0; i < Moves && !Rack.HasPingedGameOver; i++)
        {
            var analysis = new RackAnalyze();
            analysis.FindAllPotentialMovesOnRack(0, Rack.RackDef.CurrentPanel);
            if (analysis.PotentialMoves is not [var move, ..]) break;
            Touch([.. move._motion]);
            Rest();
        }
    }
}
