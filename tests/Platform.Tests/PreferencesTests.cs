using Xunit;

namespace Stage.Tests;

public class PreferencesTests : StageTest
{
    private readonly string _folder = Directory.CreateTempSubdirectory("player").FullName;

    [Fact]
    public void ValuesOutliveTheGame()
    {
        UserFolder.Path = Path.Combine(_folder, "new");
        Preferences.Set("muted", 1);
        Preferences.Set("volume", 0.5f);
        Preferences.Set("name", "Qu\"ince");
        Assert.True(Preferences.IsChanged);
        Preferences.Save();
        Begin("new");
        Assert.Equal(
            (1, 0.5f, "Qu\"ince", 7),
            (Preferences.GetInt("muted"), Preferences.GetFloat("volume"), Preferences.GetString("name"), Preferences.GetInt("other", 7)));
        Preferences.DeleteKey("muted");
        Begin("new"); // not saved, so nothing happened
        Assert.True(Preferences.HasKey("muted"));
    }

    [Fact]
    public void ADamagedFileIsSetAside()
    {
        File.WriteAllText(Path.Combine(_folder, "preferences.json"), "{\"muted\":");
        Begin("");
        Assert.Equal(0, Preferences.GetInt("muted"));
        Assert.True(File.Exists(Path.Combine(_folder, "preferences.json.damaged")));
    }

    [Fact]
    public void WithoutAFolderNothingIsLeftBehind()
    {
        Preferences.Set("muted", 1);
        Preferences.Save();
        Assert.Equal(1, Preferences.GetInt("muted"));
        FreshStart.Run();
        Assert.Equal(0, Preferences.GetInt("muted"));
    }

    [Fact]
    public void AFolderThatTakesNothingSaysSoAtOnce()
    {
        var complaints = new List<string>();
        UserFolder.Failed += complaints.Add;
        File.WriteAllText(Path.Combine(_folder, "file"), "");
        UserFolder.Path = Path.Combine(_folder, "file");
        UserFolder.Check();
        Preferences.Set("muted", 1);
        Assert.Throws<IOException>(Preferences.Save);
        Assert.True(Preferences.IsChanged);
        Assert.Contains("nothing you do will be kept", Assert.Single(complaints));
        UserFolder.Path = _folder;
        Preferences.Save();
        Assert.Null(UserFolder.Fault);
        Assert.Equal(["file", "preferences.json"], Directory.GetFiles(_folder).Select(Path.GetFileName).Order());
    }

    /// <summary>Windows puts nothing in the place of a file that somebody reads: a virus scanner, or a second copy of the game.</summary>
    [Fact]
    public async Task WhoeverStillReadsTheOldFileIsWaitedFor()
    {
        Begin("");
        Preferences.Set("muted", 1);
        Preferences.Save();
        var reader = File.OpenRead(Path.Combine(_folder, "preferences.json"));
        var leaving = Task.Run(() =>
        {
            Thread.Sleep(100);
            reader.Dispose();
        }, TestContext.Current.CancellationToken);
        Preferences.Set("muted", 2);
        Preferences.Save();
        await leaving;
        Begin("");
        Assert.Equal(2, Preferences.GetInt("muted"));
    }

    /// <summary>An account that was made while the disk was full is still the player's after the next start.</summary>
    [Fact]
    public void ASecretThatTheDiskRefusedIsWrittenLater()
    {
        Begin("");
        File.WriteAllText(Path.Combine(_folder, "keys"), "");
        Assert.False(SecretStore.Write("account", "one"));
        File.Delete(Path.Combine(_folder, "keys"));
        SecretStore.WriteMissing();
        Begin("");
        Assert.Equal("one", SecretStore.Read("account"));
    }

    public override void Dispose()
    {
        base.Dispose();
        Directory.Delete(_folder, true);
    }

    private void Begin(string folder)
    {
        FreshStart.Run();
        UserFolder.Path = Path.Combine(_folder, folder);
    }
}
