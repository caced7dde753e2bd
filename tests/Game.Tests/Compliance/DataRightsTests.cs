using Xunit;

namespace Tests;

public class DataRightsTests : GameTest
{
    private readonly string _folder = Directory.CreateTempSubdirectory("rights").FullName;

    public override void Dispose()
    {
        base.Dispose();
        Directory.Delete(_folder, true);
    }

    /// <summary>As the host says in a file of his.</summary>
    [Theory]
    [InlineData("InCaNoStatus", "Don't sell my data")]
    [InlineData("holdout", "")]
    public void WhereTheLawGivesThatRightThePlayerCanForbidThatHisDataIsSold(string variant, string says)
    {
        Stage.UserFolder.Path = _folder;
        File.WriteAllText(Path.Combine(_folder, "experiments.txt"), "ccpa_all_games: " + variant);
        StartGame();
        Host.Run(60);
        Assert.Equal(says, CCPAManager.Instance!.GetCCPAButtonText());
    }
}
