using Stage;
using Stage.Tests;
using Xunit;

namespace Tests;

/// <summary>A game that is started without a window, with a folder of its own, and started again.</summary>
public abstract class SavedGameTest : StageTest
{
    protected readonly string Folder = Directory.CreateTempSubdirectory("saved-game").FullName;

    protected string Blob => Path.Combine(Folder, "UserBlob");

    protected static JXGameManager Manager => JXGameManager.Instance!;

    /// <summary>Everything is gone but the files.</summary>
    protected void Start(Action? before = null)
    {
        StartAfresh();
        UserFolder.Path = Folder;
        before?.Invoke();
        Scenes.Load(JXBootstrap.Scene);
        Assert.True(new HeadlessHost().RunUntil(() => JXEntityChunkManager.AllEntitiesLoaded), JXStartupManager.GetStatusString());
    }

    protected static void Save() => JXGameManager.SaveUserBlobImmediate(true);

    public override void Dispose()
    {
        base.Dispose();
        Directory.Delete(Folder, true);
    }
}
