using Orvane.Core.Util;
using Stage;
using Stage.Tests;
using Xunit;

namespace Tests;

public class TwoSavesTests : SyncTest
{
    [Fact]
    public void AFreshFolderBeginsWithTheGameOfTheOther()
    {
        Start("one", 5);
        Assert.Equal(JXCloudSyncV2.SyncResult.Uploaded, Sync());
        Start("two");
        Assert.Equal(5, Level);
        Assert.Equal(JXCloudSyncV2.SyncResult.Uploaded, Sync());
    }

    /// <summary>Whoever helps a player knows which of his games is the right one.</summary>
    [Fact]
    public void OneGameCanTakeThePlaceOfTheOtherUnasked()
    {
        Meet(3, 5);
        JXGameManager.Instance!.AutomaticCloudSyncDisabled = true;
        var sync = JXGameManager.Instance.CloudSyncInstance!;
        sync.LocalBlobStore.ReadContentsFromLocalStorageImmediate(false);
        Assert.Equal((JXCloudSyncV2.SyncResult.StorageError, JXCloudSyncV2.SyncResult.Uploaded), (Upload(false), Upload(true)));
        Assert.Equal(JXCloudSyncV2.SyncResult.Uploaded, Sync());
        Assert.Equal(3, Level);

        JXCloudSyncV2.SyncResult Upload(bool inAnyCase)
        {
            JXCloudSyncV2.SyncResult? result = null;
            sync.UploadOnly(inAnyCase, (ended, _) => result = ended);
            Await(() => result != null);
            return result!.Value;
        }
    }

    /// <summary>Also a weak computer at a slow line plays a level without a hitch. What was put off follows at home.</summary>
    [Fact]
    public void DuringALevelNobodyAsksForCopiesOrForTheNetwork()
    {
        Start("one", 5);
        Sync();
        EnterLevel();
        Host.Run(60);
        var asked = new List<string>();
        Packages.Net!.WebClient.OnRequestStarted += (_, args) =>
        {
            if (args.Request!.Url == OrvaneConstants.TolmUrl || args.Request.Url!.Contains("/blob/v2/", StringComparison.Ordinal))
                asked.Add($"{args.Request.Method} {args.Request.Url}");
        };
        Host.Run(6000);
        Assert.Empty(asked);
        GoHome();
        Await(() => asked.Count > 1);
    }

    [Theory]
    [InlineData(true, 3, 5)] // the lower one: he is asked twice
    [InlineData(false, 3, 5)]
    [InlineData(true, 5, 3)]
    [InlineData(false, 5, 3)]
    public void ThePlayerChoosesBetweenTwoGames(bool keepsThis, int here, int there)
    {
        Meet(here, there);
        GameProgressManager.Instance!.SaveProgress($"{there}", 1000, 1); // what was won here says nothing about the other game
        var sync = JXGameManager.CloudSyncNow();
        var model = AwaitQuestion();
        Assert.Equal((here, there), (model.getProgress[0], model.getProgress[1]));
        Assert.Equal(here > there, model.IsLocalAhead);
        if (keepsThis) model.KeepLocal();
        else model.KeepRemote();
        if (keepsThis ? here < there : there < here)
        {
            Assert.False(sync.IsCompleted);
            model.Confirm();
        }

        Assert.Equal(keepsThis ? JXCloudSyncV2.SyncResult.Uploaded : JXCloudSyncV2.SyncResult.Downloaded, End(sync));
        if (!keepsThis)
        {
            JXGameManager.SaveUserBlobImmediate(true); // the running game must not undo it
            var reloads = JXGameManager.ReloadCount;
            World.Get<JXGenericMultifunctionDialog>()!.OnClicked(0);
            AwaitGame();
            Assert.Equal(reloads + 1, JXGameManager.ReloadCount);
        }

        Assert.Equal(keepsThis ? here : there, Level);
        Assert.Equal((keepsThis ? there : here) - 1, JXBlobIO.GetBlobFileLevel(Path.Combine(UserFolder.Path!, "UserBlob_other")));
        Assert.Equal(JXCloudSyncV2.SyncResult.Uploaded, Sync());
    }

    /// <summary>Behind the last level both are equally far, and he has spent gold there.</summary>
    [Theory]
    [InlineData(1, 2, 50, 5, false)]
    [InlineData(2, 1, 5, 50, true)]
    [InlineData(1, 1, 5, 50, false)]
    [InlineData(1, 1, 5, 5, true)]
    public void TheEveningThatWasPlayedLastIsRecommended(int here, int there, int goldHere, int goldThere, bool recommendsThis)
    {
        Start("one", 61);
        Sync();
        Copy("one", "two");
        Start("two");
        Play(there, goldThere);
        Sync();
        Start("one");
        Play(here, goldHere);
        JXGameManager.SaveUserBlobImmediate(true);
        JXGameManager.CloudSyncNow();
        var question = AwaitQuestion();
        Assert.Equal(
            (recommendsThis, !recommendsThis, here != there || goldHere != goldThere),
            (question.IsLocalAhead, question.IsRemoteAhead, question.IsOneAhead));

        static void Play(int levels, int gold)
        {
            InventoryHelper.Currency!.Add("gold", gold);
            for (var i = 0; i < levels; i++) GameProgressManager.Instance!.UpdateLevelPlayCount("20001");
        }
    }

    [Fact]
    public void NobodyIsAskedOverALevel()
    {
        Meet(3, 5);
        JXUIManager.Instance!.OpenCustomDialog<GetLivesDialog>();
        Assert.Equal(JXCloudSyncV2.SyncResult.NoActionTaken, Sync());
        Assert.True(ArcadeCloudSync.IsChoiceWaiting);
        JXUIManager.Instance.ForceCloseAllDialogs();
        Host.Run(60);
        JXGameManager.CloudSyncNow();
        Assert.Equal(5, AwaitQuestion().getProgress[1]);
    }

    /// <summary>In another language, for example. The answer that was on its way then would stop all saving, and nobody would load what it brings.</summary>
    [Fact]
    public void ASyncThatOutlivesItsGameAsksNothing()
    {
        Meet(3, 5);
        var late = JXGameManager.Instance!.CloudSyncInstance!;
        var sync = JXGameManager.CloudSyncNow();
        Host.Run(3);
        late.End(); // as the reload does, which takes longer than the answer here
        Await(() => sync.IsCompleted || World.Get<MarzelCloudSyncResolveViewModel>().Exists());
        Assert.True(sync.IsCompleted);
        Assert.Equal(JXCloudSyncV2.SyncResult.Disabled, End(sync));
        JXGameManager.Reload();
        AwaitGame();
        Assert.NotSame(late, JXGameManager.Instance!.CloudSyncInstance);
        JXGameManager.SaveUserBlobImmediate(true);
        JXGameManager.CloudSyncNow();
        Assert.Equal(5, AwaitQuestion().getProgress[1]);
    }

    private void Meet(int here, int there)
    {
        Start("one", 2);
        Sync();
        Copy("one", "two");
        Start("two", there);
        Sync();
        Start("one", here);
        JXGameManager.SaveUserBlobImmediate(true);
    }

    /// <summary>A folder that was copied is no other game.</summary>
    [Fact]
    public void NobodyIsAskedAboutTheSameSave()
    {
        Start("one", 3);
        Sync();
        Start("two");
        File.Copy(Path.Combine(UserFolder.Path!, "..", "one", "UserBlob"), UserFolder.At("UserBlob")!, true);
        JXGameManager.Instance!.CloudSyncInstance!.InvalidateCAS();
        JXCloudSyncV2.SyncResult? result = null;
        JXGameManager.Instance.CloudSyncInstance.NormalSync((ended, _) => result = ended);
        Await(() => result != null);
        Assert.Equal(JXCloudSyncV2.SyncResult.NoActionTaken, result);
        Assert.Equal(JXCloudSyncV2.SyncResult.Uploaded, Sync());
    }

    [Theory]
    [InlineData("MetaData Details Level", "{} {} 7")]
    [InlineData("MetaData Details Level Name", "{} {} 7 -")]
    [InlineData("MetaData Info Level", "{} - -")]
    public void ASaveIsReadAsFarAsItGoes(string keys, string expected)
    {
        var save = Json.Deserialize("""{ "MetaData": { "Details": { "Level": 7 } } }""") as JsonMap;
        var found = JXCloudSyncV2.GetNestedData(save, keys.Split(' ')).Select(static part => part is JsonMap ? "{}" : part ?? "-");
        Assert.Equal(expected, string.Join(' ', found));
    }

    /// <summary>Who signs in as somebody else gets that one's game, and nothing is written over it; without one he keeps his own.</summary>
    [Theory]
    [InlineData(true, 3, 7)]
    [InlineData(false, 9, 9)]
    public void AnotherPlayerBringsHisGame(bool hasOne, int other, int expected)
    {
        Start("one", hasOne ? 7 : other);
        if (hasOne) Sync();
        var player = JXGameManager.PlayerID;
        var store = new JXBlobIO("UserBlob", true);
        if (hasOne) Start("two", other);
        JXGameManager.SaveUserBlobImmediate(true);
        var result = End(JXGameManager.CloudSyncNow(new ArcadeCloudSyncPlayerIdConflict(() => hasOne ? $"{player}" : "2000555", "v2", store)));
        Assert.Equal(hasOne ? JXCloudSyncV2.SyncResult.Downloaded : JXCloudSyncV2.SyncResult.NoActionTaken, result);
        JXGameManager.Reload();
        AwaitGame();
        Assert.Equal(expected, Level);
    }
}
