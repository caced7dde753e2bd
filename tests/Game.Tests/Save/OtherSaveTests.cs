using System.Text.RegularExpressions;
using Orvane.Core.Util;
using Stage;
using Xunit;

namespace Tests;

public class OtherSaveTests : SavedGameTest
{
    private static readonly string[] _clocks = ["JXTime", "StatManager"];

    /// <summary>The game is loaded anew in the same run, with the save of somebody who has come less far.</summary>
    [Fact]
    public void AnotherSaveBringsNothingOfTheFirstAlong()
    {
        Start();
        Furnish(3);
        Save();
        Start();
        Save();
        var other = Read();
        var expected = Sections(other);

        File.Delete(Blob);
        Start();
        Furnish(19);
        Save();
        Assert.NotEqual(expected, Sections(Read()));
        JXGameManager.DeleteUserBlob(other);
        JXGameManager.Reload();
        var host = new HeadlessHost();
        host.Run(5);
        Assert.True(host.RunUntil(static () => JXEntityChunkManager.AllEntitiesLoaded && JXBootstrap.LoadComplete), JXStartupManager.GetStatusString());
        Save();
        Assert.Equal(expected, Sections(Read()));

        // The house can also be given another save while it stands.
        var house =
            (JsonMap)Json.Deserialize(expected.Single(static section => section.StartsWith("SocketManager ", StringComparison.Ordinal)).Split(' ', 2)[1])!;
        Furnish(19);
        SocketManager.Instance!.RestoreFromBlobData(house);
        Assert.Equal(3, SocketManager.Instance.SocketData.Values.Count(static socket => socket.SocketItem != null));
        Assert.Equal(["curtains", "hearth", "rug"],
            SocketManager.Instance.SocketData.Values.Where(static socket => socket.CheckActive(false)).Select(static socket => socket.id).Order());
    }

    private static void Furnish(int things)
    {
        GameProgressManager.Instance!.DebugUnlockLevelsUpTo(Math.Min(30, 2 * things + 1));
        foreach (var socket in SocketManager.Instance!.SocketData.Values.Take(things).ToArray())
        {
            InventoryHelper.Currency!.Add(GameProtoDatabase.GetSoftCostCurrencyName(), socket.costAmount);
            SocketManager.Instance.BuySocket(socket.id);
            SocketManager.Instance.SetSocketDataItem(socket, socket.SocketItemsList![0].id, skipFtue: true);
        }
    }

    private static JsonMap Read()
    {
        var store = new JXBlobIO("UserBlob", true);
        store.ReadContentsFromLocalStorageImmediate(true);
        return (JsonMap)Json.Deserialize(store.Contents!)!;
    }

    /// <summary>What each manager has saved, but for those that only know the time.</summary>
    private static List<string> Sections(JsonMap save) =>
    [
        .. ((JsonList)((JsonMap)save["entities"]!)["static"]!).OfType<JsonMap>().SelectMany(static record => (JsonMap)record["members"]!)
            .Where(static section => !_clocks.Contains(section.Key))
            .Select(static section => Regex.Replace($"{section.Key} {Json.Serialize(section.Value!)}", @"\b1\d{9}\b", "now")),
    ];
}
