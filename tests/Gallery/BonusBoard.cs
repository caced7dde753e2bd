using Stage;

namespace Gallery;

/// <summary>A level that a small board of its own interrupts after the first move.</summary>
[TemplateBook]
internal static class BonusBoard
{
    public static void Register() => Scenes.Add("BonusBoard", static () =>
    {
        JXQRuntime.Load(
            """{"bonusMeter_maxFill": 0, "bonusMeter_levelLock": 1, "bonusMeter_movesLeft": 100, "bonusMeter_aiThreshold": 0, "bonusMeter_diceRoll": 100}""");
        LevelStage.ScriptName = "level_009";
        Scenes.Load(LevelStage.SceneName);
        JXEngineNotifications.GameDidLoad += static () => JXProtoDatabase.GetDataByTypeAndId<ProtoSetting>("InGameBonusLevelEnabled")!.stringValue = "1";
    });
}
