using Orvane.Core.Util;
using Stage;
using Xunit;

namespace Tests;

/// <summary>A save that nobody has played, with numbers below zero and parts that are missing: the game goes on with what makes sense in it.</summary>
public class HandwrittenSaveTests : SyncTest
{
    [Fact]
    public void WhatMakesNoSenseCostsItself()
    {
        Start("one", 30);
        GoHome();
        JXUIManager.Instance!.ForceCloseAllDialogs();
        JXGameManager.SaveUserBlobImmediate(true);
        var store = new JXBlobIO("UserBlob", true);
        store.ReadContentsFromLocalStorageImmediate(true);
        var save = (JsonMap)Json.Deserialize(store.Contents!)!;
        var sections = ((JsonList)((JsonMap)save["entities"])["static"]).Cast<JsonMap>().SelectMany(static thing => (JsonMap)thing["members"]).ToDictionary();
        foreach (var name in (string[])[
            "JXInventory_currency", "JXInventory_flags", "LootTableManager", "BattlePassEventManager_BattlePass", "DailyBonusManagerV3", "StatManager"])
            Negate((JsonMap)sections[name]);
        ((JsonMap)sections["JXQuestManager"])["st"] = new JsonMap();
        World.Close();
        foreach (var copy in Directory.GetFiles(UserFolder.Path!, "UserBlob_*")) File.Delete(copy);
        (store.Contents, store.CompressedContents) = (Json.Serialize(save), null);
        store.WriteContentsToLocalStorageImmediate();

        Start("one");
        Assert.Equal((30, 50), (Level, Gold)); // with a beginner's purse: nothing says any more that he has had it
        GoHome();
        JXGameManager.SaveUserBlobImmediate(true); // each part of the game can say what it has to keep
    }

    private static void Negate(JsonMap section)
    {
        foreach (var (key, value) in section.ToArray())
        {
            if (value is JsonMap inner) Negate(inner);
            else if (value is long or double) section[key] = -7L;
        }
    }
}
