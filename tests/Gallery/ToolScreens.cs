using CoreRack;
using Stage;

namespace Gallery;

/// <summary>The tools beside the board in all their states, and how a new one is presented.</summary>
[TemplateBook]
internal static class ToolScreens
{
    public static void Register()
    {
        // From left to right: owned, to be bought, on its way back, still locked.
        Scenes.Add("Tools", static () =>
        {
            RackNotifications.Shown.RackLoaded += static () =>
            {
                GameSession.Rack!.RackDef.InLevelPowerups = ["powerup_shovel", "powerup_rowclear", "powerup_basket", "powerup_locked"];
                JXProtoDatabase.GetDataByTypeAndId<ProtoSetting>("powerup_regen")!.stringValue = "1";
                var basket = JXProtoDatabase.GetDataByTypeAndId<ProtoPowerup>("powerup_basket")!;
                (basket.autoRefill, basket.refillSeconds) = (true, 4 * 3600);
                GamePowerupManager.Instance!.SetFreePowerup("powerup_rowclear", 0);
                GamePowerupManager.Instance.SetFreePowerup("powerup_basket", 0);
            };
            LevelStage.ScriptName = "level_012";
            Scenes.LoadBeside(LevelStage.SceneName);
        });
        Scenes.Add("Helpers", static () =>
        {
            Scenes.LoadBeside(JXBootstrap.Scene);
            JXEntityChunkManager.OnPostLoadAddedEntitiesComplete += static () =>
            {
                var opensAt = PrelevelPowerupManager.Instance!.LevelUnlockDict;
                opensAt["powerup_surprisebox"] = opensAt["powerup_prelevel_plus3"] = 1;
            };
        });
        foreach (var id in (ReadOnlySpan<string>)["powerup_shovel", "powerup_surprisebox"])
            Scenes.Add("Unlocked-" + id, () =>
            {
                Scenes.LoadBeside(JXBootstrap.Scene);
                JXEntityChunkManager.OnPostLoadAddedEntitiesComplete += () => global::Dialogs.Open(new PowerupUnlockedDialog(id));
            });
    }
}
